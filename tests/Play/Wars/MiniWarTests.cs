using Hufu.Game.Core;
using Hufu.Game.Levels;
using Hufu.Game.World;
using Hufu.LocalServer;
using Hufu.LocalServer.Sieges;
using Hufu.Pages.Main;
using Hufu.Pages.Siege;
using Hufu.Pages.Stories;
using Hufu.Pages.Teams;
using Hufu.Pages.Wars;
using Hufu.Play.Tests.Guide;
using Hufu.Play.Tests.Sieges;
using Hufu.Tables;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Play.Tests.Warfare;

/// <summary>Tests the list of mini wars. The player wins and loses mini wars, leaves them and continues them.</summary>
public sealed class MiniWarTests : CommandJourney
{
    private const string List = PAGE_MINI_WORLD_WAR_LIST;
    private const string Talk = PAGE_DIALOG;
    private const string Won = PAGE_MINI_WORLD_WAR_WIN;
    private const string Lost = PAGE_MINI_WORLD_WAR_LOSE;
    private const string Appears = PAGE_MINI_WORLD_WAR_NPC_APPEAR;
    private const int ZhangJiao = 30;
    private const int Outpost = 188;
    private const int RebelCamp = 212;

    [Fact]
    public void A_won_mini_war_gives_stars_that_open_a_chest()
    {
        var list = OpenList();
        Refused(list.Levels[1].Node, "LOC_MINI_WAR_LOCKED");
        var soldiers = Player.TeamSetting[0]!.GetCurrentSoldier();
        Begin(list, 0, [0, 1]);
        Assert.Equal(2, War.MyForces.Count);
        var enemy = PlayedGame.Find<WorldWarSceneUI>(PAGE_MINI_WORLD_WAR_SCENE).EnemyInfo;
        Assert.Equal(Util._T(HeroHeroClassTable.Instance.findById(ZhangJiao)!.Name1), enemy.LeaderName.Text);
        var result = Win(Outpost, RebelCamp);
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
        game.Await(PAGE_RANDOM_AWARD_UI);
    }

    [Fact]
    public void A_mini_war_is_lost_when_all_teams_have_fallen_and_can_be_begun_again()
    {
        Begin(OpenList(), 0, [0]);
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

        Begin(list, 0, [0]);
        game.Tap("LeaveBtn");
        game.Await(PAGE_MESSAGEBOX_CONFIRM);
        game.Tap("YesButton");
        AwaitList();
        Assert.Empty(WorldData.Instance.WorldWars);
    }

    [Theory]
    [InlineData(1, 209, 215)]
    [InlineData(2, 191, 216)]
    public void Later_mini_wars_can_be_won_with_all_of_their_talks(int level, int vanguard, int camp)
    {
        Arrange(ruler => RaidPeripheryLevelTable.Instance.filter(row => row.ChapterId == 1 && row.ID <= level)
            .ForEach(row => ruler.Get<Campaign>().Win(row, stars: 1)));
        for (; IsUp(PAGE_BAG_USE_ITEM); game.Settle())
            PlayedGame.Escape();
        Begin(OpenList(), level, [0, 1, 2]);
        Tap(Win(vanguard, camp).BackButton);
        Assert.Equal("StarOn", AwaitList().Levels[level].Stars[0].SpriteName);
    }

    [Fact]
    public void After_a_restart_a_mini_war_goes_on_with_its_interrupted_talk()
    {
        Enter(OpenList(), 0, [0]);
        var id = War.WorldWarId;
        game.Start(SampleNames.Ruler);
        game.Enter();
        game.UntilMainScreen();
        OpenWars();
        AwaitField();
        Tick();
        game.Await(Talk);
        Listen();
        game.Settle();
        var second = OnServer(static siege => siege.Field!.Second);
        Tick(3);
        Assert.Equal((id, true), (War.WorldWarId, OnServer(static siege => siege.Field!.Second) >= second + 3));
    }

    private T OnServer<T>(Func<LocalServer.Sieges.Siege, T> read) => Look(ruler => read(ruler.Realm.Get<LocalServer.Sieges.Siege>(War.WorldWarId)));

