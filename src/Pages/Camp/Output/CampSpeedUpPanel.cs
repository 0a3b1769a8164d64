/*
 * Lists the boost items for one building and shows how the running boosts change its output. Open
 * chooses the store and the matching items before it shows the node, since the other methods work
 * from these two fields. Refresh rebuilds the rows and then calls UpdateBackGroundInfo, which also
 * runs every second for the clocks.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Ui;
using Hufu.Tables;
using NetMsg;

namespace Hufu.Pages.Camp;

/// <summary>
/// Boosts for the production of the market or the farmland. Shows the active boosts and their effect, and the items that start a boost.
/// </summary>
public sealed class CampSpeedUpPanel : SubPanel
{
    public Button CloseButton;
    public Node ColliderButton;
    public CampSpeedUpItemInfo ItemClone;
    public Grid ItemCloneParent;
    public Label TitleName;
    public Label CurrentMultiple;

    /// <summary>Shown while at least one boost is active.</summary>
    public Node SpeedUpObj;

    public Label CurTimeOrd;

    /// <summary>Shown while at least two boosts are active at the same time.</summary>
    public Node SpeedUpAddTime;

    public Label CurTimeHigh;

    /// <summary>The effect of each active boost.</summary>
    public Label[] Gains;

    private readonly List<CampSpeedUpItemInfo> rows = [];
    private List<ItemPropData> items = [];
    private Store? store;

    public void Open(CampType kind)
    {
        store = Store.Of(kind);
        TitleName.Text = Util._T(kind == CampType.FarmlandCamp
            ? "LOC_UI_CAMPSPEEDUPPANEL_FARMLAND_STRAW_INCREASE_PRODUCT"
            : "LOC_UI_CAMPSPEEDUPPANEL_MARKET_SLIVER_INCREASE_PRODUCT");
        items = ItemPropTable.Instance.findByType(ItemType.ITEM_CAMP_SPEED_UP).FindAll(item => item.ExtraID == (int)kind);
        // One above the depth that CampResourcePanel gives itself, so this panel is drawn over it.
        Node.Get<Panel>()!.Depth = CampResourcePanel.PANEL_DEPTH + 2;
        Node.ShowAnew();
    }

    public void OnClickCloseButton() => Node.Active = false;

    protected override void OnWake()
    {
        CloseButton.Click.Set(OnClickCloseButton);
        Events.Of(ColliderButton).Click.Set(OnClickCloseButton);
    }

    protected override void Follow(Following on)
    {
        on.Hear([Player.OnCampStateChanged, Player.OnItemsChanged], Refresh);
        // Only the clocks and the output need the timer; the rows change with the camp's state or
        // the items.
        on.Every(1, UpdateBackGroundInfo);
    }

    protected override void Refresh()
    {
        rows.ShowCopies(items, ItemClone, ItemCloneParent, static (row, item) => row.InitItemInfo(item));
        UpdateBackGroundInfo();
    }

    private void UpdateBackGroundInfo()
    {
        // Nothing to show before Open has set a store, or while the player's data has no state for
        // the building.
        if (store?.House.State is not { } state)
            return;
        SpeedUpObj.Active = state.SpeedUp.Count > 0;
        SpeedUpAddTime.Active = state.SpeedUp.Count > 1;
        CurTimeOrd.SetClock(House.Camp.GetLeftTimeCampSpeedUp(store.Kind, 0));
        CurTimeHigh.SetClock(House.Camp.GetLeftTimeCampSpeedUp(store.Kind, 1));

        // Speed includes the plain 100 percent, so a speed of 150 reads "+50%". Zip stops at the
        // shorter of the two lists.
        foreach (var (gain, boost) in Gains.Zip(state.SpeedUp))
            gain.Text = $"+{(long)boost.Speed - Store.PlainSpeed}%";

        var output = (long)store.PlainOutput;
        var hour = Util._T("LOC_UI_COMMON_HOUR");
        // Boosts add up and act on the plain output, without the bonus. With 1000 per hour and
        // speeds of 150 and 120, extra is 500 + 200 = 700. A speed below 100 counts as 0.
        var extra = state.SpeedUp.Sum(boost => output * Math.Max(0, (long)boost.Speed - Store.PlainSpeed) / Store.PlainSpeed);
        var income = Util.Fill("LOC_UI_CAMP_SPEEDUP_MARKETBEISHU", Util.GetNumber(store.Output));
        CurrentMultiple.Text = extra < 1 ? $"{income}/{hour}" : $"{income}/{hour}{Verdict.Good}+{extra}/{hour}[-]";
    }
}
