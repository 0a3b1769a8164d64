/*
 * Plays visits in the mansion: the list of heroes, the talk, the lessons and the practice duel.
 * Tests prepare quests, lessons and gold on the server side and then act through the pages, so
 * they also check that open pages follow such changes. A lesson uses up one of a limited number
 * and leaves the hero busy, which blocks further lessons and duels until the player pays to free
 * him. The helpers at the end add a quest for Liu Bei and travel to another city.
 */
using Hufu.Game.Core;
using Hufu.Game.Heroes;
using Hufu.Game.Ui;
using Hufu.LocalServer.Court;
using Hufu.LocalServer.Heroes;
using Hufu.LocalServer.Shop;
using Hufu.Pages.Court;
using Hufu.Play.Tests.Duel;
using Hufu.Protocol;
using Hufu.Tables;
using NetMsg;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Play.Tests.Court;

/// <summary>Tests a mansion's list of heroes, and visits to them.</summary>
public sealed class MansionTests : CourtJourney
{
    private const int PangTong = 79;

    [Fact]
    public void A_locked_card_names_its_conditions_and_lessons_are_sold_when_none_is_left()
    {
        // Dismisses the ruler's own heroes of this class, so that the card is checked as that of a
        // hero he doesn't have. The list is copied because dismissing can change what is being
        // walked through.
        Arrange(static ruler =>
        {
            foreach (var hero in Recruiting.OfClass(ruler, PangTong).ToList())
                Recruiting.Dismiss(ruler, hero);
        });
        // The quest is what marks Liu Bei's card below, and no other card may carry the mark.
        Assign(NetMsg.QuestType.VisitQuest);
        var page = OpenMansion();
        Keep("court-mansion");
        Assert.Equal((6, "10/10", false), (page.Heroes.Count(), page.LearnTimesLabel.Text, page.AddBtn.Node.Active));
        Assert.Equal([LiuBei], page.Heroes.Where(static card => card.QuadEffect.Active).Select(static card => card.Host.Class));
        Assert.DoesNotContain(page.Heroes, static card => card.HeroState.Text == Util._T("LOC_UI_WORLD_NAME_NONE_FORCE"));
        var locked = page.Heroes.Single(static card => card.Host.Class == PangTong);
        Assert.Contains(Util.CityName(8), locked.Condition3.Label.Text);
        // The second condition is met and the third, which names city 8, is not. That is the one
        // the refusal must give as its reason.
        Assert.Equal(("HeroInfo_OkIcon", "HeroInfo_NoIcon"), (locked.Condition2.Sprite.SpriteName, locked.Condition3.Sprite.SpriteName));
        Tap(locked);
        PlayedGame.Step(30);
        Assert.False(IsUp(Visit));
        var missing = Util.Fill("LOC_UI_FEAST_HERO_CONDTION_FORCE", Util.CityName(8));
        var refusal = Util.Fill("LOC_HERO_VISIT_REFUSED", Util.sGetHeroNameByClass(PangTong), missing);
        Assert.True(PlayedGame.Sees(refusal), "He doesn't say why.");
        Assert.Contains(refusal, HeroVisit.Question(PangTong, WorldCityCityTable.Instance.findById(8)!));

        // Uses up the lessons while the list stays open beneath the visit. After one is bought,
        // the same page must read 1/10.
        Arrange(static ruler => ruler.SetAttribute(USER_ATTR.CLI_FOREVER_LEARN_TIMES, 0));
        Refused(VisitHero(LiuBei).LearnButton.Node, "LOC_ERROR_CODE_LearnTimesNotEnough");
        Back(Visit);
        game.Await(Guests);
        Tap(page.AddBtn);
        Tap(game.Await<Pages.Items.BuyUserAttrUI>(PAGE_BUY_USER_ATTR).BuyButton);
        game.AwaitGone(PAGE_BUY_USER_ATTR);
        Assert.Equal("1/10", page.LearnTimesLabel.Text);

        Tap(page.ButtonBack);
        AwaitTown();
        Assert.False(IsUp(PAGE_CITY_MANSION));
        EnterCityOfFew();
    }

    [Theory]
    [InlineData(NetMsg.QuestType.VisitQuest, true)]
    [InlineData(NetMsg.QuestType.Befriend, false)]
    public void A_talk_does_a_visit_quest_but_no_other_and_awards_wait_for_its_end(NetMsg.QuestType kind, bool isDone)
    {
        var page = VisitHero(LiuBei);
        // Without a quest there is nothing to talk about. The quest is added after leaving, so the
        // second visit has to bring the button up; the page object from the first visit is still
        // used to read it.
        Assert.False(page.ConversationButton.Node.Active);
        Back(Visit);
        var quest = Assign(kind);
        VisitHero(LiuBei);
        Keep("court-visit");
        Tap(page.ConversationButton);
        game.Await(PAGE_DIALOG);
        // The award arrives in the middle of the talk. Neither it nor the visit may show until the
        // talk has been heard to its end.
        Arrange(static ruler => Treasury.Give(ruler, Treasury.Reckon(ruler, 401)));
        Assert.False(IsUp(Prize) || IsUp(Visit));
        Listen();
        TakeAward();
        AwaitVisit();
        // A visit quest is finished by the talk, so it is no longer in progress and the button
        // goes. The other kind stays in progress and keeps its button.
        Assert.Equal((!isDone, !isDone), (Player.Quest.Single(held => held.UID == quest).IsInProgress, page.ConversationButton.Node.Active));
    }

