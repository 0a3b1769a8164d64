/*
 * Plays the page of the noble rank from the ruler's side: rising in rank, being held back,
 * collecting the salary and reading about the privileges. Each test first sets the ruler's record
 * or lets time pass, then taps through the page and compares its texts and buttons with the tables
 * and the player's data. Failures of the server are staged with World.Interference, which refuses
 * one kind of message until it is told NoError. The salary arrives as mail, so the tests about it
 * also look at the player's coins and mails.
 */
using Hufu.Game.Core;
using Hufu.LocalServer;
using Hufu.Pages.Court;
using Hufu.Protocol;
using Hufu.Tables;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Play.Tests.Court;

/// <summary>Tests the page of the noble rank: promotions, the highest rank that the current era allows, and the salary.</summary>
public sealed class RankTests : CourtJourney
{
    /// <summary>
    /// Looks up the office that the player holds at the moment of the call, so the amount changes
    /// with the title. A title that is missing from the table fails the test here.
    /// </summary>
    private static int Salary => Promised.Coins(TitleTitleTable.Instance.findById(Player.TitleId)!.AwardID);

    [Fact]
    public void A_ruler_with_just_enough_merit_rises_and_the_town_celebrates_a_rank_with_a_banquet()
    {
        var need = (uint)TitleRankTable.Instance.findByLevel(4)!.Exp;
        Arrange(ruler =>
        {
            ruler.Record.Rank = 3;
            ruler.Record.Title = 5;
            // One point short of level 4, the nearest value at which the button must still be
            // disabled.
            ruler.Record.Contribution = need - 1;
        });
        var page = OpenRanks();
        Assert.Equal((true, $"{need - 1}/{need}", false), (page.AdvanceTitleButton.Disabled, page.CurrentContributionLabel.Text, page.AppiyRedPoint.Active));
        Assert.Equal(Util._T("LOC_RANK_WITH_OFFICE"), page.BonusHeading.Text);
        var salary = page.CurrentBonusRoot.Node.GetInChildren<TitleRankPanelBonus>()!;
        Assert.Equal(Util._T("LOC_RANK_BONUS_DESC_3_1"), salary.Label.Text);
        Assert.EndsWith(Util._T("LOC_RANK_BONUS_DESC_4_1"), salary.Next.Text);
        Back(Ranks);

        Arrange(ruler => ruler.Record.Contribution = need);
        Tap(game.Await<Pages.City.CityCityHallEntryUI>(HallEntry).PromoteButton);
        game.Await(Ranks);
        // The refusal holds for this message until NoError replaces it below. The box has to be
        // read first, and then the same button must work, which shows that a failure doesn't lock
        // the page.
        game.World.Interference.Refuse(MessageId.ReqAdvancementRank, ErrorCode.NotEnoughContribution);
        Tap(page.AdvanceTitleButton);
        ReadBox(Const.GetErrorCodeLoc((int)ErrorCode.NotEnoughContribution));
        game.World.Interference.Refuse(MessageId.ReqAdvancementRank, ErrorCode.NoError);
        Tap(page.AdvanceTitleButton);
        game.See(Util._T("LOC_RANK_PROMOTED"));
        Keep("court-rank-up");
        // The announcement appears while the label still shows rank 3. The new name follows later,
        // so it is waited for instead of being checked at once.
        Assert.Equal(Util.sGetRankName(3), page.CurrentRankLabel.Text);
        game.Until(() => page.CurrentRankLabel.Text == Util.sGetRankName(4));
        Assert.True(page.AppiyRedPoint.Active, "Nothing points at the offices of the new rank.");
        Assert.Equal(Util._T("LOC_RANK_NEXT_OFFICE"), page.BonusHeading.Text);
        var bonuses = page.CurrentBonusRoot.Node.AllBelow<TitleRankPanelBonus>();

        // Only the salary shows a value for the next rank, because the other bonuses stay the same.
        Assert.Equal([true, false, false], bonuses.Select(static bonus => bonus.Next.Text.Length > 0));

        Back(Ranks);
        // This flag carries the celebration from the court to the town. It is set by the
        // promotion, survives the way back, and must be cleared once the town has lit the
        // fireworks, or they would start again on the next visit.
        Assert.True(Player.PlayBanquetSfx);
        game.Await(HallEntry);
        Back(HallEntry);
        var sky = AwaitTown().HintParentPanel.Node;
        Keep("court-fireworks");
        Assert.True(Assert.Single(sky.Children).Active);
        Assert.False(Player.PlayBanquetSfx, "The fireworks were not lit.");
    }

    [Fact]
    public void What_a_rank_opens_is_announced_after_its_effect()
    {
        Arrange(static ruler =>
        {
            ruler.Record.Rank = 1;
            ruler.Record.Title = 1;
        });
        // The game is started and entered after the record was changed, so that the session begins
        // with rank 1.
        game.Start(SampleNames.Ruler);
        game.Enter();
        game.UntilMainScreen();
        var page = OpenRanks();
        Tap(page.AdvanceTitleButton);
        game.See(Util._T("LOC_RANK_PROMOTED"));
        // Checks the order: while the announcement of the promotion is seen, the page about the
        // newly opened function must not cover it yet.
        Assert.False(IsUp(PAGE_FUNC_OPEN));
        game.Await(PAGE_FUNC_OPEN);
        Assert.Equal(Util.sGetRankName(2), page.CurrentRankLabel.Text);
    }

