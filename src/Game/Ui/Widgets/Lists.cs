using Hufu.Engine;
using Hufu.Game.State;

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

    /// <summary>Shows a picture at the foot of a list only as long as no row reaches it.</summary>
    public static void ShowBelow(this Widget picture, UIBetterWrapContent list)
    {
        var room = list.Node.GetInParents<ScrollView>()!.Panel.ClipSize.Y - list.Lines * list.CellHeight;
        picture.Node.Active = picture.Height <= room;
    }

    /// <summary>Records that the player has before him keep their places, so that none moves under his finger. New ones come last, as they are sorted.</summary>
    public static List<T> KeepPlaces<T>(this IEnumerable<T> sorted, IEnumerable<T> shown, Func<T, long> id)
    {
        var places = shown.Select(id).Index().ToDictionary(static entry => entry.Item, static entry => entry.Index);
        return [.. sorted.OrderBy(record => places.GetValueOrDefault(id(record), int.MaxValue))];
    }

    /// <summary>
    /// Stacks of which a tap uses one keep their places until the list is opened again. One that is used up stays there with a count of 0,
    /// so that the next tap doesn't fall on another kind.
    /// </summary>
    public static List<LocalPropData> KeepPlaces(this IReadOnlyCollection<LocalPropData> held, IEnumerable<LocalPropData> shown)
    {
        if (held.Count == 0)
            return [];
        var kinds = held.ToDictionary(static stack => stack.BasePropData.ID);
        List<LocalPropData> kept = [.. shown.Select(before => kinds.Remove(before.BasePropData.ID, out var now) ? now : before)];
        return [.. kept, .. held.Where(stack => kinds.ContainsKey(stack.BasePropData.ID))];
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

    /// <summary>Shows a copy of a template for each record.</summary>
    public static void ShowCopies<TCopy, TRecord>(
        this List<TCopy> copies, IReadOnlyCollection<TRecord> records, TCopy template, Grid grid, Action<TCopy, TRecord> fill)
        where TCopy : Component
    {
        copies.ShowCopies(records.Count, template, grid);
        foreach (var (copy, record) in copies.Zip(records))
            fill(copy, record);
    }
}
