/*
 * Plays through the gathering of resources as a player would: the tests tap pages on the client,
 * while the servers' state is staged directly and their clock is moved forward by hand. Each test
 * opens a point with OpenPoint, sends teams through the dispatch page and lets them arrive. It
 * then compares the pages with the client's player data, its stores and its chat. The steps within
 * a test build on one another, because page objects, row lists and team positions from earlier
 * steps are used again later. Moving a step can therefore change what a later check sees.
 */
using System.Numerics;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Game.Teams;
using Hufu.Game.Ui;
using Hufu.Game.World;
using Hufu.LocalServer.Gathering;
using Hufu.LocalServer.Teams;
using Hufu.LocalServer.World;
using Hufu.Pages.Teams;
using Hufu.Play.Tests.World;
using NetMsg;
using Shareproto;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Play.Tests.Teams;

/// <summary>Tests teams that march to resource points, work and fight there, and bring resources home.</summary>
public sealed class GatheringTests : WorldJourney
{
    private const string Own = PAGE_PLAYER_RESOURCE;
    private const string Contested = PAGE_FORCE_RESOURCE;

    /// <summary>
    /// Adds up all four kinds, so the checks hold whichever kind a point yields. Anything else that
    /// changes a store between two readings would count as well.
    /// </summary>
    private static int Stores => Player.Provisions + Player.Wood + Player.Stone + Player.Iron;