    [Fact]
    public void A_rank_that_the_current_stage_forbids_leads_to_the_objectives_and_the_top_rank_has_no_button()
    {
        Arrange(static ruler =>
        {
            ruler.Record.Force = Enemy;
            ruler.Record.Rank = 4;
        });
        var page = OpenRanks();
        Tap(page.AdvanceTitleButton);
        // The ruler has merit enough to try, but the stage of the world limits him to rank 4.
        // Agreeing to the message leads to the objectives, and the rank stays as it was.
        Agree(Util.Fill("LOC_UI_HOTFIX_CITYCITYHALLTITLERANKPANEL_MAX_LEVEL", Util._T("LOC_WORLD_TREND_1")), "LOC_GAME_TIPS_1");
        game.Await(PAGE_WORLD_OBJECTIVES_SELECT);
        Assert.Equal(4, Player.RankId);
        Back(PAGE_WORLD_OBJECTIVES_SELECT);

        Arrange(static ruler =>
        {
            ruler.Record.Rank = 9;
            ruler.Record.Title = 17;
        });
        // The rank page isn't opened again, so it has to follow the changed record by itself.
        // Merit above the need is shown in full, as in 38400/35000.
        Assert.Equal((false, "38400/35000"), (page.AdvanceTitleButton.Node.Active, page.CurrentContributionLabel.Text));
    }

    [Fact]
    public void Salaries_are_collected_one_by_one_and_a_failure_leaves_the_page_usable()
    {
        // After this day two salaries are waiting, which the loop below collects one at a time.
        Pass(TimeSpan.FromDays(1));
        var page = OpenRanks();
        Keep("court-rank");
        Assert.Equal((true, false), (page.CurrentTitleIcon.ServeObj.Active, page.CurrentTitleIcon.ApplyObj.Active));
        Assert.True(PlayedGame.Sees(Util.Fill("LOC_LIST", $"{Util._T("LOC_EFFECT_NAME_2")} +7%", $"{Util._T("LOC_EFFECT_NAME_11")} +14%")));
        game.World.Interference.Refuse(MessageId.ReqGetMailAward, ErrorCode.DataError);
        Tap(page.Salary.TitleAwardButton);
        ReadBox(Const.GetErrorCodeLoc((int)ErrorCode.DataError));
        game.World.Interference.Refuse(MessageId.ReqGetMailAward, ErrorCode.NoError);

        var coins = Player.NormalMoney;
        for (var day = 1; day <= 2; day++)
        {
            Tap(page.Salary.TitleAwardButton);
            TakeAward();
            // The expected sum grows by one salary per round: coins + Salary after the first,
            // coins + 2 * Salary after the second. Prize must be closed again, or it would lie
            // over the button.
            Assert.Equal((coins + day * Salary, false), (Player.NormalMoney, IsUp(Prize)));
        }

        Assert.Equal((false, true), (page.Salary.TitleAwardButton.Node.Active, page.Salary.TitleAwardHasRev.Active));
    }

    [Fact]
    public void A_salary_is_not_offered_again_when_the_page_was_left_before_the_answer()
    {
        Pass(TimeSpan.FromDays(1));
        var page = OpenRanks();
        var coins = Player.NormalMoney;
        // Escape follows the tap directly, so the page closes before the answer to the request is
        // handled.
        PlayedGame.Tap(page.Salary.TitleAwardButton.Node);
        PlayedGame.Escape();
        game.AwaitGone(Ranks);
        game.Settle();
        Assert.Equal(coins + Salary, Player.NormalMoney);
        // One of the two salaries was paid although the page was gone. Exactly one mail must
        // remain uncollected, because a paid one that still counted as open would be offered
        // again.
        Assert.Single(Player.Mails, static mail => mail is { MailType: NetMsg.MailType.TitleMail, IsGetAward: false });
    }

    [Fact]
    public void Each_privilege_is_explained_and_the_last_has_a_note()
    {
        var page = OpenRanks();
        // Hidden rows are dropped first, so the indexes 0 and 2 below count the privileges that
        // the player can see.
        var rows = page.CurrentBonusRoot.Node.Children.Where(static row => row.Active).ToList();
        var popup = page.BonusObject;
        Tap(rows[0]);
        Assert.Equal((Util._T("LOC_RANK_BONUS_DESC_7_1"), false), (popup.BonusDesc1.Text, popup.TitleBonusButton.Node.Active));
        Tap(popup.CloseButton);
        Tap(rows[2]);
        Tap(popup.TitleBonusButton);
        Keep("court-privilege");
        Assert.True(PlayedGame.Sees(Util._T("LOC_RANK_PROPERTY_7")));
        PlayedGame.Escape();
        Assert.Equal((false, true), (popup.Node.Active, IsUp(Ranks)));
    }
}
