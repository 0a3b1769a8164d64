using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Heroes;
using Hufu.Game.State;
using Hufu.Game.Ui;
using Hufu.Game.World;
using Hufu.Tables;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Pages.Items;

/// <summary>
/// Lists the ways to get an item. When the player chooses one, closes the pages above the world and leads the player to the right place.
/// </summary>
public sealed class GetWayPanelUI : PopupPage
{
    /// <summary>Minimum height of the list in rows, so that the text for an empty list fits.</summary>
    private const int LeastRows = 2;

    public FittingWindow Window;
    public Node BoxColliderButton;
    public Button CloseButton;
    public PropItemBox ItemProp;
    public Label ItemDesc;
    public Node NoHaveWayDesc;
    public ScrollView WayItemScrollView;
    public UIBetterWrapContent WayItemWrapContent;

    private readonly Following wayBack = new();
    private GetWayData thing = new();
    private List<SourceItemSourceData> ways = [];
    private GoalType chosen;

    /// <summary>Id of the item that is selected when a shop opens. 0 for resources such as wood, because they aren't items.</summary>
    private int ItemId => thing.Type == SourceItemType.RESOURCE ? 0 : thing.ID;

    protected override void _init_()
    {
        LeaveBy(BoxColliderButton, CloseButton.Node);
        WayItemWrapContent.onUpdateItem = row => row.trans.Get<WayItemUI>()!.Show(ways[row.actualIndex], thing.CityID, OnClickGoToButton);
    }

    protected override void _prepare_()
    {
        thing = (GetWayData)InitialData!;
        chosen = GoalType.INVALID;
        InitItemProp();
        ways = ItemSources.WaysTo(thing);
        NoHaveWayDesc.Active = ways.Count == 0;
        Window.Fit(WayItemScrollView, WayItemWrapContent.CellHeight * Math.Max(ways.Count, LeastRows));
        WayItemWrapContent.MaxSize = ways.Count;
        WayItemWrapContent.ResetChildPosition();
        WayItemScrollView.ResetToStart();
        WayItemWrapContent.UpdateAllItem();
    }

    protected override void _release() => wayBack.End();

    private void InitItemProp()
    {
        var type = thing.ItemType;
        var id = thing.ID;
        ItemProp.Init(
            type, varNum: -1, id, level: 1, crit: 1, isShowDefaultColor: false, nameC: null, isOpenGetWay: false, numCost: -1,
            isClassId: type == AwardItemType.HERO, isShowDetailBuyButton: true);
        if (thing.Type == SourceItemType.HERO_GIFT)
            ItemProp.Icon!.Texture = ResourceManager.getTexture("UI_Prop/tea");
        var facts = new ThingFacts(type, id, IsPerson: true);
        ItemProp.Name!.Text = facts.Name;
        ItemDesc.Text = facts.IsCommon ? ItemSources.GetCommonItemDesc(type, id, thing.Type) : facts.Description;
        if (!facts.IsCommon || thing.Type != SourceItemType.HERO_GIFT)
            return;
        ItemProp.Name.Text = Util._T("LOC_MANSION_GIFT");
        ItemDesc.Text = Util._T("LOC_SOURCE_HERO_GIFT");
    }

    private void OnClickGoToButton(GoalType goal)
    {
        Leave();
        if (goal == chosen)
            return;
        chosen = goal;
        if (goal == GoalType.MALL && MenuManager.Instance.isPageShowed(PAGE_SHOP_PROP))
        {
            MenuManager.Instance.hidePage(PAGE_IOS_SHOP_GOLD_RECHANGE);
            MenuHelper.ShowShopRechargePanel(ShopShowUIType.shop, ItemId);
        }
        else if (goal == GoalType.VISIT_HERO && HeroVisit.WhyNot(thing.ID) != null)
        {
            AskAboutVisit();
        }
        else
        {
            SpeCheckGuide();
        }
    }

    /// <summary>Called when the hero doesn't receive visitors at the moment. Asks whether the player wants to go to the hero's city anyway.</summary>
    private void AskAboutVisit()
    {
        if (WorldCityCityTable.Instance.findById(thing.CityID) is { } city)
            MenuHelper.Confirm(HeroVisit.Question(thing.ID, city), SpeCheckGuide);
    }

    /// <summary>
    /// Leads the player to the place where they can get the item. If they are inside a building, waits until the camera is back over the city.
    /// </summary>
    private void SpeCheckGuide()
    {
        var leftBuilding = false;
        var leftPage = false;
        Util.CheckCityUIAndCloseUI(ref leftBuilding);
        Util.CheckPanelUIAndCloseUI(ref leftPage);
        if (leftBuilding && !Util.CheckIsImmediateOpenUI(chosen))
        {
            wayBack.End();
            wayBack.Hear(WorldEventType.WORLD_EVENT_BACK_TO_CITY, OnBackToCity);
        }
        else if (!leftBuilding || leftPage)
        {
            GoalRoutes.Go(chosen, thing.CityID, ItemId);
        }
    }

    private void OnBackToCity(object? cityId)
    {
        wayBack.End();
        GoalRoutes.Go(chosen, thing.CityID, ItemId);
    }
}
