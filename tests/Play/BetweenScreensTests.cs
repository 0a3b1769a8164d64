using System.Numerics;
using Hufu.Engine;
using Hufu.Game.City;
using Hufu.Game.Core;
using Hufu.Game.Quests;
using Hufu.Game.Ui;
using Hufu.LocalServer.Quests;
using Hufu.Pages.Main;
using Hufu.Pages.World;
using Hufu.Play.Tests.Quests;
using Hufu.Tables;
using QuestType = NetMsg.QuestType;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Play.Tests;

/// <summary>Tests what happens when the player taps a button while the game is still changing to another screen.</summary>
public sealed class BetweenScreensTests : QuestJourney
{
    private const int FramesBetweenTaps = 6;

    [Fact]
    public void Of_two_buildings_that_are_tapped_at_once_the_first_opens_and_can_be_left()
    {
        var town = EnterCity();
        var hall = town.BuildingButton[(int)CityBuildingType.CITYHALL];
        PlayedGame.Tap(hall);
        game.Until(() =>
        {
            // While the city hall is opening, taps all other buildings on the screen. Each tap begins and ends in the same frame.
            foreach (var place in town.BuildingButton.Where(button => button != hall).Select(static button => new Vector2(button.Position.X, button.Position.Y)))
            {
                if (Math.Abs(place.X) > Screen.Width / 2 || Math.Abs(place.Y) > Screen.Height / 2)
                    continue;
                InputQueue.Post(new TouchEvent(0, TouchPhase.Began, place));
                InputQueue.Post(new TouchEvent(0, TouchPhase.Ended, place));
            }

            return IsUp(PAGE_CITY_CITY_HALL);
        });
        game.Until(static () => CityController.Instance is { IsMoving: false });
        Arrive<MenuPanel>(HallEntry);
        Assert.Single(MenuManager.Instance.ShowPanels.OfType<BuildingPage>());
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
        var home = PlayedGame.Find<PlaceButtons>(PAGE_MAIN).CampButton.Node;
        for (var taps = 0; taps < 30; taps++)
        {
            PlayedGame.Tap(home);
            PlayedGame.Step(FramesBetweenTaps - 2);
            Assert.False(IsUp(Town) && CityController.Instance is { IsMoving: false } && Player.CurrentCityId < 0, $"He is still in the town after tap {taps + 1}.");
        }

        // Both results are right: the army has returned to the camp's city, or it has gone on with the quest, which opens a talk.
        game.Until(() => Player.CurrentCityId == Player.CampCityId || IsUp(PAGE_DIALOG));
    }

    /// <param name="frames">Number of frames between the tap that enters the town and the order to travel to another city. After 15 frames, clouds
    /// still cover the screen. After 50 frames, the camera is flying into the town.</param>
    [Theory]
    [InlineData(15)]
    [InlineData(50)]
    public void A_player_who_sets_out_while_a_town_is_opening_is_not_kept_in_it(int frames)
    {
        PlayedGame.Tap(PlayedGame.Find<PlaceButtons>(PAGE_MAIN).CampButton.Node);
        PlayedGame.Step(frames);
        Avatar.GotoCity(Player.CurrentCityId, RiverTown);
        game.Settle();
        Assert.Equal((false, false), (IsUp(Town), IsUp(PAGE_MESSAGEBOX)));
    }

    [Fact]
    public void What_was_planned_for_the_arrival_in_one_city_doesn_t_happen_in_another()
    {
        var hasFollowed = false;
        Util.EnterCity(RiverTown, () => hasFollowed = true);
        game.Until(static () => Player.CurrentCityId < 0);
        Util.GotoCity(Player.CampCityId);
        Tap(game.Await<CityOperationUI>(Popup).EnterButton);
        AwaitTown();
        game.Settle();
        Assert.False(hasFollowed);
    }

    [Fact]
    public void Nobody_is_asked_whether_he_wants_to_leave_while_he_is_taken_somewhere()
    {
        ClearTable();
        Deal(QuestType.ConstructAgriculture, NetMsg.QuestState.AcceptQuest, static (_, quest) => quest.City = (uint)Player.CurrentCityId);
        PlayedGame.Tap(OpenDrawer().Quests.OfType<QuestShortcutItemQuest>().Single().QuestButton);
        game.Until(() =>
        {
            PlayedGame.Escape();
            Assert.False(MenuManager.Instance.IsTaken(PAGE_QUIT));
            return IsUp(PAGE_CITY_FARMLAND);
        });
    }
}
