/*
 * Plays star-ups through the real hero pages and compares what the pages show with the hero's
 * data. A test recruits a hero, usually with copies of the card, and calls Open, which supplies
 * items and coins and goes from the main screen to the star-up page. A rise then runs a
 * presentation on that same page, which can be closed once its CloseTip is active. Shortages are
 * arranged after Open, because Open would fill them up again.
 */
using Hufu.Game.Core;
using Hufu.Game.Heroes;
using Hufu.Game.State;
using Hufu.Game.Ui;
using Hufu.Pages.Heroes;
using Hufu.Tables;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Play.Tests;

/// <summary>Tests raising heroes' stars with other cards of the same hero.</summary>
public sealed class StarUpTests(PlayedRuler game) : RosterTest(game)
{
    private const string StarUp = PAGE_STAR_UP;
    private const string Choice = PAGE_STARUP_SELECT_UI;

    /// <summary>
    /// The name labels the screenshots and also decides which special effect is expected: only
    /// "awakening" and "peerless" have one.
    /// </summary>
    [Theory]
    [InlineData("step", 25, 0, false)]
    [InlineData("skill", 24, 2, true)]
    [InlineData("awakening", 29, 5, true)]
    [InlineData("peerless", 119, 5, true)]
    public void A_star_up_gives_what_it_promised_and_is_not_cut_short(string name, uint card, uint starLevel, bool bringsSkill)
    {
        var hero = Recruit(card, level: 30, starLevel);
        // The copy has the card number modulo 100. Card 119 is therefore raised with card 19,
        // while 25 is raised with another 25.
        Recruit(card % 100);
        var page = Open(hero);
        PlayedGame.Keep($"starup-{name}");
        // Take the promised texts before the tap, so that they can be compared with the
        // presentation afterwards.
        var promised = Figures(page.Preview);
        Assert.Equal(Util._T(bringsSkill ? "LOC_UI_FONT_SANS_GENERALS_SKILL_LOCK" : "LOC_HERO_LATER_SKILL"), page.SkillPreview.Heading.Text);
        var promisedSkill = page.SkillPreview.NextSkill.SkillName.Text;
        var (coin, price) = (Player.NormalMoney, page.CostNormalMoney.Text);
        // The Tap of the base class would also settle the game. This test has to act while the
        // presentation is still running.
        PlayedGame.Tap(page.StarUpButton.Node);
        var show = page.Presentation;
        Game.Until(() => show.Node.Active);

        // Press the back key and tap the screen in the middle of the show. After 66 more steps
        // both the show and the page must still be there.
        PlayedGame.Step(55);
        PlayedGame.Keep($"starup-{name}-1");
        PlayedGame.Escape();
        PlayedGame.Tap(0, 0);
        PlayedGame.Step(66);
        PlayedGame.Keep($"starup-{name}-2");
        Assert.True(show.Node.Active && page.IsShowed);
        Assert.Equal((name == "awakening", name == "peerless"), (show.SfxAboveJueXing.Active, show.SfxAboveWuShuang.Active));

        Game.Until(() => show.CloseTip.Active);
        Game.Settle();
        PlayedGame.Keep($"starup-{name}-3");
        Assert.Equal(promised, Figures(show.PropertyInfoEffect));
        // The coins really spent, formatted like the label, must equal the price shown before the
        // tap.
        Assert.Equal((bringsSkill, price), (show.NewSkill.Node.Active, Util.GetNumber(coin - Player.NormalMoney)));
        if (bringsSkill)
            Assert.Equal(promisedSkill, show.NewSkill.SkillName.Text);
        Tap(show.CloseButton);
        // The only copy has been used up, so the page must report a lack of heroes for the next
        // star.
        Assert.True(page.CostHero.NotEnough.ActiveInTree && !show.Node.Active);
        Close(StarUp);
        PlayedGame.Step(40);
        PlayedGame.Keep($"starup-{name}-4");
    }

    [Fact]
    public void The_gains_of_a_star_up_stand_beside_the_card_on_a_slow_machine_too()
    {
        var hero = Recruit(2, level: 30, 0);
        Recruit(2);
        var page = Open(hero);
        PlayedGame.Tap(page.StarUpButton.Node);
        var show = page.Presentation;
        Game.Until(() => show.Node.Active);
        // Take steps of 1, where LockstepTests uses 0.001, so the animation gets only a few coarse
        // frames. The limit of 60 ends the loop if the tip never comes.
        for (var frames = 0; frames < 60 && !show.CloseTip.Active; frames++)
            Lockstep.Step(1);
        Assert.True(show.CloseTip.Active);
        Assert.InRange(show.Hero1.Node.Position.X, -500, -450);
    }

    [Fact]
    public void A_star_up_without_a_copy_or_coins_says_so_and_sends_nothing()
    {
        var hero = Recruit(31);
        var page = Open(hero);
        Tap(page.StarUpButton);
        Read("LOC_UI_STAR_UP_CONDITION_ERROR");
        // With no copy there is nothing to choose, so the tap leads to the page of ways to get
        // one.
        Tap(page.CostHero);
        Close(PAGE_GET_WAY_MESSAGEBOX_UI);
        Close(StarUp);

        Recruit(31);
        // Open has given 500,000 coins, so the shortage must be made here. Now a copy is there and
        // only the coins are missing.
        Arrange(static player => player.Record.Coin = 10);
        Tap(PlayedGame.Find<HeroInfoUI>(HeroPage).StarUpButton);
        Game.Await(StarUp);
        Assert.StartsWith(Verdict.Bad, page.CostNormalMoney.Text);
        Tap(page.StarUpButton);
        Game.Await(PAGE_COMMON_GRTUSEBAGITENBOX);
        Assert.Equal(0, hero.HeroStarLevel);
    }

