/*
 * Draws heroes from the pools of the feast and checks what each draw costs, shows and brings.
 * Tokens, gold and counters are set on the local server, then Open reaches the page and a tap on a
 * hall starts the draw. From there AwaitResult catches the result page while it is still animated,
 * and Skip or SkipHastily cuts the animation short and ends in AwaitButtons, after which the
 * result can be compared with the client's player data. Further tests cover the guests shown by
 * the halls, the pages of pools and heroes, draw tickets and the queue of newcomers.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Heroes;
using Hufu.Game.Tutorial;
using Hufu.Game.Ui;
using Hufu.Pages.Heroes;
using Hufu.Pages.Main;
using Hufu.Pages.Recruiting;
using Hufu.Pages.Skills;
using Hufu.Tables;
using static Hufu.Game.Core.Const.Menu;
using static Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.Play.Tests;

public sealed class DrawTests(PlayedRuler game) : RecruitingTest(game)
{
    private const string Page = PAGE_TAVERN_FEAST_UI;
    private const int Token = 1;
    private const int Ticket = 5070;

    /// <summary>Id of the hero pool that is open to players of all countries.</summary>
    private const int Realm = 1;

    private static uint Stones => Player.PlayerAttributeData.GetUserAttrValue(100024);

    [Fact]
    public void A_draw_is_free_then_takes_a_token_then_gold()
    {
        var pool = FeastPoolTable.Instance.findByTypeAFId(FeastFreeConditionType.FORCE, Player.ForceId)!;
        // The gold is enough for one paid draw and one short of a second. At a price of 200 the
        // player would start with 399 and have 199 left.
        var rest = pool.OnePrice - 1;
        var gold = pool.OnePrice + rest;
        Hold(Token, 1);
        HoldGold((uint)gold);
        var heard = new List<string>();
        // Only events of the feast page are collected, in the order in which they are raised.
        TutorialSystem.Instance.OnEvent += (page, name, _) => heard.AddRange(page == Page ? [name] : []);
        var hall = Open().Halls.ElementAt(1);
        PlayedGame.Keep("feast");
        var heroes = Player.Heroes.Count;
        PlayedGame.Tap(hall.OneButton.Node);
        var result = AwaitResult();
        // Waits into the animation of the summoning so that the picture shows it; the draw isn't
        // skipped here.
        Watch(3.8);
        PlayedGame.Keep("draw-summon");
        AwaitButtons(result);
        // The free draw left both token and gold untouched. The price now reads 1, as the token
        // pays for the next draw.
        Assert.Equal((1, gold, "1", $"+{Bonus(pool)}"), (Held(Token), Gold, result.OnePrice.Amount.Text, result.AwardNum.Text));
        Assert.Same(Player.Heroes[^1], result.Feast1Card.Face.HeroData);
        PlayedGame.Keep("draw-one");
        // The continue event is already expected here, before the continue button is tapped below.
        // The order of the three counts too.
        Assert.Equal(
            [EVENT_CITY_FEAST_SHOW_END, EVENT_CITY_FEAST_FORCE_HERO_CLICK_RECRUIT_BTN, EVENT_CITY_FEAST_CLICK_CONTINUE_BTN],
            heard.Where(static name => name.StartsWith("on_", StringComparison.Ordinal)));

        PlayedGame.Tap(result.OpenButtonContinueOne);
        Skip();
        // The token is gone and the gold still whole, so the button now names the price in gold.
        Assert.Equal((0, gold, $"{pool.OnePrice}"), (Held(Token), Gold, result.OnePrice.Amount.Text));
        PlayedGame.Tap(result.OpenButtonContinueOne);
        Skip();
        // Three heroes have joined: one free, one for the token and one for gold.
        Assert.Equal((heroes + 3, rest), (Player.Heroes.Count, Gold));
        // One gold is missing now, so the tap must bring the hint that there isn't enough.
        Tap(result.OpenButtonContinueOne);
        Assert.True(PlayedGame.Sees(Util._T("LOC_UI_POINT_GOAL_NOENCOUGH")));
        Close(Question);
        Assert.False(hall.IsFree || hall.FreePoint.Active);
    }

    [Fact]
    public void A_tap_that_comes_too_late_to_skip_buys_nothing()
    {
        var price = FeastPoolTable.Instance.findById(Realm)!.OnePrice;
        // Without an entry for this pool the first draw is free, so any loss of token or gold must
        // come from a late tap.
        Arrange(static player => player.Get<Hufu.LocalServer.Heroes.FreeDraws>().ByPool.Remove(Realm));
        Hold(Token, 1);
        HoldGold((uint)price);
        PlayedGame.Tap(Open().Halls.First().OneButton.Node);
        var result = SkipHastily();
        Assert.Equal((price, 1), (Gold, Held(Token)));
        PlayedGame.Tap(result.OpenButtonContinueOne);
        SkipHastily();
        // The second draw rightly takes the token. The untouched gold shows that the late taps
        // bought no third one.
        Assert.Equal((price, 0), (Gold, Held(Token)));
    }

    [Fact]
    public void A_special_draw_says_whose_soul_it_brings()
    {
        Hold(Token, 1);
        HoldGold(200);
        var hall = Open().Halls.Last();
        PlayedGame.Tap(hall.OneButton.Node);
        var result = Skip();
        PlayedGame.Keep("draw-soul");
        // The pool must promise exactly one extra award, whose id is that of a hero class and
        // gives the expected name.
        var soul = Assert.Single(Util.GetCommonAwardData(hall.Pool.ExtAward)!);
        var name = Util._T(HeroHeroClassTable.Instance.findById(soul.Id)!.Name1);
        Assert.Equal((Util.Fill("LOC_FEAST_SOUL", name), true), (result.AwardName.Text, result.AwardWords.Text.Contains(name)));
    }

    [Fact]
    public void A_hero_is_presented_although_the_player_has_left_the_feast()
    {
        Hold(Token, 1);
        var hall = Open().Halls.First();
        PlayedGame.Tap(hall.OneButton.Node);
        // The player leaves right after the tap, before the result page is awaited. The hero must
        // then come on the arrival page and the result page must stay away.
        PlayedGame.Escape();
        Game.AwaitGone(Page);
        Assert.Equal(Player.Heroes[^1].BaseHeroData.ID, Welcome());
        Assert.False(MenuManager.Instance.isPageShowed(DrawResult.Page));
    }

    [Fact]
    public void Ten_cards_are_turned_and_bring_their_bonus()
    {
        var pool = FeastPoolTable.Instance.findById(Realm)!;
        // Nine tokens are one too few for ten cards, so the whole price is paid in gold and all
        // nine remain.
        Hold(Token, 9);
        // This pays for exactly two draws of ten, which leaves nothing at the end.
        HoldGold((uint)(2 * pool.TenPrice));
        Arrange(static player => player.SetAttribute(100024, 7));
        // Puts the counter of unlucky draws five short of the pool's limit, so that the limit is
        // reached within these ten and a gold card must appear. A limit of 50 would give 45.
        Arrange(player => player.Get<Hufu.LocalServer.Heroes.FreeDraws>().Unlucky[Realm] = uint.Parse(pool.MustFive[0]) - 5);
        // The classes are noted before the draw, since afterwards the list of heroes includes the
        // new ones.
        var served = Player.Heroes.Select(static hero => hero.BaseHeroData.Class).ToHashSet();
        Tap(Open().Halls.First().TenButton);
        var result = Game.Await<FeastResult>(DrawResult.Page);
        // Half of the cards are turned at this point, so the picture shows the turning itself.
        Game.Until(() => result.Feast10Cards.Count(static card => card.IsShown) >= 5);
        PlayedGame.Keep("draw-turning");
        AwaitButtons(result);
        PlayedGame.Keep("draw-ten");
        Assert.Equal(Player.Heroes.TakeLast(10), result.Feast10Cards.Select(static card => card.Face.HeroData));
        Assert.Contains(result.Feast10Cards, static card => card.IsGoldCard);
        // Add returns false for a class that is already in the set. Because the cards are visited
        // in order, this also expects the mark on the second of two equal heroes within the same
        // ten.
        Assert.All(result.Feast10Cards, card => Assert.Equal(!served.Add(card.Face.HeroData.BaseHeroData.Class), card.Twin.Active));
        // Starting from 7 stones shows that the bonus is added and doesn't replace them. A bonus
        // of 3 for each draw would give 37.
        Assert.Equal((pool.TenPrice, 9, (uint)(7 + 10 * Bonus(pool)), $"+{10 * Bonus(pool)}"), (Gold, Held(Token), Stones, result.AwardNum.Text));

        PlayedGame.Tap(result.OpenButtonContinue);
        Skip();
        Assert.All(result.Feast10Cards, static card => Assert.True(card.Face.Node.ActiveInTree));
        Tap(result.BackButton);
        Assert.Equal((0, false), (Gold, MenuManager.Instance.isPageShowed(DrawResult.Page)));
    }

    /// <summary>
    /// Tests which heroes the hero pools show. Each pool shows one of its heroes, and changes to the next hero after a while. The new hero must be
    /// the one whose picture was loaded in advance. Two pools must never show the same hero at the same time.
    /// </summary>
    [Fact]
    public void Each_hero_pool_shows_the_preloaded_hero_next_and_no_two_show_the_same()
    {
        var guests = Open().Halls.Select(static hall => hall.Guests).ToList();
        for (var turn = 0; turn < 30; turn++)
        {
            // Shown and next guests are noted before the wait, because the next one is replaced as
            // soon as the change has happened.
            var before = guests.Select(static guest => (guest.Shown, guest.Next)).ToList();
            var newcomer = -1;
            // The condition also stores the index of the first hall whose guest differs from the
            // noted one; -1 means that none has changed yet.
            Game.Until(() => (newcomer = guests.FindIndex(guest => guest.Shown != before[guests.IndexOf(guest)].Shown)) >= 0);
            Assert.Equal(before[newcomer].Next, guests[newcomer].Shown);
            Assert.Distinct(guests.Select(static guest => guest.Shown));
        }
    }

    [Fact]
    public void A_pool_that_opens_beside_others_begins_with_a_guest_of_its_own()
    {
        var hall = Open().Halls.First();
        var beside = FeastPoolTable.Instance.findById(3)!;
        // The first showing, with no guest excluded, only finds out with whom this pool begins.
        // The hall then shows another pool, and the last call names that guest as taken.
        hall.Show(beside, []);
        var known = hall.Guests.Shown;
        hall.Show(FeastPoolTable.Instance.findById(Realm)!, []);
        hall.Show(beside, [known]);
        Assert.NotEqual(known, hall.Guests.Shown);
    }

    [Fact]
    public void The_page_of_a_hero_pool_lists_its_heroes_and_their_chances()
    {
        var halls = Open().Halls.ToList();
        // Only the third hall tells when it closes.
        Assert.Equal([false, false, true], halls.Select(static hall => hall.Closing.Active));
        Tap(halls[0].PoolButton);
        var pool = Game.Await<FeastPoolUI>(PAGE_FEAST_POOL);
        Watch(0.6);
        PlayedGame.Keep("pool");
        var cells = Cells<HeroListHero>(pool.HeroWrapContent);
        var first = cells[0];
        var second = cells[1].HeroData.BaseHeroData.ID;
        Assert.True(first.HeroData.BaseHeroData.Star == 5 && first.GetProbality!.Node.ActiveInTree);
        var rivals = Util.GetPoolHerosByPoolId(Realm).Count(static hero => hero.BaseHeroData.Star == 5);
        // The chance of the highest stars is shared evenly among the pool's heroes with five
        // stars. A stored chance of 300 and four such heroes would give 300 / 100 / 4 = 0.75.
        Assert.Equal(Util.GetPercentageByValue(FeastPoolTable.Instance.findById(Realm)!.Chances[^1] / 100f / rivals), first.GetProbality.Text);

        Tap(first);
        var hero = Game.Await<FeastHeroUI>(PAGE_FEAST_HERO);
        // Going left from the first hero wraps round to the last, who has three stars. The first
        // step to the right returns to the first hero, and the second reaches the one after him.
        Tap(hero.LeftButton);
        Assert.Equal(3, hero.Hero.HeroData.BaseHeroData.Star);
        Tap(hero.RightButton);
        Tap(hero.RightButton);
        Assert.Equal(second, hero.Hero.HeroData.BaseHeroData.ID);
        Watch(0.6);
        PlayedGame.Keep("feast-hero");
    }

    [Fact]
    public void A_hero_is_looked_at_from_the_atlas_and_from_an_award()
    {
        var atlas = OpenRoster<AtlasTab>(HeroListType.HERO_LIST_BOOK);
        // Picks a hero whose class the player doesn't own, as the page must work for strangers
        // too.
        Tap(Reach<HeroCard>(atlas, static card => Player.IsGetHeroByClass(card.HeroData.BaseHeroData.Class) == null));
        var stranger = Game.Await<FeastHeroUI>(PAGE_FEAST_HERO);
        Assert.True(stranger.RightButton.Active);
        Tap(stranger.StoryButton);
        PlayedGame.Keep("feast-hero-story");
        Assert.True(PlayedGame.Sees(HeroTexts.Story(stranger.Hero.HeroData)));
        PlayedGame.Escape();
        // The back key closes only the story sheet and leaves the hero's page open.
        Assert.Equal((false, true), (stranger.StorySheet.Active, stranger.IsShowed));
        var slot = stranger.Outlook.Skills[1];
        Tap(slot);
        var skill = Game.Await<SkillInfoUI>(PAGE_SKILL_INFO);
        PlayedGame.Keep("feast-hero-skill");
        Assert.Contains(skill.Node.AllBelow<Label>(), label => label.Text.Contains(slot.SkillName.Text));
        Close(PAGE_SKILL_INFO);
        Tap(stranger.FateButton);
        Assert.Same(stranger.Hero.HeroData, Game.Await<HeroFateUI>(PAGE_HERO_FATE_UI).Hero);
        PlayedGame.Keep("feast-hero-fates");
        Close(PAGE_HERO_FATE_UI);
        Close(PAGE_FEAST_HERO);
        MenuHelper.ShowPropDetailPage(9, AwardItemType.HERO);
        var page = Game.Await<FeastHeroUI>(PAGE_FEAST_HERO);
        // Opened from an award, the page shows a single hero, so there is no button to a
        // neighbour.
        Assert.Equal((9, false), (page.Hero.HeroData.BaseHeroData.ID, page.RightButton.Active));
        Tap(page.VisitButton);
        Assert.True(PlayedGame.Sees(Util._T("LOC_HERO_NAME_9")));
        Close(Question);
    }

    [Fact]
    public void A_ticket_draws_one_hero_without_price_or_bonus()
    {
        Hold(Ticket, 5);
        MenuHelper.UsePropMethod(Player.GetPropByid(Ticket)!, isShowContinue: false);
        var result = Skip();
        // Without the option to continue, one ticket is spent and neither the button for another
        // draw nor the bonus appears.
        Assert.Equal((4, false, false), (Held(Ticket), result.OpenButtonContinueOne.Active, result.AwardObj.Active));
        Close(DrawResult.Page);

        MenuHelper.UsePropMethod(Player.GetPropByid(Ticket)!, isShowContinue: true);
        // Here the continue button is offered, but it leads to the feast page.
        Tap(Skip().OpenButtonContinueOne);
        Game.Await(PAGE_FEAST_BACKGROUND_UI);
    }

    [Fact]
    public void Newcomers_come_in_turn_and_the_back_key_waits_for_each()
    {
        // Two heroes are put into the queue by hand, which fixes their order: 34 first, then 2.
        Player.GetHeroList.AddRange([Recruit(34).BaseHeroData.ID, Recruit(2).BaseHeroData.ID]);
        MenuHelper.ShowGetHeroList();
        Game.Until(static () => MenuManager.Instance.isPageShowed(Arrival));
        var page = PlayedGame.Find<GetHeroUI>(Arrival);
        // Pressed during the animation, the back key completes the presentation but doesn't close
        // it.
        PlayedGame.Escape();
        Assert.True(page.CardInNode.Active && page.ShowSfxQuality[0].Active && page.Twin.Active);
        // Once the queue has dropped to one, the next press moves on to the second hero.
        Game.Until(static () => Player.GetHeroList.Count == 1);
        PlayedGame.Escape();
        Game.Until(() => page.ShowSfxQuality[2].Active);
        // The experience is enough for a new level, but that page must wait until the last
        // newcomer has been closed.
        Give(AwardItemType.EXP, 200_000);
        Assert.False(MenuManager.Instance.isPageShowed(PAGE_LEVEL_UP));
        Assert.Equal(2, Welcome());
        Game.Await(PAGE_LEVEL_UP);
    }

    /// <summary>Returns the number of soul stones that the player gets as a bonus for each draw.</summary>
    private static int Bonus(FeastPoolData pool) => Promised.Amount(pool.ExtAward, AwardItemType.USER_ATTR);

    private DrawsUI Open()
    {
        TapDoor(TopButton.BUTTON_FEAST);
        var page = Game.Await<DrawsUI>(Page);
        // The tests pick halls by position, so all three must be there before any is used.
        Game.Until(() => page.Halls.Count() == 3);
        Game.Settle();
        return page;
    }

    /// <summary>
    /// Returns as soon as the page is shown, without settling, so that callers can still watch or
    /// skip the animation.
    /// </summary>
    private FeastResult AwaitResult()
    {
        Game.Until(static () => MenuManager.Instance.isPageShowed(DrawResult.Page));
        return PlayedGame.Find<FeastResult>(DrawResult.Page);
    }

    /// <summary>
    /// Taps quickly to skip the animation of a hero draw. The last taps come too late and hit the button for another draw, which has just appeared.
    /// Checks that these taps don't start a draw.
    /// </summary>
    private FeastResult SkipHastily()
    {
        var result = AwaitResult();
        var heroes = Player.Heroes.Count;
        // Only taps after which the ending is visible are counted. If it appears after the fourth
        // tap, that one counts as the first and two more follow.
        for (var late = 0; late < 3; late += result.Ending.Active ? 1 : 0)
        {
            PlayedGame.Tap(result.OpenButtonContinueOne);
            Watch(0.1);
        }

        AwaitButtons(result);
        Game.Settle();
        Assert.Equal((heroes, false), (Player.Heroes.Count, MenuManager.Instance.isPageShowed(Question)));
        return result;
    }

    /// <summary>
    /// Demands that a single tap is enough: the hint is visible one step after the page appears and
    /// gone right after the tap.
    /// </summary>
    private FeastResult Skip()
    {
        var result = AwaitResult();
        PlayedGame.Step();
        Assert.True(result.SkipHint.Active);
        PlayedGame.Tap(0, 0);
        Assert.False(result.SkipHint.Active);
        AwaitButtons(result);
        Game.Settle();
        return result;
    }

    /// <summary>
    /// The ending can be visible before the back button accepts taps, so both are awaited.
    /// </summary>
    private void AwaitButtons(FeastResult result) =>
        Game.Until(() => result.Ending.Active && result.BackButton.Get<HitArea>()!.Enabled);
}
