using Hufu.Engine;

namespace Hufu.Game.Ui;

/// <summary>What pages do with their lists and grids.</summary>
public static class Lists
{
    /// <summary>Fills a list anew with so many rows.</summary>
    public static void Show(this UIBetterWrapContent list, int count, bool fromStart = true)
    {
        list.MaxSize = count;
        if (fromStart)
        {
            list.ResetChildPosition();
            list.Node.GetInParents<ScrollView>()?.ResetToStart();
        }

        list.UpdateAllItem();
    }

    /// <summary>Fills a list anew with a row for each record.</summary>
    public static void Show<TRow, TRecord>(
        this UIBetterWrapContent list, IReadOnlyList<TRecord> records, Action<TRow, TRecord> fill, bool fromStart = true)
        where TRow : Component
    {
        list.onUpdateItem = item =>
        {
            if (item.actualIndex < records.Count && item.trans.Get<TRow>() is { } row)
                fill(row, records[item.actualIndex]);
        };
        list.Show(records.Count, fromStart);
    }

    /// <summary>Has at least so many copies of a template below a grid, and shows just so many.</summary>
    public static void ShowCopies<TCopy>(this List<TCopy> copies, int count, TCopy template, Grid grid)
        where TCopy : Component
    {
        while (copies.Count < count)
            copies.Add(template.Node.Clone(grid.Node).Get<TCopy>()!);
        for (var i = 0; i < copies.Count; i++)
            copies[i].Node.Active = i < count;
        grid.Reposition();
    }
}