    /// <summary>
    /// Wins a mini war. First sends all teams to the block <paramref name="vanguard"/>. When the first talk is over, sends them on to the block
    /// <paramref name="camp"/>. Checks that a hero appears and that there are two talks.
    /// </summary>
    private MiniWarResultUI Win(int vanguard, int camp)
    {
        var heard = 0;
        var hasAppeared = false;
        Convene(vanguard);
        for (var second = 0; second < 600 && !IsUp(Won); second++)
        {
            game.World.Pass(TimeSpan.FromSeconds(1));
            PlayedGame.Step(8);
            if (IsUp(Appears))
            {
                hasAppeared = true;
                Assert.False(IsUp(Talk));
                Keep("mini-appears");
                game.AwaitGone(Appears);
            }

            if (IsUp(Won) || OnServer(static siege => siege.Script?.Talk) is not > 0)
                continue;
            Listen();
            if (++heard == 1)
                Convene(camp);
            else
                Keep($"mini-late-{War.CopyId}");
        }

        var result = game.Await<MiniWarResultUI>(Won);
        Assert.True(hasAppeared);
        Assert.Equal(2, heard);
        return result;
    }

    /// <summary>
    /// Sends all teams to a block (a hexagon of the siege's map). Pauses the siege meanwhile. Otherwise a conversation could open and cover the
    /// buttons that the test must tap.
    /// </summary>
    private void Convene(int block)
    {
        Arrange(static ruler => ruler.Realm.Get<LocalServer.Sieges.Siege>(War.WorldWarId).IsHeld = true);
        // If a team is selected, close its page first. Otherwise the tap on the block would only close this page.
        if (IsUp(PAGE_WORLD_WAR_BLOCK_OPERATION))
            Back(PAGE_WORLD_WAR_BLOCK_OPERATION);

        TapBlock(block);
        Tap(AwaitOrders().ConveneBtn);
        Tap(AwaitOrders().ConveneAllBtn);
        Arrange(static ruler => ruler.Realm.Get<LocalServer.Sieges.Siege>(War.WorldWarId).IsHeld = false);
    }

    /// <summary>Opens the list of mini wars from the stories' page. If a mini war is in progress, enters this war instead.</summary>
    private void OpenWars()
    {
        Tap(PlayedGame.Find<FeatureBar>(PAGE_MAIN).BottomButtons[1]);
        Tap(game.Await<BiographyUI>(PAGE_BIO).MiniWorldWarBtn);
    }

    private MiniWarListUI OpenList()
    {
        OpenWars();
        return AwaitList();
    }

    private MiniWarListUI AwaitList()
    {
        game.Until(static () => WorldManager.Instance != null && !LevelLoader.IsLoadingLevel);
        return game.Await<MiniWarListUI>(List);
    }

    /// <summary>Enters a mini war and waits until its first dialog is shown.</summary>
    private void Enter(MiniWarListUI list, int level, int[] teams)
    {
        Tap(list.Levels[level]);
        var detail = game.Await<MiniWarDetailUI>(MiniWarListUI.DetailPage);
        Keep("mini-detail");
        Tap(detail.EnterButton);
        var muster = game.Await<MiniWarTeamUI>(PAGE_MINI_WORLD_WAR_TEAM);
        Refused(muster.BattleButton.Node, "LOC_MINI_WAR_NO_TEAM");
        Tap(muster.TeamButton);
        Tap(game.Await<PlayerResourceChooseUI>(Dispatch).HelpButton);
        Assert.True(PlayedGame.Sees(Util._T("LOC_HELP_TITLE_1017")));
        Back(PAGE_HELPPOPUPS);
        Send(teams);
        Keep("mini-muster");
        Tap(muster.BattleButton);
        AwaitField();
        Tick();
        game.Await(Talk);
    }

    /// <summary>
    /// Enters a mini war, checks that its clock stands still during the first talk, and follows the tutorial until the player can command freely.
    /// </summary>
    private void Begin(MiniWarListUI list, int level, int[] teams)
    {
        Enter(list, level, teams);
        var left = War.LeftTime;
        Tick(20);
        Assert.InRange(War.LeftTime, left - 2, left + 2);
        Keep("mini-talk");
        Listen();
        game.Settle();
        new FollowTheFinger(game).Until(static () => GuidedPlayer.CommandsAlone != false);
        Keep($"mini-field-{level + 1}");
    }
}
