using Hufu.Engine;
using Hufu.Game.State;

namespace Hufu.Game.Ui;

/// <summary>Helper methods for the lists and grids of pages.</summary>
public static class Lists
{
    /// <summary>Updates a list so that it has the given number of rows.</summary>
    /// <param name="fromStart">Whether to scroll to the beginning of the list.</param>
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

    /// <summary>Updates a list so that it has one row for each record.</summary>
    /// <param name="fill">Shows a record in a row. It is called again when the row scrolls into view.</param>
    /// <param name="fromStart">Whether to scroll to the beginning of the list.</param>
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

    /// <summary>Shows a picture at the bottom of a list if there is enough space below the last row. Otherwise hides it.</summary>
    public static void ShowBelow(this Widget picture, UIBetterWrapContent list)
    {
        var room = list.Node.GetInParents<ScrollView>()!.Panel.ClipSize.Y - list.Lines * list.CellHeight;
        picture.Node.Active = picture.Height <= room;
    }

    /// <summary>
    /// Updates the order of a list that is already visible. Records that are already in the list stay in their present order, so that the player
    /// doesn't tap the wrong one. New records follow at the end.
    /// </summary>
    /// <param name="sorted">All records, in the order of a newly opened list.</param>
    /// <param name="shown">The records that are in the list at the moment.</param>
    public static List<T> KeepPlaces<T>(this IEnumerable<T> sorted, IEnumerable<T> shown, Func<T, long> id)
    {
        var places = shown.Select(id).Index().ToDictionary(static entry => entry.Item, static entry => entry.Index);
        return [.. sorted.OrderBy(record => places.GetValueOrDefault(id(record), int.MaxValue))];
    }

    /// <summary>
    /// Returns the new rows for a list of items that is already on the screen. All items keep their places, so that the player doesn't tap the wrong
    /// one. For the same reason, items that are used up stay in the list. New items follow at the end.
    /// </summary>
    /// <param name="held">The items that the player has now. If there are none, the list becomes empty.</param>
    /// <param name="shown">The items that the list shows at the moment.</param>
    public static List<LocalPropData> KeepPlaces(this IReadOnlyCollection<LocalPropData> held, IEnumerable<LocalPropData> shown)
    {
        if (held.Count == 0)
            return [];
        var kinds = held.ToDictionary(static stack => stack.BasePropData.ID);
        List<LocalPropData> kept = [.. shown.Select(before => kinds.Remove(before.BasePropData.ID, out var now) ? now : before)];
        return [.. kept, .. held.Where(stack => kinds.ContainsKey(stack.BasePropData.ID))];
    }

    /// <summary>Shows the given number of copies of a template in a grid. Creates missing copies and hides those that aren't needed.</summary>
    public static void ShowCopies<TCopy>(this List<TCopy> copies, int count, TCopy template, Grid grid)
        where TCopy : Component
    {
        while (copies.Count < count)
            copies.Add(template.Node.Clone(grid.Node).Get<TCopy>()!);
        for (var i = 0; i < copies.Count; i++)
            copies[i].Node.Active = i < count;
        grid.Reposition();
    }

    /// <summary>Fills a grid with records. Each record is shown in its own copy of the template.</summary>
    /// <param name="fill">Shows a record in a copy.</param>
    public static void ShowCopies<TCopy, TRecord>(
        this List<TCopy> copies, IReadOnlyCollection<TRecord> records, TCopy template, Grid grid, Action<TCopy, TRecord> fill)
        where TCopy : Component
    {
        copies.ShowCopies(records.Count, template, grid);
        foreach (var (copy, record) in copies.Zip(records))
            fill(copy, record);
    }
}