    [Fact]
    public void Two_teams_gather_at_an_own_point_and_bring_home_what_their_rows_have_shown()
    {
        var id = Player.Resources.Values.MaxBy(point => point.Info.ResourceNum)!.Info.Uid;
        // Team 2 loses all its soldiers, so it can be tapped in the list but not sent.
        Arrange(ruler => new Troop(ruler, 2).Keep(0));
        var card = OpenPoint<PlayerResourceUI>(WorldResourceManager.Instance!.GetPlayerResource(id)!, Own);
        Refused(card.TeamButton.Node, "LOC_UI_PLAYERRESOURCEUI_NO_EXPLOITATION_TROOP");
        Tap(card.ExploitButton);
        var dispatch = game.Await<PlayerResourceChooseUI>(Dispatch);
        var rows = Rows<TeamInfoTeam>(dispatch.TeamWrapContent);
        // A touch at the place of each label must reach the row itself. Otherwise a tap on the
        // text would not choose the team.
        foreach (var label in (Label[])[rows[2].Status, rows[2].Power, rows[2].SoldierLabel, rows[2].Soldiers])
        {
            var place = label.Node.World.Translation;
            Assert.Equal(rows[2].Node, HitTest.At(new Vector2(place.X, place.Y)));
        }

        Tap(rows[2]);
        // The message counts teams from 1, so index 2 is told as 3.
        Refused(dispatch.ChooseButton.Node, "LOC_UI_TEAM_CHOOSE_TIP", 3);
        // The second tap takes the choice back, so that Send below sends two teams and not three.
        Tap(rows[2]);
        // At level 1 even the first team is over the limit. The refused tap must leave row 0
        // unchosen, because Send taps it later and a second tap would undo the choice. Level 42
        // then lifts the limit.
        Arrange(ruler => ruler.Record.Level = 1);
        Refused(rows[0].Node, "LOC_UI_FORMATION_SETTING_OVERLIMITNUM");
        Arrange(ruler => ruler.Record.Level = 42);
        Refused(rows[2].RecoverBtn!, "LOC_UI_TEAM_RECOVER_TIP");
        Tap(dispatch.Reserve.AddSoldierBtn);
        var token = dispatch.Reserve.Tokens.ChildAt(0)!.Get<SoldierToken>()!;
        // Read only after team 2 was refilled, since that takes soldiers from the reserve as well.
        var reserve = Player.Soldiers[0];
        Player.PlayerLevelUped = false;
        Tap(token);
        game.Await(PAGE_BAG_USE_ITEM);
        Back(PAGE_BAG_USE_ITEM);
        Assert.Equal($"{reserve + token.Worth}", dispatch.Reserve.Soldiers.Text);
        // Closes the panel with the tokens, so that the rows below can be tapped again.
        PlayedGame.Escape();
        Tap(rows[0].TypeIcon);
        game.Await(PAGE_CHOOSE_TEAM_SOLDIER_TYPE);
        Back(PAGE_CHOOSE_TEAM_SOLDIER_TYPE);
        Send(1, 0);
        // The teams are named in the order of the taps and counted from 1: indices 1 and 0 become
        // "2，1".
        Assert.True(PlayedGame.Sees(Util.Fill("LOC_UI_TEAM_CHOOSE_TIP_3", "2，1")));

        // Let the team arrive on the client, but not yet on the servers. The client then asks the servers about the resource point. It must not
        // repeat this request in every frame.
        var questions = 0;
        NetManager.Instance.Sending += Count;
        Player.getTeamMoveData(0)!.PathData.State = RunState.ArrivedTarget;
        PlayedGame.Step(60);
        NetManager.Instance.Sending -= Count;
        // At least one request shows that the client does ask. A request in every frame would give
        // about 60.
        Assert.InRange(questions, 1, 3);

        // Now the servers' clock catches up with the arrival that was only set on the client. The
        // three minutes after it give the teams something to carry.
        LetArrive(0);
        Pass(TimeSpan.FromMinutes(3));
        Back(Own);
        OpenPoint<PlayerResourceUI>(WorldResourceManager.Instance.GetPlayerResource(id)!, Own);
        Keep("gather-own");
        // The card from the first opening is read again, so this relies on the page object being
        // reused.
        Assert.Equal("2", card.ResourceTeamNum.Text);
        Tap(card.TeamButton);
        var list = game.Await<PlayerResourceInfoUI>(PAGE_PLAYER_RESOURCE_INFO);
        var row = Rows<PlayerResourceInfoTeam>(list.TeamWrapContent)[0];
        var early = Load(row);
        PlayedGame.Step(150);
        Keep("gather-loads");
        var team = row.Index;
        // Read after Keep, which itself runs 15 more frames in which the load can grow.
        var shown = Load(row);
        var stores = Stores;
        Assert.True(shown > early && early > 0);
        Tap(row.GoHomeButton);
        Assert.Equal("1", list.TeamNum.Text);
        // The load counts only when the team is home, so calling it back must not change the
        // stores yet. The range of 10 after the arrival allows for a load that differs a little
        // from the last one read.
        Assert.Equal(stores, Stores);
        LetArrive(team);
        Assert.InRange(Stores - stores, shown - 10, shown + 10);

        Back(PAGE_PLAYER_RESOURCE_INFO);
        Tap(card.ExploitButton);
        game.Await(Dispatch);
        // Teams 0 and 1 were sent and one was called back, so 1 - team is the one still at the
        // point.
        Refused(rows[1 - team].Node, "LOC_UI_TEAM_CHOOSE_TIP_5");
        // The team is chosen while the point still exists. The point then runs out under the open
        // page, so the refusal comes from the point and not from an empty choice.
        Tap(rows[2]);
        Arrange(ruler => ruler.Get<ResourcePoints>().Find(id)!.LeftTime = ruler.Realm.Now + 1);
        Pass(TimeSpan.FromSeconds(2));
        Refused(dispatch.ChooseButton.Node, "LOC_UI_TEAM_CHOOSE_TIP_6");
        Assert.False(IsUp(Dispatch) || IsUp(Own));

        void Count(NetMessage message) => questions += message.Type == MessageId.ReqResourceDetailInfo ? 1 : 0;
    }

