using Hufu.Engine;
using Hufu.Game.State;

namespace Hufu.Game.Ui;

/// <summary>Helper methods for the lists and grids of pages.</summary>
public static class Lists
{
    /// <summary>Refills a list with the given number of rows.</summary>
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

    /// <summary>Refills a list with one row for each record.</summary>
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

    /// <summary>Shows a picture at the bottom of a list, but only if no row reaches it.</summary>
    public static void ShowBelow(this Widget picture, UIBetterWrapContent list)
    {
        var room = list.Node.GetInParents<ScrollView>()!.Panel.ClipSize.Y - list.Lines * list.CellHeight;
        picture.Node.Active = picture.Height <= room;
    }

    /// <summary>
    /// Orders records without moving those that the player already sees, so that none moves under the player's finger. New records are added at the
    /// end, in the given order.
    /// </summary>
    public static List<T> KeepPlaces<T>(this IEnumerable<T> sorted, IEnumerable<T> shown, Func<T, long> id)
    {
        var places = shown.Select(id).Index().ToDictionary(static entry => entry.Item, static entry => entry.Index);
        return [.. sorted.OrderBy(record => places.GetValueOrDefault(id(record), int.MaxValue))];
    }

    /// <summary>
    /// Keeps item stacks in their places until the list is opened again, for lists in which a tap uses an item. A stack that is used up stays with a
    /// count of 0, so that the next tap doesn't hit another item.
    /// </summary>
    public static List<LocalPropData> KeepPlaces(this IReadOnlyCollection<LocalPropData> held, IEnumerable<LocalPropData> shown)
    {
        if (held.Count == 0)
            return [];
        var kinds = held.ToDictionary(static stack => stack.BasePropData.ID);
        List<LocalPropData> kept = [.. shown.Select(before => kinds.Remove(before.BasePropData.ID, out var now) ? now : before)];
        return [.. kept, .. held.Where(stack => kinds.ContainsKey(stack.BasePropData.ID))];
    }

    /// <summary>Shows exactly <paramref name="count"/> copies of a template below a grid, and creates missing copies.</summary>
    public static void ShowCopies<TCopy>(this List<TCopy> copies, int count, TCopy template, Grid grid)
        where TCopy : Component
    {
        while (copies.Count < count)
            copies.Add(template.Node.Clone(grid.Node).Get<TCopy>()!);
        for (var i = 0; i < copies.Count; i++)
            copies[i].Node.Active = i < count;
        grid.Reposition();
    }

    /// <summary>Shows one copy of a template for each record.</summary>
    public static void ShowCopies<TCopy, TRecord>(
        this List<TCopy> copies, IReadOnlyCollection<TRecord> records, TCopy template, Grid grid, Action<TCopy, TRecord> fill)
        where TCopy : Component
    {
        copies.ShowCopies(records.Count, template, grid);
        foreach (var (copy, record) in copies.Zip(records))
            fill(copy, record);
    }
}
