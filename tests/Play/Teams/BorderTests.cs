/*
 * Sends the player's teams to the border and to a guard on the world map, and checks what their
 * pages allow at each stage of the way. Arrange changes the state on the local server and Look
 * reads it back, while taps go through the pages of the client. Much depends on whether a team is
 * still marching or has arrived, so the tests use LetArrive or wait at the points where the
 * allowed actions change. The helpers at the end open the city, the guard and the patrol, and
 * check refusals.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Levels;
using Hufu.Game.State;
using Hufu.Game.Teams;
using Hufu.Game.World;
using Hufu.LocalServer.Ground;
using Hufu.LocalServer.World;
using Hufu.Pages.Main;
using Hufu.Pages.Teams;
using Hufu.Pages.World;
using Hufu.Play.Tests.World;
using Hufu.Protocol;
using Hufu.Tables;
using Shareproto;
using Ruler = Hufu.LocalServer.Account.Player;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Play.Tests.Teams;

/// <summary>Tests what the player's teams do outside the city: they march, fight guards and defend the city's border.</summary>
public sealed class BorderTests : WorldJourney
{
    private const string Patrol = PAGE_BORDER_XUNCHA;
    private const string Operation = PAGE_TEAM_OPERATION;
    /// <summary>
    /// The city whose border the teams defend. Attackers come from the neighbour, which a test
    /// first gives to the enemy.
    /// </summary>
    private const int City = 6;
    private const int Neighbour = 18;

    [Fact]
    public void The_camera_follows_a_marching_team_until_it_is_told_to_retreat()
    {
        Arrange(ruler => ruler.Get<Marches>().Send(0, RunTargetType.RunToBorder, City));
        Tap(PlayedGame.Find<TeamRows>(PAGE_MAIN).Items[0]);
        var page = game.Await<TeamOperationUI>(Operation);
        // Gives the camera time to reach the team before its place on the screen is measured.
        PlayedGame.Step(300);
        Keep("teams-operation");
        var seen = Camera.Main!.ToInterface(WorldWarTeamManager.Instance!.TeamList[0].Position);
        Assert.True(Math.Abs(seen.X) < 20 && Math.Abs(seen.Y) < 60, $"The team is seen at {seen}.");
        // On the march a team can be called back but has nothing to fight yet.
        Assert.Equal((true, true, false), (page.DetailBtn.Active, page.RetreatBtn.Active, page.BattleBtn.Active));
        Tap(page.RetreatBtn);
        Assert.Equal((false, RunTargetType.RunToCity), (IsUp(Operation), Look(ruler => ruler.Get<Marches>()[0]!.Route.RunTarget)));

        Tap(PlayedGame.Find<TeamRows>(PAGE_MAIN).Items[0]);
        game.Await(Operation);
        // The team is already on its way home, so a second retreat is refused with a hint.
        Refused(page.RetreatBtn, "LOC_UI_TEAM_BACK_TIP_1");
        // Once the team is home there is nothing left to operate, and the page closes by itself.
        LetArrive(0);
        Assert.False(IsUp(Operation));
    }

    [Fact]
    public void With_all_teams_away_the_page_says_why_nobody_can_be_sent()
    {
        Arrange(static ruler =>
        {
            // With each team on the march, none is left to choose. The page must explain this, and
            // its button must leave the page open.
            for (var team = 0; team < Ruler.TeamCount; team++)
                ruler.Get<Marches>().Send(team, RunTargetType.RunToBorder, City);
        });
        Tap(OpenCity().DefenceButton);
        var page = game.Await<PlayerResourceChooseUI>(Dispatch);
        Keep("teams-all-away");
        Assert.Equal((true, Util._T("LOC_UI_TEAMS_ALL_AWAY")), (page.ChooseHint.Node.Active, page.ChooseHint.Text));
        Tap(page.ChooseButton);
        Assert.True(IsUp(Dispatch));
    }

    [Fact]
    public void Each_team_needs_a_warrant_against_a_guard_and_only_the_first_to_arrive_may_lead_the_fight()
    {
        // Two warrants are enough for teams 0 and 1. Team 2 goes without, so the hint names number
        // 3, its index plus one, and the team can still move.
        Arrange(ruler => ruler.Items.First(item => item.Id == Outlaws.Warrant).Num = 2);
        Tap(OpenGuard().AttackButton);
        Send(0, 1, 2);
        Assert.True(PlayedGame.Sees(Util.Fill("LOC_UI_TEAM_CHOOSE_TIP_2", 3)) && Util.CanTeamMove(2));

        Tap(OpenGuard().AttackButton);
        Tap(Rows<TeamInfoTeam>(game.Await<PlayerResourceChooseUI>(Dispatch).TeamWrapContent)[1].LocateBtn!);
        var page = game.Await<TeamOperationUI>(Operation);
        LetArrive(0);
        // This page belongs to team 1. Team 0 has arrived before it, so team 1 may retreat but not
        // start the fight.
        Assert.Equal((true, false), (page.RetreatBtn.Active, page.BattleBtn.Active));
        Back(Operation);

        Tap(PlayedGame.Find<TeamRows>(PAGE_MAIN).Items[0]);
        game.Await(Operation);
        Keep("teams-guard");
        // Escape right after the tap must not keep the battle from loading.
        PlayedGame.TapAndEscape(page.BattleBtn);
        game.Until(() => Hufu.Pages.Battle.GamePlay.Instance != null && !LevelLoader.IsLoadingLevel);
        Assert.Same(Player.TeamSetting[0], Player.ResourceMonsTeamInfo);
    }

    [Fact]
    public void Ten_seconds_after_its_arrival_a_team_fights_the_guard_alone()
    {
        Tap(OpenGuard().AttackButton);
        Send(0);
        Back(PAGE_RESOURCE_MONSTERINFO);
        // The time is taken when the guard first lists a team as arrived, because the ten seconds
        // count from there.
        game.Until(static () => Guard.ReachTeam.Count > 0);
        var arrived = Time.RealNow;
        Tap(PlayedGame.Find<TeamRows>(PAGE_MAIN).Items[0]);
        var page = game.Await<TeamOperationUI>(Operation);
        game.Until(() => page.BattleTime.Text == Util.Fill("LOC_UI_TEAMOPERATIONUI_REMAIN_SECOND", 1));
        game.Until(() => !page.BattleBtn.ActiveInTree);
        // The range around ten seconds allows for the frames that pass between the event and the
        // check.
        Assert.InRange(Time.RealNow - arrived, 8, 11);
        game.Until(() => Look(ruler => ruler.Get<Marches>()[0]!.Route.RunTarget) == RunTargetType.RunToCity);
    }

    [Fact]
    public void A_garrison_is_listed_patrols_and_beats_off_an_attacker()
    {
        Tap(OpenCity().DefenceButton);
        Send(0, 1);
        var page = OpenPatrol();
        Assert.Equal([true, false], Rows<TeamInfoTeam>(page.TeamWrapContent).Select(row => row.Select.Active));
        // Both teams are still marching, so there is no garrison that could patrol.
        RefusedInBox(page, "LOC_UI_BORDERXUNCHAUI_NO_TROOP_IN_HELPING_DEFENCE");
        LetArrive(0);
        // Team 2 is under way while team 0 has arrived. Choosing the marching team must be
        // refused, and then team 0 is chosen for the checks that follow.
        Arrange(ruler => ruler.Get<Marches>().Send(2, RunTargetType.RunToBorder, City));
        Keep("border-patrol");
        Tap(Rows<TeamInfoTeam>(page.TeamWrapContent)[2]);
        RefusedInBox(page, "LOC_UI_BORDERXUNCHAUI_SELECT_A_HELP_DEFENCE_TROOP");
        Tap(Rows<TeamInfoTeam>(page.TeamWrapContent)[0]);
        // Both values are too low, so the answer shows that the level is checked first. Level 8 is
        // needed and the player has 7. When the level is raised, the provisions still fall short:
        // a patrol costs 200 and there are 199.
        Arrange(ruler =>
        {
            ruler.Record.Level = 7;
            ruler.Record.Stamina = 199;
        });
        RefusedInBox(page, "LOC_ERROR_CODE_XUNCHA_PLAYER_LEVEL", 8);
        Arrange(ruler => ruler.Record.Level = 42);
        RefusedInBox(page, "LOC_ERROR_CODE_NOT_ENOUGH_PROVISIONS");
        Arrange(ruler => ruler.Record.Stamina = 100_000);
        // Clears the sign of a new level after the jump from 7 to 42, so that the patrols start
        // without it.
        Player.PlayerLevelUped = false;

        // A patrol may bring an award or meet an enemy, so the loop goes on until the enemy's page
        // appears. After three patrols, for example, 100,000 - 600 = 99,400 provisions must be
        // left.
        for (var patrols = 1; !IsUp(PAGE_BATTLE_INFO); patrols++)
        {
            Tap(OpenPatrol().XunchaSprite);
            game.Await(PAGE_BAG_USE_ITEM);
            Assert.Equal(100_000 - 200 * patrols, Player.Provisions);
            game.TakeAward();
        }

        game.Await(PAGE_BATTLE_INFO);
        Keep("border-enemy");
        game.Tap("StartButton");
        // The map has a node named Battle0 while team 0 fights, and Stay0 when it stands at the
        // border again.
        game.Until(static () => WorldWarTeamManager.Instance!.Node.Find("Battle0") != null);
        Keep("border-fight");
        game.TakeAward();
        game.Until(static () => WorldWarTeamManager.Instance!.Node.Find("Stay0") != null && Util.CanTeamRecover(0));
        Assert.NotEqual(0u, Look(static ruler => ruler.Get<Deeds>().Ever(GoalType.BORDER_ATTACK_SOLDIERS)));

        // The neighbour must belong to the enemy before an attack is staged from there.
        Arrange(ruler => ruler.Realm.Land.City(Neighbour)!.Force = Enemy);
        StageEnemy(0, RunTargetType.RunToBorder, City, level: 5);
        Tap(OpenCity().DefenceTeamButton);
        var list = game.Await<BorderTroopListUI>(PAGE_BORDER_TROOP_LIST);
        Keep("border-garrison");
        // One team of the garrison fights and the next stands by. Further rows aren't checked.
        Assert.Equal(["LOC_UI_BORDERTEAM_FIGHTING", "LOC_UI_BORDERTEAM_HELP_FIGHT"], States(list).Take(2));
        Tap(list.TabBtns[1]);
        Assert.Equal(["LOC_UI_BORDERTEAM_FIGHTING"], States(list));
        // After a minute the fight is over. The tab is tapped again to load the list anew, and no
        // attacker must be left in it.
        Pass(TimeSpan.FromMinutes(1));
        Tap(list.TabBtns[1]);
        Keep("border-attackers");
        Assert.True(list.EmptyTip.Active);
        // The server refuses the next request for the list. The player must get a short hint and
        // no message box.
        game.World.Interference.Refuse(MessageId.CSBorderTroops, ErrorCode.WrongType);
        Refused(list.TabBtns[0].Node, "LOC_UI_BORDERTROOPLISTUI_GET_TROOP_LIST_FAILED");
        Assert.False(IsUp(PAGE_MESSAGEBOX));
    }

    /// <summary>The weakest of the enemies beside the roads.</summary>
    private static ResourceMonsterData Guard => Player.ResourceMonsterData.MinBy(static guard => guard.ResourceSoldier.Enemylevel)!;

    /// <summary>
    /// Turns the shown text back into its key. Single fails the test if a row shows any other
    /// state.
    /// </summary>
    private static IEnumerable<string> States(BorderTroopListUI list) => Rows<BorderTeam>(list.TeamWrapContent)
        .Select(row => new[] { "LOC_UI_BORDERTEAM_FIGHTING", "LOC_UI_BORDERTEAM_HELP_FIGHT" }.Single(key => Util._T(key) == row.State.Text));

    private ResourceMonsterInfo OpenGuard()
    {
        TapOnMap(Figure(WorldMonster.MonsterType.RESOURCE_MONSTER, Guard.ResourceSoldier.Enemyid)!.Node);
        return game.Await<ResourceMonsterInfo>(PAGE_RESOURCE_MONSTERINFO);
    }

    /// <summary>
    /// Returns the city's card. If the card isn't open yet, taps the city to open it. If the card is already open, doesn't tap, because a tap on the
    /// map would close the card.
    /// </summary>
    private CityOperationUI OpenCity() => IsUp(Popup) ? game.Await<CityOperationUI>(Popup) : TapCity(City);

    private BorderXunchaUI OpenPatrol()
    {
        // Uses the patrol page if it is still open, and otherwise goes through the city's card.
        if (!IsUp(Patrol))
            Tap(OpenCity().XunchaButton);
        return game.Await<BorderXunchaUI>(Patrol);
    }

    private void RefusedInBox(BorderXunchaUI page, string key, object? value = null)
    {
        // A refused patrol also opens a message box. It is closed here, so that the next tap
        // reaches the page again.
        Refused(page.XunchaSprite.Node, key, value);
        game.Await(PAGE_MESSAGEBOX);
        Back(PAGE_MESSAGEBOX);
    }
}
