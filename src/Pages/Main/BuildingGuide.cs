using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Ui;
using Hufu.Tables;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Pages.Main;

/// <summary>Leads into a building of a city: enters the city, rings the building's button, flies there and opens its page.</summary>
internal sealed class BuildingGuide(GoalHighlight highlight)
{
    private readonly List<Node> circles = [];
    private readonly Following inside = new();

    /// <summary>The city in which the army stands, or else that of the camp.</summary>
    public static int CityAtHand => Player.CurrentCityId >= 1 ? Player.CurrentCityId : Player.CampCityId;

    private static MenuManager Pages => MenuManager.Instance;

    /// <summary>To a building of a city, with the ride there if the player is elsewhere. Another goal on the way ends it.</summary>
    public void Reach(int cityId, CityBuildingType building)
    {
        End();
        if (cityId == Player.CurrentCityId)
        {
            Pages.hidePage(PAGE_MOVE_INFO);
            Pages.hidePage(PAGE_CITY_OPERATION);
            Util.EnterCity(cityId, () => EnterBuilding(building));
            return;
        }

        Util.RideToCity(cityId, inside, () => Reach(cityId, building));
    }

    public void End()
    {
        inside.End();
        DestroyCricleEffectObj();
    }

    private void EnterBuilding(CityBuildingType building)
    {
        End();
        if (building < 0 || IVisitedCity.Current is not { } city)
            return;
        foreach (var (index, _) in city.Buildings.Index().Where(entry => entry.Item == building))
        {
            var button = new Const.MainUIGoalGetCityData(null, null, index);
            Pages.sendEvent(Const.UIEvents.EVENT_MAIN_UI_GOAL_GET_CITY_UI_DATA, button);
            if (button.trans != null && WorldUISfxHelper.CreateUISfx(WorldUISfxHelper.UI_SFX_CITY_BUILDING_HINT, button.trans, button.panel) is { } circle)
                circles.Add(circle.Node);
        }

        city.EnterBuilding(building, () => OpenPage(building));
    }

    private void OpenPage(CityBuildingType building)
    {
        if (building == CityBuildingType.CITYHALL)
            TakeOver(Const.UIEvents.EVENT_BUILDING_CITY_HALL_ENTER_ARGS_SHOW_END, OnEnterCityHall);
        else if (building == CityBuildingType.STREET)
            TakeOver(Const.UIEvents.EVENT_BUILDING_CITY_STREET_ENTER_ARGS_SHOW_END, OnEnterStreet);
        Pages.showPage(Const.GetBuildingMenuName((int)building), _ => DestroyCricleEffectObj());
    }

    /// <summary>The building's page asks whether somebody else chooses its first view.</summary>
    private void TakeOver(string question, Action lead) => inside.Hear<Const.SubBuildingEnterArgs>(question, answer =>
    {
        inside.End();
        answer.enter = true;
        lead();
    });

    private void OnEnterStreet() => Pages.showPage(
        PAGE_CITY_STREET_TAVERN, _ => highlight.AskAndLight(Const.UIEvents.EVENT_MAIN_UI_GOAL_GET_STREET_TAVERN_FEAST_BTN, GoalType.FEAST));

    private void OnEnterCityHall() => Pages.sendEvent(Const.UIEvents.EVENT_BACK_TO_CITY_HALL_ENTRY, new Const.CityHallSwitchPanel(
        PAGE_CITY_CITY_HALL_ENTRY, null, _ => highlight.AskAndLight(Const.UIEvents.EVENT_MAIN_UI_GOAL_GET_CITY_QUEST_PROMOTE_BTN, GoalType.RANK)));

    private void DestroyCricleEffectObj()
    {
        circles.ForEach(static circle => circle.DestroyNow());
        circles.Clear();
    }
}
