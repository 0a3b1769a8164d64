/*
 * Tests the pages that raise, unlock, study, write and describe skills, and two sets of rules
 * behind them: the odds of writing books and the table of skills. The page tests show a page from
 * code, then tap through it. Where a page has a drawer of books, one button has two uses: its
 * first tap slides the drawer out, and after a book is chosen the next tap does the work. Results
 * are read both from the page and from the hero or the bag, so a page that only looks right still
 * fails.
 */
using Hufu.Game.Core;
using Hufu.Game.Heroes;
using Hufu.Game.State;
using Hufu.Game.Ui;
using Hufu.Pages.Skills;
using Hufu.Tables;

namespace Hufu.Play.Tests;

/// <summary>Tests pages about skills. Most of them are older pages: no button in the game opens them, only scripts do.</summary>
public sealed class SkillPageTests(PlayedRuler game) : SkillJourney(game)
{
    [Fact]
    public void The_last_book_raises_a_skill_and_leaves_its_place_empty()
    {
        Shelve((BookOf(Charge), 1));
        var hero = Recruit(GongsunZan);
        MenuHelper.ShowSkillUpPage(hero.UID, hero.HeroSkills[0]);
        var page = Game.Await<SkillUpUI>(Const.Menu.PAGE_SKILL_UP);
        // The chance starts at 11% without a book. Choosing the Charge book below lifts it to 13%.
        Assert.EndsWith(" 11%", page.SkillDunWuNumber.Text);
        Tap(page.SkillUpButton);
        PlayedGame.Step(10);
        Tap(page.BookList.Slots.Books[0]);
        PlayedGame.Keep("skill-up-list");
        Tap(page.BookList.ConfirmButton);
        Game.Until(() => !page.BookList.IsRunning);
        Assert.EndsWith(" 13%", page.SkillDunWuNumber.Text);
        Tap(page.ShowButton);
        Game.Until(() => page.IsDrawerOut);
        Assert.Equal([true, true, true, false], page.Conditions.ConditionsCheckLabel!.Select(static mark => mark.Active));

        PlayedGame.Tap(page.SkillUpButton.Node);
        // The label shows the levels gained. The skill starts at level 1, so reaching level 2
        // gives "+1". The level is read from the hero because luck can change how far one book
        // leads.
        Game.Until(() => page.LevelRoot.GetInChildren<Hufu.Engine.Label>()?.Text == $"+{Progress(hero, Charge).Level - 1}");
        PlayedGame.Step(8);
        PlayedGame.Keep("skill-up");
        // The only book has been spent, so its place on the page must become empty.
        Game.Until(() => page.SkillBook.CurrentBookSkill == null);
        Assert.Equal(Progress(hero, Charge).Text, page.Experience.SkillExpSliderValue.Text);
        Close(page.PageName);
        // Closing must also put the drawer back, or the page would open with it out the next time.
        Assert.False(page.IsDrawerOut);
    }

    [Fact]
    public void A_book_brings_a_skill_of_the_hero_s_own_early()
    {
        const int Volley = 1003;
        Shelve((BookOf(Volley), 2));
        var hero = Recruit(GongsunZan);
        MenuHelper.ShowSkillUnlockPage(hero.UID, Volley);
        var page = Game.Await<SkillUnlockUI>(Const.Menu.PAGE_SKILL_UNLOCK);
        PlayedGame.Tap(page.UnlockButton.Node);
        // The back key comes while the drawer is still sliding out. It must neither stop the
        // drawer nor close the page.
        PlayedGame.Escape();
        Game.Until(() => page.IsDrawerOut);
        Assert.True(page.IsShowed);
        PlayedGame.Keep("skill-unlock");
        Tap(page.Slots.Books[0]);
        Game.Until(() => !page.IsDrawerOut);
        Tap(page.UnlockButton);
        Game.Until(() => !page.Face.SkillIcon.Gray);
        Game.AwaitGone(page.PageName);
        // The skill counts as the hero's own and takes place 2, not a place for learnt skills. One
        // of the two books is spent.
        Assert.Equal((true, 2, 1), (hero.FindUnlockedSkill(Volley)!.IsBaseSkill, hero.FindUnlockedSkill(Volley)!.skillPos, Held(BookOf(Volley))));
    }

    [Fact]
    public void Study_fills_the_first_free_place_and_is_refused_without_one()
    {
        // The hero knows Charge already, so its book must not be offered. The first cell is then
        // Steadfast in the first round and Cleave in the second.
        Shelve((BookOf(Charge), 1), (BookOf(Steadfast), 1), (BookOf(Cleave), 1));
        var hero = Recruit(GongsunZan);
        Study();
        Game.AwaitGone(Const.Menu.PAGE_SKILL_STUDY);
        Assert.Equal(5, hero.FindUnlockedSkill(Steadfast)!.skillPos);
        Study();
        // The hero has a single place for a learnt skill and Steadfast holds it, so the second
        // study ends in a message. The page stays open and the Cleave book stays in the bag.
        Close(Message);
        Assert.Equal((true, 1), (MenuManager.Instance.isPageShowed(Const.Menu.PAGE_SKILL_STUDY), Held(BookOf(Cleave))));

        void Study()
        {
            MenuManager.Instance.showPage(Const.Menu.PAGE_SKILL_STUDY, hero.UID);
            var page = Game.Await<SkillStudyUI>(Const.Menu.PAGE_SKILL_STUDY);
            Tap(page.StudyButton);
            Game.Until(() => page.IsDrawerOut);
            Tap(Cells<UIButtonName>(page.BookSkillWrapContent)[0]);
            PlayedGame.Keep("skill-study");
            Tap(page.StudyButton);
        }
    }

