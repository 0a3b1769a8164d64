using Hufu.Engine;
using Hufu.Game.City;
using Hufu.Game.Core;
using Hufu.Game.State;
using Hufu.Game.Ui;
using Hufu.Tables;
using QuestType = NetMsg.QuestType;

namespace Hufu.Pages.City;

/// <summary>The info page of the market, with a button for the city's shop.</summary>
public sealed class CityMarketEntryUI() : BuildingDesk(CityBuildingType.MARKET, "LOC_UI_CITY_MARKET_NAME", Const.UIEvents.EVENT_BUILDING_CITY_MARKET_BACK)
{
    public Button ShopButton;

    private protected override Development DevelopmentOf(LocalCityData city) => Development.Of(city.BusinessDevelopment);

    protected override void _init_()
    {
        base._init_();
        Door.To(ShopButton, Const.Menu.PAGE_SHOP_PANEL_UI, MenuHelper.ShowCityShop);
    }

    protected override void _prepare_()
    {
        base._prepare_();
        UpdateWarTaskRedPoint();
    }

    /// <summary>Highlights the shop button if the player has a quest to buy something here.</summary>
    private void UpdateWarTaskRedPoint()
    {
        if (Player.Quest.Any(static quest => quest is { IsInProgress: true, QuestType: QuestType.Purchase } && quest.IsInPlace(Player.CurrentCityId, CityBuildingType.MARKET)))
            Pages.sendEvent(Const.UIEvents.EVENT_MAIN_UI_GOAL_SET_GUIDE_EFFECT, new Const.MainUIGoalSetGuideEffect(ShopButton.Node, GoalType.MARKET_QUEST_SHOP, Node.Get<Panel>()!));
    }
}
