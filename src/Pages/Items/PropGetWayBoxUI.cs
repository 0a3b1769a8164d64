/*
 * Shows an item and, on request, slides out a panel with the ways to get it. Choosing a way first
 * leaves the page, then closes the city and panel pages, and finally calls Guide, which goes to
 * the goal. If a building was left, Guide has to wait for the event that reports the return to the
 * city. The chosen goal is kept in guideType, because the steps after the click run later. The
 * wayBack subscription ends after the event or when the page is released.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.State;
using Hufu.Game.Ui;
using Hufu.Game.World;
using Hufu.Tables;

namespace Hufu.Pages.Items;

/// <summary>Shows one item. A button opens the list of ways to get it. Choosing one leads the player to the right place.</summary>
public sealed class PropGetWayBoxUI : PopupPage
{
    private const string Slide = "get_way_slide";
    private const float SlideSeconds = 0.5f;

    public Node ColliderButton;
    public ClipPlayer Panels;
    public PropItemBox PropInfo;
    public Button WayButton;
    public Node GetWayPanel;
    public UIBetterWrapContent BetterWrapContent;

    private readonly Following wayBack = new();
    private List<SourceItemSourceData> ways = [];
    private GoalType guideType;

    private ShowItemDetail Thing => (ShowItemDetail)InitialData!;

    protected override void _init_()
    {
        LeaveBy(ColliderButton);
        WayButton.Click.Set(OnClickWayButton);
        BetterWrapContent.onUpdateItem = row => row.trans.Get<WayItemUI>()!.Show(ways[row.actualIndex], cityId: -1, OnClickGoToButton);
    }

    protected override void _prepare_()
    {
        guideType = GoalType.INVALID;
        PropInfo.InitAward(Thing.mType, 0, Thing.mID, level: 1, isOpenGetWay: false);
        Panels.Play(Slide);
        Panels.Stop();
        GetWayPanel.Active = false;
    }

    protected override void _release() => wayBack.End();

    protected override void Leave()
    {
        // With the panel closed, the page leaves at once. Otherwise the slide is played backwards
        // and the page leaves after 0.5 seconds. If it is already running backwards, a further
        // call is ignored, so the leave isn't scheduled twice.
        if (!GetWayPanel.Active)
        {
            base.Leave();
        }
        else if (Panels is not { IsPlaying: true, Speed: < 0 })
        {
            Panels.Play(Slide, speed: -1);
            CallLater(SlideSeconds, base.Leave);
        }
    }

    private void OnClickWayButton()
    {
        // Gold has no list of ways here: the recharge page opens instead.
        if (Thing.mType == AwardItemType.GOLD)
        {
            MenuHelper.ShowShopRechargePanel(ShopShowUIType.recharge);
            Leave();
            return;
        }

        // Plays the slide only when the panel was closed, so another click refreshes the list
        // without repeating the animation.
        if (!GetWayPanel.Active)
            Panels.Play(Slide);
        GetWayPanel.Active = true;
        var source = ItemSources.RowOf(Thing.mType, Thing.mID);
        // Without a source row, the thing's own id is used, and its kind is a hero or else an
        // ordinary item.
        var kind = source?.Type ?? (Thing.mType == AwardItemType.HERO ? SourceItemType.HERO : SourceItemType.ITEM);
        ways = ItemSources.WaysTo(new GetWayData { ID = source?.ID ?? Thing.mID, Type = kind, ItemType = Thing.mType });
        BetterWrapContent.Show(ways.Count);
    }

    private void OnClickGoToButton(GoalType goal)
    {
        Leave();
        // A second click on the same way during the closing slide must not schedule the guide
        // again. _prepare_ resets the goal for the next opening.
        if (goal == guideType)
            return;
        guideType = goal;
        // Waits as long as the closing slide takes, so the guide doesn't start while the panel is
        // still moving.
        CallLater(SlideSeconds, SpeCheckGuide);
    }

    /// <summary>
    /// Leads the player to the place where they can get the item. If they are inside a building, waits until they are back in the world.
    /// </summary>
    private void SpeCheckGuide()
    {
        var leftBuilding = false;
        var leftPage = false;
        Util.CheckCityUIAndCloseUI(ref leftBuilding);
        Util.CheckPanelUIAndCloseUI(ref leftPage);
        if (!leftBuilding)
        {
            Guide();
            return;
        }

        // Drops an earlier subscription first, so that one return to the city starts one guide.
        wayBack.End();
        wayBack.Hear(WorldEventType.WORLD_EVENT_BACK_TO_CITY, OnBackToCity);
    }

    private void OnBackToCity(object? cityId)
    {
        wayBack.End();
        Util.EnterWorld(Guide);
    }

    /// <summary>
    /// Types from WOOD to PROVISIONS are resources, so no item id is passed for them.
    /// </summary>
    private void Guide() => GoalRoutes.Go(guideType, itemId: Thing.mType is >= AwardItemType.WOOD and <= AwardItemType.PROVISIONS ? 0 : Thing.mID);
}