    [Fact]
    public void A_hero_who_writes_skill_books_leaves_at_least_the_books_that_were_certain()
    {
        Give(AwardItemType.ITEM, 9, 5502, 5505);
        var hero = Recruit(5, level: 10);
        MenuManager.Instance.showPage(Const.Menu.PAGE_GENERATE_SKILL_BOOK, hero.UID);
        var page = Game.Await<GenerateSkillBookUI>(Const.Menu.PAGE_GENERATE_SKILL_BOOK);
        Tap(page.GenerateButton);
        // No blank book has been laid out yet, so the button only brings up this message.
        Read("LOC_UI_GENERATE_SKILL_BOOK_NO_EMPTY_BOOK");
        foreach (var kind in (int[])[1, 1, 0, 0, 0])
            Tap(page.Props[kind]);
        Tap(page.Costs[4]);
        PlayedGame.Keep("skill-write");
        var books = page.Results.Where(static result => result.GetNode.ActiveInTree).Select(static result => result.Item.ItemID).ToList();
        Assert.Equal([BookOf(1032), BookOf(1003)], books);

        var before = books.ConvertAll(Held);
        // This number is read after blanks were laid out, before any are spent. It must equal what
        // the bag holds after the writing, so the page has to subtract the chosen blanks at once.
        var blanks = page.Props[0].PropData!.Number;
        Tap(page.GenerateButton);
        Game.TakeAward();
        Assert.Equal(before.Select(static held => held + 1), books.Select(Held));
        // Writing uses up the hero too: he can no longer be found by his UID.
        Assert.Equal((blanks, null), (Held(5502), Player.GetHeroByUid(hero.UID)));
    }

    /// <summary>
    /// Each digit of the first two strings is the grade of one skill or one blank book. For a
    /// single skill of grade 5, two blanks of grade 5 make it certain, one makes it possible, and
    /// one of grade 4 does nothing. A single blank of grade 6 is enough to make a skill of grade 4
    /// certain.
    /// </summary>
    [Theory]
    [InlineData("5", "55", "5 certain")]
    [InlineData("5", "5", "5 possible")]
    [InlineData("5", "4", "")]
    [InlineData("544", "55444", "5 certain, 4 possible")]
    [InlineData("4", "6", "4 certain")]
    public void Blank_books_can_be_used_for_skills_of_their_own_or_a_lower_grade(string stars, string blanks, string odds)
    {
        var verdicts = WritingOdds.ByStar([.. stars.Select(static digit => digit - '0')], [.. blanks.Select(static digit => digit - '0')]);
        // The joined text also fixes the order of the verdicts: the higher grade comes first, as
        // in "5 certain, 4 possible".
        Assert.Equal(odds, string.Join(", ", verdicts.Select(static star => $"{star.Key} {(star.Value ? "certain" : "possible")}")));
    }

    [Fact]
    public void The_information_names_the_last_thing_that_a_skill_does_and_its_cost()
    {
        MenuManager.Instance.showPage(Const.Menu.PAGE_SKILL_INFO, new MenuHelper.DataWrapper<int, int>(1005, 3));
        var page = Game.Await<SkillInfoUI>(Const.Menu.PAGE_SKILL_INFO);
        PlayedGame.Keep("skill-info");
        Assert.Equal(("BattleSkillType6", 3), (page.Kind.SpriteName, page.Face.Cost!.CostRoot.Count));
        Assert.Equal(LocalHeroSkillData.RenderDesc("LOC_SKILL_DESC_1005", 3), page.Face.SkillDescription!.Text);
        // The open page is given another skill. Steadfast shows no cost, so the cost left by the
        // skill before it must be hidden.
        page.InitSkill(Steadfast, 1);
        Assert.False(page.Face.Cost.Node.Active);
    }

    [Fact]
    public void Every_skill_that_can_be_learnt_has_a_book_and_a_description_at_each_level()
    {
        Assert.All(HeroSkillSkillTable.Instance.filter(static skill => skill.SkillLearnType != 0), static skill =>
        {
            Assert.Equal(skill, SkillShelf.SkillOf(ItemPropTable.Instance.findById(skill.BookId)!));
            // The loop ends only because Next() after the highest level gives a level above
            // MaxLevel.
            for (var progress = new SkillProgress(skill); progress.Level <= skill.MaxLevel; progress = progress.Next())
                Assert.DoesNotMatch(@"\$|LOC_|\.\d{3}", progress.Description);
        });
    }
}
