/*
 * Plays the adventures that visitors in the camp offer, from the first tap on a figure to the
 * reward. `Visitor` finds the figure of a kind, `HearOut` taps it and waits for its dialogue, and
 * `Listen` taps through the talk until the expected page opens. The tests then finish the
 * adventure there, leave it, or let the server end it first. An adventure outlives its talk: it
 * stays in the player's data, where the list and the counter can still reach it.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Ui;
using Hufu.LocalServer.Quests;
using Hufu.Pages.Adventures;
using Hufu.Pages.Battle;
using Hufu.Pages.Common;
using Hufu.Tables;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Play.Tests.Camp;

/// <summary>Tests the visitors in the camp who offer adventures.</summary>
public sealed class VisitorTests : CampJourney
{
    [Fact]
    public void Visitors_of_the_camp_talk_and_then_bring_a_gift_soldiers_a_question_or_a_fight()
    {
        Keep("visitors");
        var coins = Player.NormalMoney;
        var reserve = Player.Soldiers[0];
        HearOut(NewAdvEventSubType.LAONONG_GIFTS, PAGE_BAG_USE_ITEM);
        game.TakeAward();
        Assert.True(Player.NormalMoney > coins);
        HearOut(NewAdvEventSubType.RETREAT_DEFECTION, PAGE_BAG_USE_ITEM);
        game.TakeAward();
        Assert.True(Player.Soldiers[0] > reserve);

        // Read again, since the first gift has already raised the coins.
        coins = Player.NormalMoney;
        HearOut(NewAdvEventSubType.KNOWLEDGE_QA, PAGE_QUESTION_ANSWER_PANEL);
        Tap(PlayedGame.Find<QuestionAnswerUI>(PAGE_QUESTION_ANSWER_PANEL).Answers[0]);
        game.TakeAward();
        Assert.True(Player.NormalMoney > coins);

        HearOut(NewAdvEventSubType.LAND_CHALLENGE, PAGE_BATTLE_INFO);
        Assert.NotNull(game.Await<BattleInfoUI>(PAGE_BATTLE_INFO));
        // Leaves the fight unfought. The figure is gone from the camp all the same, although the
        // adventure isn't over.
        Back();
        Assert.DoesNotContain(Page.Adventures.AdvEvtBtn, figure => figure.Node.Active);

        // Leave the camp and come back. Only the challenger is there again, because the player hasn't beaten them yet.
        Go(static places => places.NewWorldBtn);
        Go(static places => places.NewCampBtn);
        Assert.Single(Page.Adventures.AdvEvtBtn, figure => figure.Node.Active);

        coins = Player.NormalMoney;
        HearOut(NewAdvEventSubType.LAND_CHALLENGE, PAGE_BATTLE_INFO);
        Tap(game.Await<BattleInfoUI>(PAGE_BATTLE_INFO).StartButton);
        Tap(game.Await<PvpFormationSettingUI>(PAGE_PVP_FORMATION_SETTING).SkipBtn);
        // The visitor speaks once more after the fight, so the dialogue is already coming and no
        // figure has to be tapped.
        Listen(PAGE_BAG_USE_ITEM);
        game.TakeAward();
        Assert.True(Player.NormalMoney > coins);
        Assert.DoesNotContain(Player.AdvDataNew.getEvents(), adventure => adventure.BaseData.SubType == NewAdvEventSubType.LAND_CHALLENGE);
    }

    [Fact]
    public void The_buttons_count_inquiries_and_events()
    {
        var buttons = Page.Adventures;
        // With all five inquiries available, there is nothing to wait for, so the timer is hidden.
        Assert.Equal(("(5/5)", $"{Player.AdvDataNew.getEvents().Count}"), (buttons.AdvNumberLabel.Text, buttons.LabelNum.Text));
        Assert.False(buttons.AdvEvtRedPaint.Active || buttons.AdvNumTime.Node.Active);

        var waiting = int.Parse(buttons.LabelNum.Text);
        // Tapping the visitor is enough to add the event: a label of 3 becomes 4 and the red mark
        // appears, before the talk is heard out.
        Tap(Visitor(NewAdvEventSubType.LAONONG_GIFTS));
        Assert.Equal(($"{waiting + 1}", true), (buttons.LabelNum.Text, buttons.AdvEvtRedPaint.Active));
    }

    [Fact]
    public void A_question_that_was_put_away_is_asked_again_from_the_list_and_pays_at_once()
    {
        HearOut(NewAdvEventSubType.KNOWLEDGE_QA, PAGE_QUESTION_ANSWER_PANEL);
        Back();
        Tap(Page.Adventures.ToggleBtn);
        var list = game.Await<AdvantureEventListUI>(PAGE_ADVANTURE_EVENT_LIST_UI);
        // Inactive rows are skipped before their adventure is read. `Single` fails if the question
        // is missing or listed twice.
        var row = list.EventWrapContent.Items.Single(static item =>
            item.trans.Active && item.trans.Get<AdvantureEventTemplete>()!.Adventure.BaseData.SubType == NewAdvEventSubType.KNOWLEDGE_QA);
        // Brings the row into view first, because a tap needs the button on the screen.
        list.EventWrapContent.MoveActualIndexPos(row.actualIndex);
        game.Settle();
        Tap(row.trans.Get<AdvantureEventTemplete>()!.GoToBtn);
        var coins = Player.NormalMoney;
        Tap(game.Await<QuestionAnswerUI>(PAGE_QUESTION_ANSWER_PANEL).Answers[0]);
        Assert.False(PlayedGame.Sees(Util._T("LOC_UI_HINT_ADVENTURE")));
        game.TakeAward();
        Assert.True(Player.NormalMoney > coins);
    }

    [Fact]
    public void An_answer_that_comes_too_late_collects_no_other_adventure()
    {
        HearOut(NewAdvEventSubType.KNOWLEDGE_QA, PAGE_QUESTION_ANSWER_PANEL);
        // Filled in by the second `Arrange`, which therefore can't be a static lambda.
        var other = 0;
        Arrange(static ruler =>
        {
            var own = ruler.Get<Adventures>();
            // Ends the question on the server while its page is still open on the client, so the
            // answer below refers to an adventure that is already over.
            own.EndAndTell(own.All.Single(adventure => own.Row(adventure).SubType == NewAdvEventSubType.KNOWLEDGE_QA), Adventures.Missed, 0);
        });
        Tap(PlayedGame.Find<QuestionAnswerUI>(PAGE_QUESTION_ANSWER_PANEL).Answers[0]);
        game.AwaitGone(PAGE_QUESTION_ANSWER_PANEL);
        game.Settle();
        Arrange(ruler =>
        {
            var own = ruler.Get<Adventures>();
            // Another open adventure is now won and has its reward waiting. The client must show
            // it as over and the server must still hold it, which shows that the late answer
            // hasn't collected it.
            var won = own.All.First(static adventure => adventure.State == Adventures.Open);
            own.EndAndTell(won, Adventures.Finished, Adventures.FullScore);
            other = won.Eid;
        });
        Assert.Contains(Player.AdvDataNew.getEvents(), adventure => adventure.EventId == other && adventure.IsOver);
        Assert.Contains(other, Look(static ruler => ruler.Get<Adventures>().All.ConvertAll(static adventure => adventure.Eid)));
    }

    /// <summary>
    /// The table id stands after the first underscore of the figure's name: "a_7" gives row 7.
    /// Hidden figures are dropped before their names are parsed, and there must be exactly one
    /// match.
    /// </summary>
    private static Node Visitor(NewAdvEventSubType kind) => Page.Adventures.AdvEvtBtn.Select(figure => figure.Node)
        .Single(figure => figure.Active && NewAdvEventTable.Instance.findById(int.Parse(figure.Name.Split('_')[1]))!.SubType == kind);

    private void HearOut(NewAdvEventSubType kind, string next)
    {
        Tap(Visitor(kind));
        game.Await(PAGE_DIALOG);
        Keep($"visitor-{(int)kind}", 60);
        Listen(next);
    }

    private void Listen(string next)
    {
        game.Await(PAGE_DIALOG);
        // The page is checked before each tap, so no tap falls on it once it is open. Twelve taps
        // are the limit, so a talk that never leads to the page can't loop forever, and the last
        // `Await` decides.
        for (var taps = 0; taps < 12 && !MenuManager.Instance.isPageShowed(next); taps++)
        {
            PlayedGame.Tap(0, 0);
            game.Settle();
        }

        game.Await(next);
    }
}