    [Fact]
    public void Nobody_is_chosen_at_first_and_a_second_tap_takes_a_choice_back()
    {
        var id = Player.Resources.Values.MaxBy(point => point.Info.ResourceNum)!.Info.Uid;
        // With teams 1 to 4 on the road, only team 0 is left to choose.
        Arrange(static ruler => Array.ForEach([1, 2, 3, 4], team => ruler.Get<Marches>().Send(team, RunTargetType.RunToBorder, 6)));
        Tap(OpenPoint<PlayerResourceUI>(WorldResourceManager.Instance!.GetPlayerResource(id)!, Own).ExploitButton);
        var dispatch = game.Await<PlayerResourceChooseUI>(Dispatch);
        var only = Rows<TeamInfoTeam>(dispatch.TeamWrapContent)[0];
        Assert.True(dispatch.ChooseButton.LooksDisabled);
        Tap(only);
        Assert.False(dispatch.ChooseButton.LooksDisabled);
        Tap(only);
        Tap(dispatch.ChooseButton);
        // The tap on the disabled button has sent nobody: the page is still open and team 0 can
        // still move.
        Assert.Equal((true, true, true), (dispatch.ChooseButton.LooksDisabled, IsUp(Dispatch), Util.CanTeamMove(0)));
    }

    [Fact]
    public void A_hostile_point_is_fought_for_held_and_drained()
    {
        // The point with the least left keeps the draining loop further down short. The object is
        // also kept, because its CdTime is read again after time has passed.
        var point = WorldData.Instance.Resources.Values.Where(point => point.Info.Force == StagedWars.Lords).MinBy(point => point.Info.LeftResourceNum)!;
        var id = point.Info.Uid;
        var card = OpenPoint<ForceResourceUI>(WorldResourceManager.Instance!.GetForceResource(id)!, Contested);
        Assert.Equal((Util._T($"LOC_FORCE_NAME_{StagedWars.Lords}"), false), (card.ResourceForceName.Text, card.MyTeamBtn.Node.Active));
        // The enemy has to stand there first, so that the player's arrival starts a fight instead
        // of a peaceful occupation.
        StageEnemy(0, RunTargetType.RunToForceResource, id, level: 12);
        Assert.Equal((Util._T("LOC_UI_FORCERESOURCEUI_OCCUPY"), "1"), (card.ExploitButton.Text, card.ResourceTeamNum.Text));
        Refused(card.BattleButton.Node, "LOC_UI_FORCERESOURCEUI_NOT_HAVE_WAR_STATUS_CURRENT");

        Tap(card.ExploitButton);
        Send(0, 1);
        LetArrive(0);
        game.AwaitGone(PAGE_HINT);
        Keep("gather-war");
        Assert.StartsWith(Util._T("LOC_UI_FONT_SANS_GENERALS_SOLIDERS"), PlayedGame.Find<Pages.Main.TeamRows>(PAGE_MAIN).Items[0].ProDesc.Text);
        Tap(card.BattleButton);
        Keep("gather-battle");
        Assert.Equal((Player.PlayerName, "2"), (card.BattleInfo.AttackerTeam.PlayerName.Text, card.BattleInfo.AttackerTeam.TeamNum.Text));
        Tap(card.BattleInfo.AttackerTeam.TeamBtn);
        var list = game.Await<ForceResourceTroopListUI>(PAGE_FORCE_RESOURCE_TROOP_LIST);
        Keep("gather-attackers");
        Assert.Equal(["1", "2"], Rows<ForceResourceTroopListTroop>(list.TeamWrapContent).Select(row => row.Team.MyTeamIndex.Text));

        // One minute is enough to end the fight. The list stays open meanwhile, so it has to empty
        // itself.
        Pass(TimeSpan.FromMinutes(1));
        Assert.True(list.EmptyTip.Active && !card.BattleInfo.Node.Active);
        Assert.True(Util.CanTeamRecover(0));
        HeardInChat("LOC_FORCERESOURCENOTIFICATION_ENEMY_BEATED", Util._T(Player.TeamSetting[0]!.Leader!.BaseHeroData.Name1));
        Back(PAGE_FORCE_RESOURCE_TROOP_LIST);
        Keep("gather-held");
        Assert.Equal(("ForceResourceTitle", "2"), (card.ResourceForceIcon.SpriteName, card.ResourceTeamNum.Text));

        Tap(card.MyTeamBtn);
        var mine = game.Await<ForceResourceInfoUI>(PAGE_FORCE_RESOURCE_INFO);
        // The text has the form "load/most", and the part after the slash is the most a team can
        // carry.
        var most = Rows<PlayerResourceInfoTeam>(mine.TeamWrapContent).Select(row => int.Parse(row.Carry.Text.Split('/')[1])).ToArray();
        var stores = Stores;
        Pass(TimeSpan.FromHours(3));
        Assert.False(mine.IsShowed);
        // A fifth is kept back from each team, rounded down per team. Loads of 104 and 103 bring
        // 84 + 83 = 167, while taking a fifth of their sum would give 166.
        Assert.Equal(most.Sum(load => load - load / 5), Stores - stores);
        HeardInChat("LOC_FORCERESOURCENOTIFICATION_GET_REWARD", Wording.Within(Util.GetResourceName((int)point.Info.Type)), most[0] - most[0] / 5);

        // Sends all five teams again and again until CdTime is set, so the number of rounds
        // depends on what the point still holds.
        while (point.CdTime == 0)
        {
            Arrange(ruler => Array.ForEach([0, 1, 2, 3, 4], team => ruler.Get<Marches>().Send(team, RunTargetType.RunToForceResource, id)));
            Pass(TimeSpan.FromHours(2));
        }

        Keep("gather-exhausted");
        Assert.Equal((false, Util._T("LOC_UI_FORCERESOURCEUI_EXHAUSTED")), (card.BtnRoot.Active, card.ResourceTeamNum.Text));
        Pass(TimeSpan.FromHours(6));
        Assert.Equal((true, $"{point.TemplateData!.Amount}/{point.TemplateData.Amount}"), (card.BtnRoot.Active, card.ResourceNumber.Text));

        // The resource point is full again, but doesn't belong to anybody yet.
        Assert.Equal((Util._T("LOC_UI_WORLD_NAME_NONE_FORCE"), false), (card.ResourceForceName.Text, card.MyTeamBtn.Node.Active));
    }

