/*
 * Follows adventures from the inquiry to their start and, for several kinds, on to the award.
 * SetOut takes the long way: it inquires, listens to the news, checks the briefing and leaves from
 * there, after which the test plays what waits at the goal, such as a battle, a duel, a question
 * or a find. Other tests answer the news directly with Choose. The checks read the pages, the
 * adventure that Held returns and in places the server itself.
 */
using Hufu.Game.Core;
using Hufu.Game.State;
using Hufu.Game.World;
using Hufu.LocalServer.Account;
using Hufu.LocalServer.Shop;
using Hufu.LocalServer.Teams;
using Hufu.Pages.Adventures;
using Hufu.Pages.Common;
using Hufu.Pages.Teams;
using Hufu.Play.Tests.Duel;
using Hufu.Tables;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Play.Tests.Adventuring;

/// <summary>Tests how the player finds and starts adventures.</summary>
public sealed class InquiryTests : AdventureJourney
{
    private const int Duel = 7, Trader = 11, Army = 12, OldScore = 24, Robbers = 25, Iron = 26, Question = 28, Talent = 34, HandIn = 37;
    private const int FarCity = 6;

    [Fact]
    public void Inquiries_run_out_and_come_back_and_the_camp_counts_along()
    {
        var page = OpenKeeper();
        Assert.Equal(("(5/5)", false, false), (page.InquireNum.Text, page.InquireTime.Node.Active, page.RedPaint.Active));
        Tap(page.ToggleBtn);
        Assert.False(IsUp(List));

        Inquire(Talent);
        Listen(Later);
        Keep("adventure-choice");
        Choose(Later);
        Inquire(Robbers);
        Choose(Later);
        // Putting an adventure off keeps it for the player, so it must no longer be marked as
        // temporary.
        Assert.False(Held(Robbers)!.Temp);
        foreach (var id in (int[])[Question, HandIn, Army])
        {
            Inquire(id);
            Listen();
            game.Await(PAGE_ADV_INPUIRING_UI);
            Back(PAGE_ADV_INPUIRING_UI);
        }

        Keep("adventure-keeper");
        // Talent, Robbers and the three adventures of the loop have used up the five inquiries,
        // and all five are still kept in the list.
        Assert.Equal(("(0/5)", true, true, true), (page.InquireNum.Text, page.InquireBtn.Disabled, page.InquireTime.Node.Active, page.RedPaint.Active));
        Assert.Equal(Util.Fill("LOC_UI_ADV_EVENT_LIST_NUMBER_LABEL", 5), page.LabelNum.Text);
        Back(Keeper);
        Keep("adventure-camp");
        Assert.Equal(("(0/5)", "5", true, true), (Camp.AdvNumberLabel.Text, Camp.LabelNum.Text, Camp.AdvNumTime.Node.Active, Camp.AdvEvtRedPaint.Active));

        OpenKeeper();
        Wait(TimeSpan.FromHours(1));
        Assert.Equal(("(1/5)", false, "(1/5)"), (page.InquireNum.Text, page.InquireBtn.Disabled, Camp.AdvNumberLabel.Text));
        var gold = Gold;
        Inquire(Trader);
        Listen();
        TakeAward();
        // The trader pays right after the talk. The expected sum is taken from the part of AwardID
        // behind the last semicolon, turned into gold by Promised.Gold.
        Assert.Equal(("(0/5)", gold + Promised.Gold(int.Parse(NewAdvEventTable.Instance.findById(Trader)!.AwardID[0].Split(';')[^1]))), (page.InquireNum.Text, Gold));

        // Five hours bring the count from 0 to 5, and the gained level adds one more. The count
        // may thus pass its limit and read 6/5.
        Wait(TimeSpan.FromHours(5));
        Arrange(static ruler => ruler.Report(new LevelGained(1)));
        PlayedGame.Step(31);
        Back(Keeper);
        Assert.Equal(("(6/5)", "(6/5)"), (Camp.AdvNumberLabel.Text, OpenKeeper().InquireNum.Text));
    }

    [Fact]
    public void Whoever_has_no_troop_at_home_hears_so_before_he_sets_out_for_a_load()
    {
        Inquire(Iron);
        Listen();
        var page = game.Await<AdvantureInquiringUI>(PAGE_ADV_INPUIRING_UI);
        Assert.False(page.TroopsAway.Node.Active);
        // The page is already open when all teams leave, so its warning has to appear without the
        // page being opened again.
        Arrange(static ruler =>
        {
            for (var team = 0; team < LocalServer.Account.Player.TeamCount; team++)
                ruler.Get<LocalServer.World.Marches>().Send(team, Shareproto.RunTargetType.RunToBorder, FarCity);
        });
        game.Until(() => page.TroopsAway.Node.Active);
        Keep("adventure-troops-away");
    }

    /// <summary>
    /// The game names each road after a nearby city. The server and the client choose this city separately, and must choose the same one.
    /// </summary>
    [Fact]
    public void Client_and_server_name_each_road_after_the_same_city() => Assert.All(
        WorldPathPathTable.Instance.filter(static road => road is { InUse: true, CanHaveMonster: true }),
        road => Assert.Equal(Util.sGetNearestCityAroundPath(road.ID), Look(ruler => (int)ruler.Realm.Land.CityBefore((uint)road.ID, ruler.Record.CampCityId))));

