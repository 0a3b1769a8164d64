using Hufu.Engine;
using Hufu.Game.City;
using Hufu.Game.Core;
using Hufu.Game.Ui;
using Hufu.Pages.Main;
using Hufu.Play.Tests.Quests;
using Hufu.Tables;
using QuestType = NetMsg.QuestType;

namespace Hufu.Play.Tests;

/// <summary>Whoever taps on while the next screen comes, or goes back, comes to the place that he wanted first.</summary>
public sealed class BetweenScreensTests : QuestJourney
{
    private const int FramesBetweenTaps = 6;

    [Fact]
    public void Of_two_buildings_that_are_tapped_at_once_the_first_opens_and_can_be_left()
    {
        var town = EnterCity();
        Tap(town.BuildingButton[(int)CityBuildingType.CITYHALL]);
        var market = town.BuildingButton[(int)CityBuildingType.MARKET];
        game.Until(() =>
        {
            PlayedGame.Tap(market);
            return IsUp("PageCityCityHall");
        });
        Arrive<MenuPanel>(HallEntry);
        Assert.False(IsUp("PageCityMarket"));
        Back(HallEntry);
        AwaitTown();
    }

    [Fact]
    public void Nobody_stands_in_a_town_while_his_army_is_on_the_road()
    {
        ClearTable();
        var quest = Deal(QuestType.BattleTeam);
        OpenQuests();
        Tap(Accept(quest).ExecuteButton);
        var home = PlayedGame.Find<PlaceButtons>("PageMain").CampButton.Node;
        for (var taps = 0; taps < 30; taps++)
        {
            PlayedGame.Tap(home);
            PlayedGame.Step(FramesBetweenTaps - 2);
            Assert.False(IsUp(Town) && CityController.Instance is { IsMoving: false } && Player.CurrentCityId < 0, $"He is still in the town after tap {taps + 1}.");
        }

        // He was called back, or goes on with his quest.
        game.Until(() => Player.CurrentCityId == Player.CampCityId || IsUp("PageDialog"));
    }

    [Fact]
    public void Nobody_is_asked_whether_he_wants_to_leave_while_he_is_taken_somewhere()
    {
        ClearTable();
        var quest = Deal(QuestType.ConstructAgriculture, NetMsg.QuestState.AcceptQuest);
        TapShortcut(quest);
        game.Until(() =>
        {
            PlayedGame.Escape();
            Assert.False(MenuManager.Instance.IsTaken(Const.Menu.PAGE_QUIT));
            return IsUp("PageCityFarmland");
        });
    }
}