    [Fact]
    public void A_lost_fight_is_told_also_after_a_lost_link()
    {
        var id = WorldData.Instance.Resources.Values.First(point => point.Info.Force == StagedWars.Lords).Info.Uid;
        // The link is lost before anything is staged, so the news of the fight has to reach the
        // client afterwards.
        game.LoseLinkInWorld();

        StageEnemy(0, RunTargetType.RunToForceResource, id, level: 40);
        // A twentieth of the soldiers against heroes of level 40 makes the defeat certain enough
        // to test.
        Arrange(ruler => new Troop(ruler, 0).Keep(0.05));
        Tap(OpenPoint<ForceResourceUI>(WorldResourceManager.Instance!.GetForceResource(id)!, Contested).ExploitButton);
        Send(0);
        LetArrive(0);
        Pass(TimeSpan.FromMinutes(1));
        HeardInChat("LOC_FORCERESOURCENOTIFICATION_ALL_BEATED", Util._T(Player.TeamSetting[0]!.Leader!.BaseHeroData.Name1));
    }

    private static int Load(PlayerResourceInfoTeam row) => int.Parse(row.Carry.Text.Split('/')[0]);

    /// <summary>
    /// Searches all system messages for the filled-in text as a part of a line, so an earlier
    /// message with the same values would also match.
    /// </summary>
    private static void HeardInChat(string key, params object[] values) =>
        Assert.Contains(Player.GetChannelMessages(ChatType.SystemChat), line => line.Message.Contains(Util.Fill(key, values)));

    private TPage OpenPoint<TPage>(WorldResource point, string page)
        where TPage : MenuPanel
    {
        TapOnMap(point.Node);
        return game.Await<TPage>(page);
    }
}
