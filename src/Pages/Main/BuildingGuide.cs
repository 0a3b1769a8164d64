using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Ui;
using Hufu.Tables;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Pages.Main;

/// <summary>
/// Leads the player into a building of a city: enters the city, highlights the building's button, moves the camera there and opens the page.
/// </summary>
internal sealed class BuildingGuide(GoalHighlight highlight)
{
    private readonly List<Node> circles = [];
    private readonly Following inside = new();

    /// <summary>
    /// Id of the city in which the player's army is. While the army is outside of cities, this is the id of the city with the player's camp.
    /// </summary>
    public static int CityAtHand => Player.CurrentCityId >= 1 ? Player.CurrentCityId : Player.CampCityId;

    private static MenuManager Pages => MenuManager.Instance;

    /// <summary>
    /// Leads the player to a building of a city. If they are elsewhere, they ride to the city first. Choosing another destination on the way cancels
    /// this.
    /// </summary>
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
            ReplaceFirstPage(Const.UIEvents.EVENT_BUILDING_CITY_HALL_ENTER_ARGS_SHOW_END, OnEnterCityHall);
        else if (building == CityBuildingType.STREET)
            ReplaceFirstPage(Const.UIEvents.EVENT_BUILDING_CITY_STREET_ENTER_ARGS_SHOW_END, OnEnterStreet);
        Pages.showPage(Const.GetBuildingMenuName((int)building), _ => DestroyCricleEffectObj());
    }

    private void ReplaceFirstPage(string question, Action lead) => inside.Hear<Const.SubBuildingEnterArgs>(question, answer =>
    {
        inside.End();

        // True means that the building must not open its usual first page. The next line opens the right page instead.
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
