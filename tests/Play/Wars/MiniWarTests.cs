using Hufu.Game.Core;
using Hufu.Game.Levels;
using Hufu.Game.Net;
using Hufu.Game.Ui;
using Hufu.Game.World;
using Hufu.LocalServer;
using Hufu.LocalServer.Sieges;
using Hufu.Pages.Wars;
using Hufu.Play.Tests.Sieges;

namespace Hufu.Play.Tests.Warfare;

/// <summary>The first mini war from its list: won, lost and left.</summary>
public sealed class MiniWarTests : SiegeJourney
{
    private const string List = "PageMiniWarList";
    private const string Talk = "PageDialog";
    private const string Won = "PageMiniWorldWarWin";
    private const string Lost = "PageMiniWorldWarLose";
    private const string Appears = "PageMiniWorldWarNpcAppear";
    private const int Outpost = 188;
    private const int RebelCamp = 212;

    [Fact]
    public void It_is_won_with_talks_and_its_stars_open_a_chest()
    {
        var list = OpenList();
        Refused(list.Levels[1].Node, "LOC_MINI_WAR_LOCKED");
        var soldiers = Player.TeamSetting[0]!.GetCurrentSoldier();
        Begin(list, 0, 1);
        Assert.Equal(2, War.MyForces.Count);
        var (talks, hasAppeared) = (0, false);
        for (var second = 0; second < 240 && !IsUp(Won); second++)
        {
            if (second % 10 == 0)
                March(War.BlockStates[Outpost].Occupied == Game.Sieges.WorldWarSceneForceType.FORCE_2 ? Outpost : RebelCamp);
            game.World.Pass(TimeSpan.FromSeconds(1));
            PlayedGame.Step(8);
            if (IsUp(Appears) && !hasAppeared)
            {
                hasAppeared = true;
                Keep("mini-appears");
                game.AwaitGone(Appears);
            }

            if (!IsUp(Won) && game.World.Look(SampleNames.Ruler, static ruler => ruler.Realm.Get<LocalServer.Sieges.Siege>(War.WorldWarId).Script?.Talk) > 0)
            {
                talks++;
                Listen();
                game.Settle();
            }
        }

        var result = game.Await<MiniWarResultUI>(Won);
        Assert.True(hasAppeared && talks > 0);
        Assert.All(result.Stars, static star => Assert.Equal("StarOn", star.SpriteName));
        Assert.True(result.Prizes!.Boxes[0].Node.Active);
        Keep("mini-won");
        Tap(result.BackButton);
        list = AwaitList();
        Assert.Equal(("3/9", false, soldiers), (list.StarNumber.Text, list.Levels[1].Lock.Active, Player.TeamSetting[0]!.GetCurrentSoldier()));
        Keep("mini-list");
        Tap(list.Chests[0]);
        TakeAward();
        Assert.Equal("Active_BoxOpen", list.Chests[0].Box.SpriteName);
        Tap(list.Chests[1]);
        game.Await("PageRandomAwardUI");
    }

    [Fact]
    public void It_is_lost_when_all_teams_have_fallen_and_can_be_begun_anew()
    {
        Begin(OpenList(), 0);
        game.World.Arrange(static realm =>
        {
            var field = realm.Get<LocalServer.Sieges.Siege>(War.WorldWarId).Field!;
            field.Defeat(field.Agents[0]);
        });
        Tick();
        Listen();
        game.Settle();
        Tick();
        var result = game.Await<MiniWarResultUI>(Lost);
        Keep("mini-lost");
        Tap(result.BackButton);
        var list = AwaitList();
        Assert.Equal("0/9", list.StarNumber.Text);

        Begin(list, 0);
        game.Tap("LeaveBtn");
        game.Await("PageMessageBoxConfirm");
        game.Tap("YesButton");
        AwaitList();
        Assert.Empty(WorldData.Instance.WorldWars);
    }

    /// <summary>The orders of the field are played elsewhere.</summary>
    private static void March(int goal)
    {
        foreach (var force in War.MyForces.Values)
        {
            var way = Controller.PathFinder.GeneratePath(SiegeField.WorldWarScenePath.Instance!, force.CurrentBlock, goal, force.AgentSoldierType);
            NetHelper.reqWorldWarMove(War.WorldWarId, force.UID, way);
        }

        PlayedGame.Step(4);
    }

    private MiniWarListUI OpenList()
    {
        MenuManager.Instance.showPage(List);
        return AwaitList();
    }

    private MiniWarListUI AwaitList()
    {
        game.Until(static () => WorldManager.Instance != null && !LevelLoader.IsLoadingLevel);
        return game.Await<MiniWarListUI>(List);
    }

    /// <summary>Up to the end of the first talk, during which the war stands still.</summary>
    private void Begin(MiniWarListUI list, params int[] teams)
    {
        Tap(list.Levels[0]);
        var detail = game.Await<MiniWarDetailUI>(MiniWarListUI.DetailPage);
        Keep("mini-detail");
        Tap(detail.EnterButton);
        var muster = game.Await<MiniWarTeamUI>(Const.Menu.PAGE_MINI_WORLD_WAR_TEAM);
        Refused(muster.BattleButton.Node, "LOC_MINI_WAR_NO_TEAM");
        Tap(muster.TeamButton);
        Send(teams);
        Keep("mini-muster");
        Tap(muster.BattleButton);
        AwaitField();
        Tick();
        game.Await(Talk);
        var left = War.LeftTime;
        Tick(20);
        Assert.InRange(War.LeftTime, left - 2, left + 2);
        Keep("mini-talk");
        Listen();
        game.Settle();
        Keep("mini-field");
    }
}