    [Fact]
    public void The_drawer_tells_the_awards_and_a_busy_hero_is_freed_for_a_rising_price()
    {
        Befriend(LiuBei, 1, 20);
        var page = VisitHero(LiuBei);
        Tap(page.Drawer.ToggleBtn);
        // The drawer slides in, so its contents are read only after it has come far enough. At
        // friendship level 1 it shows the award with index 1, the one for the next level.
        game.Until(() => page.Drawer.LevelUpAward.Node.Position.X > -700);
        Assert.Equal([Promised.Coins(HeroHeroClassTable.Instance.findById(LiuBei)!.FriendshipAwards[1]), 1], page.Drawer.LevelUpAward.Node.AllBelow<PropItemBox>().Where(static box => box.IsRunning).Select(static box => box.AllNumber));
        // Escape closes the drawer first and must leave the visit open.
        PlayedGame.Escape();
        Assert.Equal((false, true), (page.Drawer.IsOut, page.IsShowed));

        var prices = QuestQuestCommonInfoTable.Instance.row(0);
        // The second release costs more than the first by CostGrownup. Each round makes the hero
        // busy again, pays, and checks that exactly the price is gone.
        foreach (var price in (int[])[prices.LearnCDCostStart, prices.LearnCDCostStart + prices.CostGrownup])
        {
            Arrange(static ruler => ruler.Get<Lessons>().Spend(LiuBei));
            Keep("court-busy");
            Refused(page.LearnButton.Node, "LOC_UI_CITY_MANSION_HERO_CD_TIP");
            var gold = Gold;
            Tap(page.Busy.ClearCDBtn);
            Agree(Util.Fill("LOC_UI_MASION_ACTION_MASSAGE_CLEAR_CD_CONFIRM", price, Wording.Within(Util._T("LOC_UI_COMMON_SPECIAL_MONEY"))));
            Assert.Equal((gold - price, false, false), (Gold, page.Busy.Node.Active, page.LearnButton.Icon.Gray));
        }

        var purse = (uint)Gold;
        // The third release would cost the start price plus twice the growth. Leaving the ruler
        // one gold short of it, by paying out purse - rest, must lead to the recharge page with
        // the gold untouched and the hero still busy.
        var rest = (uint)(prices.LearnCDCostStart + 2 * prices.CostGrownup - 1);
        Arrange(ruler =>
        {
            ruler.Get<Lessons>().Spend(LiuBei);
            ruler.Pay(CurrencyType.GOLD, purse - rest);
        });
        Tap(page.Busy.ClearCDBtn);
        Agree(Util._T("LOC_UI_POINT_GOAL_NOENCOUGH"));
        game.Await(PAGE_SHOP_GOLD_RECHANGE);
        Assert.Equal(((int)rest, true), (Gold, page.Host.BusySeconds > 0));
    }

    [Fact]
    public void A_practice_duel_takes_a_lesson_and_ends_in_the_mansion_with_a_busy_hero()
    {
        var page = VisitHero(LiuBei);
        Tap(page.VSButton);
        Tap(game.Await<Pages.Duel.VSChooseHeroUI>(PlayedDuel.Chooser).Prizes.RandomAwardItem);
        game.Await(PAGE_RANDOM_AWARD_UI);
        Back(PAGE_RANDOM_AWARD_UI);
        Keep("duel-practice");
        game.FightDuel();
        TakeAward();
        Keep("court-after-duel");
        // The duel costs one lesson of ten and returns to the same visit, where the busy hero
        // refuses another duel.
        Assert.Equal((9, true, true), (Host.LessonsLeft, IsUp(Visit), page.Busy.Node.Active));
        Refused(page.VSButton.Node, "LOC_UI_CITY_MANSION_HERO_CD_TIP");
        Back(Visit);
        Tap(game.Await<CityMansionHeroesUI>(Guests).ButtonBack);
        LeaveByTheGate();
    }

    /// <summary>
    /// Goes to a city where only one hero lives. Checks that this hero's card is centered, although the page showed several cards before.
    /// </summary>
    private void EnterCityOfFew()
    {
        // The list was open in the capital before, so positions left from its several cards would
        // show here as a card away from 0.
        LeaveByTheGate();
        EnterCity(29);
        Assert.Equal(0, Assert.Single(OpenMansion().Heroes).Node.Position.X, tolerance: 2);
    }

    /// <summary>
    /// Adds an accepted quest for Liu Bei in the camp city's mansion straight to the server's log
    /// and returns its id, by which a test finds it among the player's quests. Only the two kinds
    /// used here fit: anything but VisitQuest gets the data of a Befriend quest.
    /// </summary>
    private long Assign(NetMsg.QuestType kind)
    {
        ulong uid = 0;
        Arrange(ruler =>
        {
            var city = ruler.Record.CampCityId;
            var place = (uint)CityBuildingType.MANSION;
            var data = kind == NetMsg.QuestType.VisitQuest
                ? new QuestData { Visit = new() { HeroClass = LiuBei, City = city, Place = place, Award = new() }, Dialog = 1 }
                : new QuestData { Befriend = new() { HeroClass = LiuBei, City = city, Place = place, Award = new() } };
            uid = ruler.Realm.NextId();
            ruler.Get<LocalServer.Quests.QuestLog>().Quests.Add(new QuestInfoAck { Uid = uid, Type = kind, Data = data, State = QuestState.AcceptQuest });
        });
        return (long)uid;
    }
}
