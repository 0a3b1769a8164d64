using Hufu.Game.Core;
using Hufu.Game.State;
using Hufu.Game.Ui;
using Hufu.Game.World;
using Hufu.Tables;

namespace Hufu.Game.Quests;

/// <summary>Takes the player to the place of a quest: a building in any city, or a figure beside a road. Each trip replaces the one before.</summary>
public static class QuestTrip
{
    private static readonly Following pending = new();

    private static MenuManager Pages => MenuManager.Instance;

    /// <summary>Takes the player to the city hall of their camp's city, where quests are accepted and handed in.</summary>
    public static void GoToHall() => AdjustIsCampCity(Player.CampCityId, CityBuildingType.CITYHALL);

    /// <summary>Travels to the city if necessary, enters it and opens the building.</summary>
    public static void AdjustIsCampCity(int cityId, CityBuildingType building)
    {
        Cancel();
        if (cityId != Player.CurrentCityId)
            Util.RideToCity(cityId, pending, () => AdjustIsCampCity(cityId, building), new MenuHelper.MoveInfoUIArgs(MenuHelper.MoveInfoType.QuestGoCity));
        else if (Pages.isPageShowed(Const.Menu.PAGE_CITY) && !Pages.isPageShowed(Const.Menu.PAGE_CAMP))
            EnterBuilding(building);
        else
            Util.EnterCity(cityId, () => EnterBuilding(building));
    }

    /// <summary>Travels to a city but doesn't enter it. When the player enters the city, the given building opens automatically.</summary>
    public static void Visit(int cityId, CityBuildingType building)
    {
        if (cityId == Player.CurrentCityId)
        {
            AdjustIsCampCity(cityId, building);
            return;
        }

        Cancel();
        Util.GotoCity(cityId);
        pending.Hear(WorldEventType.WORLD_EVENT_ENTER_CITY, Enter);
        pending.Hear(Const.UIEvents.EVENT_QUEST_CHANGE_TARGET, Cancel);

        void Enter(object? city)
        {
            Cancel();
            if (city is int entered && entered == cityId)
                WorldMenuSwitchManager.Instance.Follow(() => EnterBuilding(building));
        }
    }

    /// <summary>Takes the player to the monster or roadside place where the quest continues.</summary>
    public static void GoToFigure(LocalQuestData quest)
    {
        if (IPlayerFigure.Current is not { } figure || figure.FindQuest(quest) is not { } id)
            return;
        Cancel();
        Pages.sendEvent(Const.UIEvents.EVENT_QUEST_CHANGE_TARGET);
        Util.MoveToTargetPosition(figure.Position, () => IPlayerFigure.Current?.GotoMonster(id));
    }

    /// <summary>Prevents the quest's building from opening when the player arrives. The journey itself continues.</summary>
    public static void Cancel() => pending.End();

    private static void EnterBuilding(CityBuildingType building)
    {
        foreach (var search in (string[])[Const.Menu.PAGE_WORLD_SEARCH, Const.Menu.PAGE_SEARCH_LIST])
        {
            if (Pages.isPageShowed(search))
                Pages.hidePage(search);
        }

        if (Const.GetBuildingMenuName((int)building) is not { Length: > 0 } page)
            return;
        IVisitedCity.Current?.EnterBuilding(building, () =>
        {
            if (building == CityBuildingType.CITYHALL)
                pending.Hear<Const.SubBuildingEnterArgs>(Const.UIEvents.EVENT_BUILDING_CITY_HALL_SHOW_END_ENTER_QUEST, OnEnterCityHallQuest);
            Pages.showPage(page);
        });
    }

    /// <summary>
    /// Called when the player has entered the city hall. Makes the hall open its quest page at once, because the player came for a quest.
    /// </summary>
    private static void OnEnterCityHallQuest(Const.SubBuildingEnterArgs answer)
    {
        Cancel();
        answer.enter = true;
    }
}
