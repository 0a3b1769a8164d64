/*
 * Shows a list of possible awards in a grid whose window shrinks to fit. On opening, the page
 * sorts the awards, then sizes the window and the grid by their number, and only then updates the
 * cells, which read the sorted list by index.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Ui;

namespace Hufu.Pages.Items;

/// <summary>Shows everything that the player can get from a chest, a ticket or another award. Marks the entries that depend on luck.</summary>
public sealed class RandomAwardUI : PopupPage
{
    public Node ColliderBackground;
    public Button CloseButton;
    public FittingWindow Window;
    public ScrollView AwardScrollView;
    public UIBetterWrapContent AwardWrapContent;

    private List<Util.CommonAwardItem> items = [];

    protected override void _init_()
    {
        LeaveBy(ColliderBackground, CloseButton.Node);
        AwardWrapContent.onUpdateItem = cell => Show(cell.trans, items[cell.actualIndex]);
    }

    protected override void _prepare_()
    {
        // Certain entries come first, and the order within each group is kept. Opening data that
        // isn't a list of awards gives an empty page.
        items = [.. (InitialData as IEnumerable<Util.CommonAwardItem> ?? []).OrderByDescending(static item => item.IsCertainDrop)];
        // A partly filled line takes a full row: 7 items at 3 per line need 3 rows.
        Window.Fit(AwardScrollView, AwardWrapContent.CellHeight * MathF.Ceiling((float)items.Count / AwardWrapContent.PerLine));
        CenterRow();
        AwardWrapContent.MaxSize = items.Count;
        AwardWrapContent.ResetChildPosition();
        AwardScrollView.ResetToStart();
        AwardWrapContent.UpdateAllItem();
    }

    /// <summary>Centers the items if they don't fill a whole line.</summary>
    private void CenterRow()
    {
        // With 5 places per line and 3 items, 2 places are free, so the view moves right by one
        // cell width. A full line gives 0, which also undoes the shift of an earlier opening.
        var free = Math.Max(0, AwardWrapContent.PerLine - items.Count);
        AwardScrollView.Node.LocalPosition = AwardScrollView.Node.LocalPosition with { X = free * AwardWrapContent.CellWidth / 2 };
    }

    private static void Show(Node cell, Util.CommonAwardItem item)
    {
        var box = cell.GetInChildren<PropItemBox>(includeInactive: true)!;
        box.InitAward(item.Type, item.Number, item.Id, level: 1, isShowDetailBuyButton: false);
        // Shows a range such as 5-10 only if the upper number is larger. Otherwise the number set
        // by InitAward stays.
        if (item.MaxNumber > item.Number)
            box.Number?.Text = $"{Util.GetNumber(item.Number)}-{Util.GetNumber(item.MaxNumber)}";
        cell.Find("Chance")!.Active = !item.IsCertainDrop;
    }
}
