using Hufu.Game.City;
using Hufu.Game.Core;
using Hufu.Pages.City;
using Hufu.Pages.Main;
using Hufu.Play.Tests.World;
using Hufu.Tables;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Play.Tests.City;

/// <summary>
/// Base of tests in which the sample ruler enters cities and their buildings. At the start of each test, the ruler is at the city where they have
/// their camp.
/// </summary>
public abstract class CityJourney : WorldJourney
{
    protected const string Town = PAGE_CITY;
    protected const string HallEntry = PAGE_CITY_CITY_HALL_ENTRY;

    /// <summary>Id of the city with the player's camp.</summary>
    protected const int Capital = 5;
    protected const int RiverTown = 20;
    protected const int MountainPass = 29;

    /// <summary>Leaves the player only one quest: farming in the capital.</summary>
    protected void SetQuests(NetMsg.QuestState state) => Arrange(ruler =>
    {
        var quests = ruler.Get<LocalServer.Quests.QuestLog>().Quests;
        var farming = quests.First(static quest => quest.Data.Agriculture != null);
        farming.State = state;
        farming.Data.Agriculture.CityId = Capital;
        quests.RemoveAll(quest => quest != farming);
    });

    /// <summary>Enters the city of the player's camp with the Home button.</summary>
    protected CityUI EnterCity()
    {
        Tap(PlayedGame.Find<PlaceButtons>(PAGE_MAIN).CampButton);
        return AwaitTown();
    }

    /// <summary>Rides to a city and enters it with the button on its card.</summary>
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

    /// <summary>Waits until the town is shown and the camera doesn't move any more.</summary>
    protected CityUI AwaitTown()
    {
        game.Until(static () => IsUp(Town) && CityController.Instance is { IsMoving: false });
        return game.Await<CityUI>(Town);
    }

    /// <summary>Enters a building, first going into the town if necessary, and taps through the greeting.</summary>
    /// <returns>Whether there was a greeting.</returns>
    protected bool Enter(CityBuildingType building)
    {
        Tap((IsUp(Town) ? AwaitTown() : EnterCity()).BuildingButton[(int)building]);

        // Wait for the greeting, or for the first page of the building if there is no greeting.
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
