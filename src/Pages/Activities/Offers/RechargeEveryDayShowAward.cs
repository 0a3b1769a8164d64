/*
 * Fills and opens a panel with the items of an award, and offers either a button to claim or one
 * to dismiss, depending on what the caller passes. The caller also supplies the claim action.
 * Closing only deactivates the node, so each opening sets the contents anew.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Ui;

namespace Hufu.Pages.Activities;

/// <summary>
/// Shows the contents of the weekly chest. If the player has earned the chest, they can claim the contents here. Guaranteed items are marked.
/// </summary>
public sealed class RechargeEveryDayShowAward : Component
{
    public Button Close;
    public Button Ok;
    public Button Get;
    public Node Collider;
    public Label Title;
    public UIBetterWrapContent AwardWrapContent;

    public void ShowAward(int awardId, bool canClaim, string title, Action claim)
    {
        Node.Active = true;
        Title.Text = title;
        Get.Node.Active = canClaim;
        Ok.Node.Active = !canClaim;
        Get.Click.Set(claim);
        var things = Util.GetCommonAwardData(awardId) ?? [];
        // The handler reads this call's list, so it is replaced before the cells are shown.
        AwardWrapContent.onUpdateItem = cell => Show(cell.trans, things[cell.actualIndex]);
        AwardWrapContent.Show(things.Count);
    }

    /// <summary>
    /// Pressing Get does not run this. The claim action has to close the panel itself.
    /// </summary>
    public void OnClickClose() => Node.Active = false;

    protected override void OnWake()
    {
        foreach (var way in (ReadOnlySpan<Node>)[Close.Node, Ok.Node, Collider])
            Events.Of(way).Click.Set(OnClickClose);
    }

    private static void Show(Node cell, Util.CommonAwardItem thing)
    {
        cell.GetInChildren<PropItemBox>(includeInactive: true)!.InitAward(thing.Type, thing.Number, thing.Id, level: 1, isShowDetailBuyButton: false);
        cell.Find("Mark")!.Active = thing.IsCertainDrop;
    }
}
