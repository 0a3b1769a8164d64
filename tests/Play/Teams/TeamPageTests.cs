/*
 * Opens the page with the teams through its door on the main page and checks it against the
 * servers' state and the client's player data. The tests put teams into a state with Arrange, tap
 * the page, and compare labels, reserve and messages. Rows and panels are kept in variables while
 * the page closes and opens again, so the tests rely on the page object being reused. Choose works
 * as a switch: a second call for the same team closes its details.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Ui;
using Hufu.LocalServer.Teams;
using Hufu.LocalServer.World;
using Hufu.Pages.Main;
using Hufu.Pages.Teams;
using Hufu.Protocol;
using Hufu.Tables;
using Shareproto;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Play.Tests.Teams;

/// <summary>Tests the page with the player's teams: the list, the details of a team, and adding soldiers to a team or to the reserve.</summary>
public sealed class TeamPageTests : TeamJourney
{
    private const string Page = PAGE_TEAM;

    [Fact]
    public void The_list_shows_what_the_server_counts_and_the_details_change_and_disband_a_team()
    {
        // At this rank one condition for the fifth team is met and the other is not, so both marks
        // appear and the team stays locked.
        Arrange(ruler => ruler.Record.Rank = 5);
        var page = Open();
        Assert.Equal(Look(ruler => $"{new Troop(ruler, 0).Power}"), page.Teams[0].Power.Text);
        Assert.Equal(Look(ruler => $"{new Troop(ruler, 0).Soldiers}/{new Troop(ruler, 0).MostSoldiers}"), page.Teams[0].Soldiers.Text);
        Assert.Equal([Verdict.Good, Verdict.Bad], page.Teams[4].UnLockTasks.Select(label => label.Text[..8]));
        Refused(page.Teams[4].Node, "LOC_UI_TEAM_CHOOSE_TIP_4");
        Keep("teams-list");

        var detail = page.InfoPanel;
        Choose(page, 0);
        Keep("teams-detail");
        // The team is at home, so there is nothing to call back.
        Refused(detail.BackBtn, "LOC_UI_TEAM_BACK_TIP");
        Tap(detail.ChangeTypeBtn);
        var kinds = game.Await<ChooseTeamSoldierTypeUI>(PAGE_CHOOSE_TEAM_SOLDIER_TYPE);
        Keep("teams-arms");
        // A masked kind can't be chosen, and the tap must leave the page open.
        Tap(kinds.TypeIcons.First(kind => kind.Mask.Active));
        Assert.True(kinds.IsShowed);
        // Leaves out the current kind, so that the tap really changes something. The place of an
        // icon is also its SoldierType value.
        var other = Array.FindIndex(kinds.TypeIcons, kind => !kind.Mask.Active && !kind.Select.Active);
        Tap(kinds.TypeIcons[other]);
        Assert.Equal(((SoldierType)other, false), (Player.TeamSetting[0]!.TeamSoldierType, kinds.IsShowed));

        Choose(page, 0);
        Assert.False(detail.Node.Active);
        Choose(page, 1);
        // Added up before the team is disbanded: its soldiers must all go back to the reserve.
        var soldiers = Player.Soldiers[0] + Player.TeamSetting[1]!.GetCurrentSoldier();
        Tap(detail.DismissBtn);
        game.Tap("YesButton");
        game.Settle();
        Assert.Equal((true, false, $"{soldiers}"), (page.Teams[1].EmptyTip.Active, detail.Node.Active, page.Reserve.Soldiers.Text));

        Choose(page, 2);
        Tap(detail.CheckBtn);
        Assert.False(IsUp(Page));
    }

    [Fact]
    public void A_team_is_refilled_from_the_reserve_and_only_at_home()
    {
        var page = Open();
        var row = page.Teams[0];
        var team = Player.TeamSetting[0]!;
        Refused(row.RecoverBtn!, "LOC_UI_TEAM_RECOVER_FULL_TIP");

        Arrange(ruler => new Troop(ruler, 0).Keep(0.5));
        var reserve = Player.Soldiers[0];
        var missing = team.GetTotalSoldier() - team.GetCurrentSoldier();
        // The servers refuse this request until NoError is set below. The error has to appear as a
        // passing message, not in a message box, and the team must still be refillable afterwards.
        game.World.Interference.Refuse(MessageId.ReqRecoverTeamSoldiers, ErrorCode.RecoverTeamSoldiersError);
        Tap(row.RecoverBtn!);
        Assert.True(PlayedGame.Sees(Const.GetErrorCodeLoc((int)ErrorCode.RecoverTeamSoldiersError)) && !IsUp(PAGE_MESSAGEBOX));
        game.World.Interference.Refuse(MessageId.ReqRecoverTeamSoldiers, ErrorCode.NoError);
        // Refused only checks that a message appears. Here it is the message of a successful
        // refill.
        Refused(row.RecoverBtn!, "LOC_UI_TEAM_RECOVER_TIP");
        Assert.Equal((1, $"{reserve - missing}"), (row.SoldierPro.Value, page.Reserve.Soldiers.Text));

        Arrange(ruler =>
        {
            // A half-empty team with an empty reserve makes the page offer items instead. Once the
            // items are gone too, only the message of failure is left.
            new Troop(ruler, 0).Keep(0.5);
            ruler.Record.Soldiers[0] = 0;
        });
        Tap(row.RecoverBtn!);
        game.Await(PAGE_COMMON_GRTUSEBAGITENBOX);
        Back(PAGE_COMMON_GRTUSEBAGITENBOX);
        // The list is copied first, because removing items while going through them would break
        // the loop.
        Arrange(ruler => ruler.Items.Where(item => item.Id is >= 11 and <= 19).ToList().ForEach(item => ruler.Items.Remove(item.Uid)));
        Refused(row.RecoverBtn!, "LOC_UI_TEAM_RECOVER_FAIL_TIP");
        Tap(page.Reserve.AddSoldierBtn);
        Keep("teams-no-tokens");
        Tap(page.Reserve.ShowSoldierTokenBtn);
        game.Await(PAGE_GET_WAY_MESSAGEBOX_UI);
        Assert.False(IsUp(Page));
        Back(PAGE_GET_WAY_MESSAGEBOX_UI);

        Arrange(ruler => ruler.Get<Marches>().Send(0, RunTargetType.RunToBorder, 21));
        // The way to more tokens has closed the page, so it has to be opened again.
        page = Open();
        Choose(page, 0);
        Keep("teams-away");
        Assert.Equal((false, true, true), (row.RecoverBtn!.Active, row.MoveTip.Active, page.InfoPanel.RecoverTip.Active));
        Refused(page.InfoPanel.ChangeTypeBtn, "LOC_UI_TEAMINFOUI_NEED_GET_TROOP_BACK");
        Tap(page.InfoPanel.DismissBtn);
        game.Tap("YesButton");
        game.Await(PAGE_MESSAGEBOX);
        // The confirmation is accepted, but a team on the road is not disbanded, so its leader is
        // still there.
        Assert.True(PlayedGame.Sees(Util._T("LOC_UI_TEAM_INFO_DISMISS_ERROR")) && Player.TeamSetting[0]!.Leader != null);
        Back(PAGE_MESSAGEBOX);
        Tap(row.BackBtn);
        Assert.Equal(RunTargetType.RunToCity, Look(ruler => ruler.Get<Marches>()[0]!.Route.RunTarget));
        Assert.True(row.BackBtn.Get<Button>()!.LooksDisabled);
        // The first tap has already turned the team around, so a second one is refused.
        Refused(row.BackBtn, "LOC_UI_TEAM_BACK_TIP_1");
    }

    [Fact]
    public void A_tap_uses_one_token_and_a_hold_as_many_as_it_counts()
    {
        // Four tokens are used up exactly: one by the tap, two by the short hold and one by the
        // long hold.
        Arrange(ruler => ruler.Items.First(item => item.Id == 12).Num = 4);
        var reserve = Open().Reserve;
        Tap(reserve.AddSoldierBtn);
        var token = reserve.Tokens.ChildAt(1)!.Get<SoldierToken>()!;
        var before = Player.Soldiers[0];

        Tap(token);
        Keep("teams-tokens");
        Assert.Equal(("3", $"{before + token.Worth}"), (token.Num.Text, reserve.Soldiers.Text));
        Assert.True(PlayedGame.Sees($"+{token.Worth}") && !IsUp(PAGE_BAG_USE_ITEM));

        // While the button is held, one token is used after 0.7 seconds and another one after 1.2 seconds. The test releases the button before a
        // third token is used.
        PlayedGame.Hold(token.Node, frames: 42);
        game.Settle();
        // One token is left now, and the label shows no number for a single one.
        Assert.Equal(("", $"{before + 3 * token.Worth}"), (token.Num.Text, reserve.Soldiers.Text));

        // Worth and the number of the next item are read before the last token is gone. Afterwards
        // they show that neither the long hold nor the extra tap has used up item 13.
        var worth = token.Worth;
        var next = Player.GetPropByid(13)!.Number;
        PlayedGame.Hold(token.Node, frames: 120);
        game.Settle();
        PlayedGame.Tap(token.Node);
        game.Settle();
        Assert.Equal((before + 4 * worth, null, next), (Player.Soldiers[0], Player.GetPropByid(12), Player.GetPropByid(13)!.Number));
        // The first Escape closes only the panel with the tokens, not the page.
        PlayedGame.Escape();
        Assert.Equal((false, true), (reserve.AddSoldierPanel.Active, IsUp(Page)));
    }

    private TeamUI Open()
    {
        // Single fails unless exactly one active door leads to the page.
        Tap(PlayedGame.Find<MainUI>(PAGE_MAIN).Node.AllBelow<Door>().Single(door => door.Page == Page));
        return game.Await<TeamUI>(Page);
    }

    private void Choose(TeamUI page, int team)
    {
        Tap(page.Teams[team]);
        // Gives the details time to open or close before they are checked.
        PlayedGame.Step(15);
    }
}
