/*
 * Connects a list of records to the rows of a scrolling list through a callback that fills a row
 * whenever the list updates it.
 */
using Hufu.Engine;

namespace Hufu.Pages.World;

/// <summary>Shows records in a recycled list.</summary>
internal static class ListFilling
{
    /// <summary>The list begins at its top again.</summary>
    public static void Fill<TRow, TRecord>(this UIBetterWrapContent list, UIBetterScrollView view, IReadOnlyList<TRecord> records, Action<TRow, TRecord> fill)
        where TRow : Component
    {
        list.onUpdateItem = item =>
        {
            // An item past the last record, or one without a TRow, is left untouched.
            if (item.actualIndex < records.Count && item.trans.Get<TRow>() is { } row)
                fill(row, records[item.actualIndex]);
        };
        list.ResetChildPosition();
        view.ResetToStart();
        list.MaxSize = records.Count;
        // Comes last, so that the rows are drawn with the new callback and size.
        list.UpdateAllItem();
    }
}