    [Fact]
    public void Nobody_is_marked_any_more_once_the_coin_for_another_rise_is_spent()
    {
        // One hero to raise and two as material, so that after the first rise the missing coins
        // are what stops another.
        var hero = Recruit(25, copies: 3);
        var page = Open(hero);
        // Leave exactly the price, so that one rise brings the coins to 0. Open's coins make the
        // label a plain number that can be parsed; with too few coins it would begin with
        // Verdict.Bad.
        Arrange(player => player.Record.Coin = uint.Parse(page.CostNormalMoney.Text));
        var roster = PlayedGame.Find<HeroListUI>(Roster);
        var info = PlayedGame.Find<HeroInfoUI>(HeroPage);
        Assert.True(roster.Tips[0].Active && info.StarUpButtonRedPoint.Active);

        Tap(page.StarUpButton);
        Game.Until(() => page.Presentation.CloseTip.ActiveInTree);
        Tap(page.Presentation.CloseButton);
        Assert.Equal((1, 0), (hero.HeroStarLevel, Player.NormalMoney));
        Assert.False(roster.Tips[0].Active || info.StarUpButtonRedPoint.Active);
        Assert.DoesNotContain(Cells<HeroListHeroEntry>(PlayedGame.Find<OwnedTab>(Roster).CardWrapContent), static card => card.StarUpTip!.Active);
    }

    [Fact]
    public void Grown_copies_are_only_taken_by_choice_and_too_many_after_a_question()
    {
        var hero = Recruit(236, starLevel: 3);
        var copy = Recruit(36, starLevel: 4);
        var page = Open(hero);
        // The copy has stars of its own, so it isn't used automatically and the player has to pick
        // it.
        Assert.True(page.CostHero.CannotUse.Active);
        Tap(page.CostHero);
        var choice = Game.Await<HeroSelectUI>(Choice);
        Tap(Cells<StartupSelectItem>(choice.CardWrapContent).Single(card => card.HeroUID == copy.UID));
        PlayedGame.Keep("starup-choice");
        Tap(choice.OkButton);
        // The copy with 4 stars counts as 5 where 1 is needed. The hero would rise from 3 stars to
        // 5, hence "+2".
        Assert.Equal(("(5/1)", "+2"), (page.CostHero.CostNumber.Text, page.Preview.Stage.Added.Text));

        Tap(page.StarUpButton);
        Tap(Game.Await<Hufu.Pages.Common.MessageBoxConfirmUI>(PAGE_MESSAGEBOX_CONFIRM).YesButton);
        Game.Until(() => page.Presentation.CloseTip.ActiveInTree);
        PlayedGame.Escape();
        Game.Settle();
        PlayedGame.Keep("starup-top");
        Assert.Equal(5, hero.HeroStarLevel);
        Assert.True(page.LimitHint.ActiveInTree && !page.StarUpButton.Node.Active);
    }

    [Fact]
    public void One_free_hero_is_chosen_for_a_team()
    {
        var serving = Player.IsGetHeroByClass(1)!;
        Recruit(1, copies: 2);
        // Starts empty and is filled only by the page's callback, so the final check fails if the
        // callback never runs.
        List<long> answer = [];
        MenuManager.Instance.showPage(PAGE_HERO_SELECT_UI, new MenuHelper.HeroStarUpSelectDataWrapper(serving, [], uids => answer = uids, TroopPageType.PVE));
        var page = Game.Await<HeroSelectUI>(PAGE_HERO_SELECT_UI);
        var cards = Cells<StartupSelectItem>(page.CardWrapContent);
        // Tap from last to first. cards[0] is tapped last, and it must neither join nor replace
        // the choice of cards[1].
        foreach (var card in cards.AsEnumerable().Reverse())
            Tap(card);
        Tap(page.OkButton);
        Assert.Equal([cards[1].HeroUID], answer);
    }

    /// <summary>
    /// Joins the texts of each row into one string, so that the preview and the presentation can be
    /// compared by value in one assertion.
    /// </summary>
    private static string[] Figures(StarUpPreview rows) =>
        [.. new[] { rows.Stage, rows.Health, rows.Attack, rows.Tactics, rows.Soldiers, rows.Energy, rows.Cost }.Select(static row => $"{row.Now.Text} {row.Next.Text} {row.Added.Text}")];

    /// <summary>
    /// Needs the main screen, because OpenHero starts from there. It returns once the star-up page
    /// is shown.
    /// </summary>
    private StarUpUI Open(LocalHeroData hero)
    {
        Give(AwardItemType.ITEM, 60, 5101, 5102, 5103, 5105, 5106);
        Give(AwardItemType.COIN, 500_000);
        Tap(OpenHero(hero).StarUpButton);
        return Game.Await<StarUpUI>(StarUp);
    }
}