    [Theory]
    [InlineData(Robbers)]
    [InlineData(OldScore)]
    public void Robbers_of_the_keeper_or_the_hero_are_hunted_at_once_and_pay_in_the_list(int id)
    {
        Inquire(id);
        Assert.Equal(Util.sGetNearestCityAroundPath((int)Held(id)!.EnemyPath), Held(id)!.CityId);
        // Robbers come from the keeper's news, OldScore from a hero. Heroes have a count of their
        // own, which falls to 2/3 while the keeper's inquiries stay at 5/5.
        if (id == Robbers)
        {
            Choose("LOC_UI_FONT_SANS_ADVANTURE_GOTO_WIPEOUT");
        }
        else
        {
            var request = game.Await<AdvHeroUI>(PAGE_ADV_HERO_UI);
            Keep("adventure-hero");
            Assert.Equal(("(2/3)", "(5/5)"), (OpenKeeper().HeroEvtNum.Text, OpenKeeper().InquireNum.Text));
            Tap(request.GoTobtn);
        }

        WinBySkipping();
        game.See(Util._T("LOC_UI_HINT_ADVENTURE"));
        Keep("adventure-won");
        // The victory must have reached the adventure, and the player must be in a city again,
        // before the steps below can enter the camp.
        game.Until(() => Held(id)!.IsOver && Player.CurrentCityId > 0);
        game.Await(Popup);
        Back(Popup);
        EnterCamp();
        Tap(Camp.ToggleBtn);
        game.Await(List);
        Tap(RowOf(id).GoToBtn);
        Collect(id);
        Assert.False(IsUp(List));
    }

    [Theory]
    [InlineData(Duel)]
    [InlineData(Question)]
    [InlineData(Army)]
    public void News_briefing_and_talk_of_an_adventure_have_different_texts(int id)
    {
        Inquire(id);
        // HearOut reads the talk without closing it, so Listen can still go through it to the
        // briefing.
        var news = HearOut();
        Listen();
        var briefing = game.Await<AdvantureInquiringUI>(PAGE_ADV_INPUIRING_UI);
        var task = briefing.EvtDesc.Text;
        Tap(briefing.GoTobtn);
        Assert.Distinct([news, task, HearOut()]);
    }

    [Fact]
    public void The_briefing_leads_to_an_army_on_the_road()
    {
        SetOut(Army);
        Listen();
        WinBySkipping();
        Collect(Army);
    }

    [Fact]
    public void The_briefing_leads_to_a_duel()
    {
        SetOut(Duel);
        Listen();
        game.FightDuel(attacks: true);
        Collect(Duel);
    }

    [Fact]
    public void The_briefing_leads_to_a_question_that_may_be_tried_again()
    {
        SetOut(Question);
        // The first pass answers wrongly and rides back to the figure on the map for another try;
        // the second pass answers rightly and leaves the loop with the award due.
        foreach (var isRight in (bool[])[false, true])
        {
            Listen();
            game.Await(PAGE_QUESTION_ANSWER_PANEL);
            var right = NewAdvQuestionsTable.Instance.find(static row => row.ID == Held(Question)!.QuestionId)!.Answer;
            // Turns the right answer into a wrong one that still lies within 1 to 3: 1 gives 2, 2
            // gives 3, and 3 gives 1.
            Answer(isRight ? right : right % 3 + 1);
            if (isRight)
                continue;
            Listen();
            RideTo(Figure(WorldMonster.MonsterType.ADVANTURE_EVENT_CONTINUEOUS_BATTLE, Question)!);
        }

        Collect(Question);
    }

    [Fact]
    public void An_adventure_that_wants_an_item_takes_it_and_pays()
    {
        var item = NewAdvEventTable.Instance.findById(HandIn)!.HindInItem[0];
        Arrange(ruler => Bag.Put(ruler, (uint)item, 2));
        // Counted after two were put into the bag, so the check below sees that exactly one is
        // taken and that one is left. The adventure itself must be gone, hence the null.
        var held = Player.GetPropByid(item)!.Number;
        SetOut(HandIn);
        Choose("LOC_UI_ADV_DIALOG_HANDIN_ITEM_LABEL");
        TakeAward();
        Assert.Equal((held - 1, null), (Player.GetPropByid(item)!.Number, Held(HandIn)));
    }

    [Fact]
    public void The_briefing_leads_to_a_find_that_is_done_when_a_troop_has_gathered_there()
    {
        SetOut(Iron);
        var card = game.Await<PlayerResourceUI>(PAGE_PLAYER_RESOURCE);
        Assert.Equal((Shareproto.ResourceType)ResourceType.RESOURCE_IRON, Player.Resources[Held(Iron)!.ResourceId].Info.Type);
        Tap(card.ExploitButton);
        Send(0);
        LetArrive(0);
        // Arriving isn't enough: the adventure stays DOING while the troop is there, and becomes
        // FINISHED when the troop is sent home.
        Assert.Equal(NewAdvEventState.DOING, Held(Iron)!.Status);
        Arrange(static ruler => new Troop(ruler, 0).SendHome());
        Assert.Equal(NewAdvEventState.FINISHED, Held(Iron)!.Status);
    }

    /// <summary>Waits until the dialog shows its whole text, and returns the text.</summary>
    private string HearOut()
    {
        var talk = game.Await<DialogUI>(PAGE_DIALOG);
        // Tip appears once the text is written out; reading earlier could return a part of it.
        game.Until(() => talk.Tip.Active);
        Keep("adventure-talk");
        return talk.DialogContent.Text;
    }

    private void SetOut(int id)
    {
        Inquire(id);
        Listen();
        var briefing = game.Await<AdvantureInquiringUI>(PAGE_ADV_INPUIRING_UI);
        Keep($"adventure-briefing-{id}");
        // Two hours are allowed for the adventure, so shortly after its start 1 hour and 59
        // minutes remain.
        Assert.Contains("01:59:", briefing.LastTime.Text);
        Tap(briefing.GoTobtn);
        Assert.False(IsUp(Keeper));
    }
}
