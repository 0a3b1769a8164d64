using Hufu.Game.City;
using Hufu.Game.Core;
using Hufu.Pages.City;
using Hufu.Pages.Main;
using Hufu.Play.Tests.World;
using Hufu.Tables;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Play.Tests.City;

/// <summary>The sample ruler before the gate of his camp's city, and his ways into it and its buildings.</summary>
public abstract class CityJourney : WorldJourney
{
    protected const string Town = PAGE_CITY;
    protected const string HallEntry = PAGE_CITY_CITY_HALL_ENTRY;

    /// <summary>The camp's city and two of its neighbours: one of each kind of town.</summary>
    protected const int Capital = 5;
    protected const int RiverTown = 20;
    protected const int MountainPass = 29;

    /// <summary>Leaves the ruler a single quest: for the fields of the capital.</summary>
    protected void SetQuests(NetMsg.QuestState state) => Arrange(ruler =>
    {
        var quests = ruler.Get<LocalServer.Quests.QuestLog>().Quests;
        var farming = quests.First(static quest => quest.Data.Agriculture != null);
        farming.State = state;
        farming.Data.Agriculture.CityId = Capital;
        quests.RemoveAll(quest => quest != farming);
    });

    /// <summary>By the Home button.</summary>
    protected CityUI EnterCity()
    {
        Tap(PlayedGame.Find<PlaceButtons>(PAGE_MAIN).CampButton);
        return AwaitTown();
    }

    /// <summary>Rides to a city, and goes in by its card.</summary>
    protected CityUI EnterCity(int city)
    {
        if (Player.CurrentCityId != city)
        {
            Tap(TapCity(city).GoToButton);
            game.Until(() => Player.CurrentCityId == city && !Avatar.IsMoving);
            game.Settle();
        }

        Tap((IsUp(Popup) ? game.Await<Pages.World.CityOperationUI>(Popup) : TapCity(city)).EnterButton);
        return AwaitTown();
    }

    /// <summary>Until the camera rests over the town.</summary>
    protected CityUI AwaitTown()
    {
        game.Until(static () => IsUp(Town) && CityController.Instance is { IsMoving: false });
        return game.Await<CityUI>(Town);
    }

    /// <summary>Taps a building's button, from the world the Home button first, and hears the greeting out.</summary>
    /// <returns>Whether there was a greeting.</returns>
    protected bool Enter(CityBuildingType building)
    {
        Tap((IsUp(Town) ? AwaitTown() : EnterCity()).BuildingButton[(int)building]);
        // Greetings pass by, so whoever looks for more than this may miss one.
        string[] first = [PAGE_DIALOG, Const.GetBuildingMenuName((int)building) + "Entry", PAGE_CITY_CITY_HALL_QUEST, PAGE_CITY_MANSION_HEROES];
        game.Until(() => first.Any(IsUp));
        if (!IsUp(PAGE_DIALOG))
            return false;
        Listen();
        game.Settle();
        return true;
    }

    protected CityCityHallEntryUI EnterHall()
    {
        Enter(CityBuildingType.CITYHALL);
        return game.Await<CityCityHallEntryUI>(HallEntry);
    }

    protected void LeaveByTheGate()
    {
        Tap(AwaitTown().BuildingButton[(int)CityBuildingType.GATE]);
        AwaitWorld();
    }

    protected void AwaitWorld()
    {
        game.Until(static () => PlayedGame.Find<PlaceButtons>(PAGE_MAIN).NewWorldBtn.Disabled);
        game.Settle();
    }
}
