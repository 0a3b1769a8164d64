/*
 * Plays the skill panel on a hero's page with taps. A test usually fills the bag with Shelve,
 * recruits a hero, opens his page and picks a place with OpenPlace. The page has one panel, which
 * shows whichever place was tapped last. Feed returns as soon as the progress changes, so a lucky
 * message is looked for right after it, and Game.Settle comes before the next step. Places count
 * from 0 in Slots but from 1 in skillPos, so Slots[4] is place 5.
 */
using Hufu.Game.Core;
using Hufu.Game.Heroes;
using Hufu.Game.Ui;
using Hufu.Pages.Heroes;
using Hufu.Pages.Skills;
using Hufu.Tables;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Play.Tests;

/// <summary>Tests the skill slots on a hero's page.</summary>
public sealed class SkillPanelTests(PlayedRuler game) : SkillJourney(game)
{
    [Fact]
    public void The_skill_panel_shows_the_place_that_was_tapped()
    {
        // The bag gets three books of every skill that can be learnt. A book that is missing from
        // the panel's list below was therefore filtered out, not lacking.
        Give(AwardItemType.ITEM, 3, [.. HeroSkillSkillTable.Instance.filter(static skill => skill.SkillLearnType != 0).Select(static skill => (uint)skill.BookId)]);
        var page = OpenHero(Recruit(2, level: 12));
        var panel = OpenPlace(page, 1);
        PlayedGame.Keep("skill");
        Assert.Equal((SkillState.Lock, "0/100"), (panel.State, panel.Experience.SkillExpSliderValue.Text));
        Assert.Equal(2, panel.Face.Cost!.CostRoot.Count);

        Tap(page.Skills.Slots[2]);
        // The panel is already open, so it must switch to the new place without sliding in again:
        // its position is still 0 right after the tap.
        Assert.Equal((SkillState.UnLock, 0), (panel.State, panel.TweenBackgound.LocalPosition.X));
        // The hero is at level 12, below the level 20 that the text asks for.
        Assert.Equal(Util.Fill("LOC_UI_SKILL_UP_UNLOCK_LEVEL", 20, 1), panel.LockCondition.Text);
        PlayedGame.Keep("skill-locked");

        Tap(page.Skills.Slots[4]);
        PlayedGame.Keep("skill-learn");
        Assert.DoesNotContain(panel.AddSkillRoot.Books, static book => book.BasePropData.ExtraID is Charge or 1020 or > 2000);
        Tap(panel.ColliderObject[1]);
        Game.Until(() => !panel.IsRunning);
    }

    [Fact]
    public void The_back_key_closes_a_panel_before_the_page_of_the_hero()
    {
        Shelve((BookOf(Charge), 1), (BookOf(Steadfast), 1));
        var page = OpenHero(Recruit(GongsunZan));
        var panel = OpenPlace(page, 4);
        Assert.Equal(SkillState.AddSkill, panel.State);
        PlayedGame.Escape();
        Game.Until(() => !panel.IsRunning);
        Assert.True(page.IsShowed);

        Tap(OpenPlace(page, 0).LevelUpBtn);
        PlayedGame.Escape();
        // The first press closes only the choice of books and leaves the panel open. It takes a
        // second press to close the panel.
        Assert.Equal((false, true), (panel.LevelUpSkillUI.Node.Active, panel.IsFollowing));
        PlayedGame.Escape();
        Game.Until(() => !panel.IsRunning);

        Tap(page.PropertyUpButton);
        PlayedGame.Escape();
        // The same rule holds for the page of properties: the back key closes it and leaves the
        // hero's page open.
        Assert.Equal((false, true), (page.PropertyPage.IsRunning, page.IsShowed));
        Close(HeroPage);
        Assert.True(MenuManager.Instance.isPageShowed(Roster));
    }

    [Fact]
    public void Books_train_a_skill_as_shown_or_by_luck_further_until_it_is_mastered()
    {
        Shelve((BookOf(Charge), 80), (BookOf(Cleave), 3), (BookOf(1006), 2), (Notes, 1), (5503, 2));
        var hero = Recruit(GongsunZan);
        var panel = OpenPlace(OpenHero(hero), 0);
        Tap(panel.LevelUpBtn);
        var choice = panel.LevelUpSkillUI;
        Assert.Equal([5503, Notes], choice.Books.Take(2).Select(static book => book.BasePropData.ID));
        // The bag holds 80 of these books, but only 33 can be used, so the limit comes from the
        // skill and not from the stock. IsCanAdd must draw the line at the same number.
        Assert.Equal(33, choice.GetUseBookNumber(Player.GetPropByid(BookOf(Charge))!));

        var own = Player.GetPropByid(BookOf(Charge))!.UID;
        Assert.Equal((true, false), (choice.IsCanAdd(own, 33), choice.IsCanAdd(own, 34)));
        // Asking IsCanAdd must not select anything: there is still just one kind of book chosen.
        Assert.Single(choice.GetSelectedProp());

        // The two kinds of notes come first in the list, so index 2 is the skill's own book.
        Tap(Cells<TrainingBook>(choice.BookWrapContent)[2]);
        Game.Until(() => panel.Experience.PreviewSkillLevel.Node.Active);
        // The book adds 400 to 0 of 100. Level 1 takes 100 of it, which leads to level 2 with 300
        // left over, the result expected below when luck plays no part.
        Assert.Equal(($"0 ({Verdict.Good}+400[-])/100", Wording.Level(2)), (panel.Experience.SkillExpSliderValue.Text, panel.Experience.PreviewSkillLevel.Text));
        PlayedGame.Keep("skill-choice");
        Feed(panel, choice.OkBtn);
        Assert.True(IsLucky || Progress(hero, Charge) is { Level: 2, Exp: 300 });
        Game.Settle();
        Tap(choice.CloseBtn);
        // One book is spent whether or not the result was lucky, so 79 of 80 remain.
        Assert.Equal((Progress(hero, Charge).Text, 79), (panel.Experience.SkillExpSliderValue.Text, Held(BookOf(Charge))));

        while (panel.NormalRoot.Active)
        {
            Game.Settle();
            // A lucky message from the last round must be gone first, or it would be taken for the
            // result of the next book.
            Game.Until(static () => !IsLucky);
            var before = panel.Progress;
            Feed(panel, panel.SkillBookWrapContent.Items.Single(static item => item.actualIndex == 0).trans.GetInChildren<PropItemBox>()!);
            // An ordinary book adds 400. Of the two lucky results, insight gives a whole level,
            // and a critical one doubles the gain to 800, which replaces the value set here.
            var promised = IsLucky ? before.Next() : before.Gaining(400);
            if (PlayedGame.Sees(Util._T("LOC_SKILL_CRIT")))
                promised = before.Gaining(800);
            Assert.Equal((promised.Level, promised.Exp), (panel.Progress.Level, panel.Progress.Exp));
            // The hero's own data must agree with the panel, which could otherwise show a result
            // that was never stored.
            Assert.Equal(Progress(hero, Charge), panel.Progress);
            if (!IsLucky)
                continue;
            PlayedGame.Step(8);
            PlayedGame.Keep("skill-luck");
        }

        PlayedGame.Step(45);
        PlayedGame.Keep("skill-mastered");
        Assert.Equal((10, true, true), (panel.Progress.Level, panel.SkillMaxRoot.Active, panel.SkillLimit.Active));
    }

    [Fact]
    public void Taps_on_a_kind_that_is_used_up_spend_no_other()
    {
        const int bestNotes = 5503;
        Shelve((bestNotes, 3), (Notes, 3));
        var page = OpenHero(Recruit(GongsunZan));
        var panel = OpenPlace(page, 0);
        Tap(panel.LevelUpBtn);
        var choice = panel.LevelUpSkillUI;
        // The bag has no book of Charge yet, so the list holds only the two kinds of notes, and
        // index 1 is Notes.
        Tap(Cells<TrainingBook>(choice.BookWrapContent)[1]);
        Feed(panel, choice.OkBtn);
        Game.Settle();
        Give(AwardItemType.ITEM, 1, (uint)BookOf(Charge));
        // The new book changes the list while a choice is open. The selection must stay with the
        // same item and not with its position, or the next tap would spend another kind.
        Assert.Equal(Player.GetPropByid(Notes)!.UID, Assert.Single(choice.GetSelectedProp()).Uid);
        Feed(panel, choice.OkBtn);

        // If this result is a lucky one, the panel closes after a moment. Open it again before that happens.
        PlayedGame.Tap(choice.CloseBtn);
        Tap(page.Skills.Slots[0]);

        // The box is found by its item, because its position in the row depends on what else the
        // bag holds.
        var box = panel.SkillBookWrapContent.Items.Select(static item => item.trans.GetInChildren<PropItemBox>()).Single(static box => box?.ItemID == Notes)!;
        Feed(panel, box);
        Game.Settle();
        PlayedGame.Keep("skill-notes-used-up");
        // The third and last note is gone, so this tap must do nothing. Feed can't be used here,
        // as it waits for the progress to change.
        PlayedGame.Tap(box.Node);
        Game.Settle();
        // All three notes were spent by the three feeds. The best notes and the Charge book are
        // untouched.
        Assert.Equal((3, 0, 1), (Held(bestNotes), Held(Notes), Held(BookOf(Charge))));

        // The same rule is now checked for the button in the choice of books: with the only note
        // spent, a second tap must not fall back on the best notes.
        Shelve((bestNotes, 3), (Notes, 1));
        Tap(panel.LevelUpBtn);
        Tap(Cells<TrainingBook>(choice.BookWrapContent)[1]);
        Feed(panel, choice.OkBtn);
        Game.Settle();
        PlayedGame.Tap(choice.OkBtn.Node);
        Game.Settle();
        PlayedGame.Keep("skill-choice-used-up");
        Assert.Equal((3, 0), (Held(bestNotes), Held(Notes)));
    }

    [Fact]
    public void Sooner_or_later_a_book_counts_double_and_the_panel_proclaims_it()
    {
        Shelve((Notes, 400));
        var panel = OpenPlace(OpenHero(Recruit(GongsunZan)), 0);
        // Declared outside the loop because the final check needs the progress from just before
        // the lucky book.
        SkillProgress before;
        do
        {
            Game.Settle();
            before = panel.Progress;
            Feed(panel, panel.SkillBookWrapContent.Items.Single(static item => item.actualIndex == 0).trans.GetInChildren<PropItemBox>()!);
        }
        while (!PlayedGame.Sees(Util._T("LOC_SKILL_CRIT")));

        PlayedGame.Step(10);
        PlayedGame.Keep("skill-crit");
        // At least one note must be left at this point, because its value is read from the stack
        // in the bag.
        Assert.Equal(before.Gaining(2 * Player.GetPropByid(Notes)!.BasePropData.ExtraValue), panel.Progress);
    }

    [Fact]
    public void A_book_is_composed_in_its_row_and_learnt_into_the_place()
    {
        Shelve((BookOf(2001), 1), (BookOf(Steadfast), 1));
        Give(AwardItemType.HERO_PATCH, 10, Steadfast);
        var hero = Recruit(GongsunZan);
        var page = OpenHero(hero);
        var panel = OpenPlace(page, 4);
        var list = panel.AddSkillRoot;
        var rows = Cells<LearnableBook>(list.LearnWrapContent);
        // The second row holds the book of skill 2001. This hero can't learn it, so the button is
        // disabled and a hero's name is shown instead.
        Tap(rows[1].Item);
        Assert.True(list.LearnSkillBtn.Disabled && list.SpeciallyHeroName.Text.Length > 0);

        Tap(rows[0].FullLevelBtn);
        Assert.Contains("40%", rows[0].BookDesc.Text);
        PlayedGame.Keep("skill-compose");
        // Ten pages make one book of this skill. With 10 pages, that is one book and no rest, and
        // together with the book from Shelve the bag ends up with two.
        var (books, rest) = Math.DivRem(Player.GetSkillFragmentBySkillId(Steadfast), 10);
        while (rows[0].CompoundBtn.Node.Active)
            Tap(rows[0].CompoundBtn);
        Assert.Equal((books + 1, rest), (Held(BookOf(Steadfast)), Player.GetSkillFragmentBySkillId(Steadfast)));

        Tap(rows[0].LearnBtn);
        PlayedGame.Tap(Game.Await<Hufu.Pages.Common.MessageBoxConfirmUI>(PAGE_MESSAGEBOX_CONFIRM).YesButton.Node);
        // The message is shown only for a short time, so it is awaited directly after the tap.
        Game.See(Util._T("LOC_SKILL_LEARNT"));
        PlayedGame.Step(10);
        PlayedGame.Keep("skill-learnt");
        Game.Until(() => !panel.IsRunning);
        Assert.Equal((Steadfast, 5), (page.Skills.Slots[4].SkillId, hero.FindUnlockedSkill(Steadfast)!.skillPos));
    }

    /// <summary>
    /// At level 3 the refund is 8 of item 11052, which is BookOf(Steadfast). At level 7 it is one
    /// of them and several notes.
    /// </summary>
    [Theory]
    [InlineData(3, "11052:8")]
    [InlineData(7, "11052:1 5504:2 5503:1 5501:1")]
    public void Forgetting_a_skill_gives_back_the_books_and_pages_that_the_question_named(uint level, string remains)
    {
        // The bag must hold no skill books or notes, because the last check takes all that it
        // finds there as the refund.
        Shelve();
        var hero = Recruit(GongsunZan);
        // The skill is written straight into the player's record, so level and experience are
        // exact and no luck is involved.
        Arrange(player => player.Heroes.Find((ulong)hero.UID)!.Skills.Add(
            new NetMsg.SkillInfo { SkillId = Steadfast, SkillLevel = level, SkillExp = 39, SkillType = 2, SkillPos = 5 }));
        var page = OpenHero(hero);
        var panel = OpenPlace(page, 4);
        panel.ForgetBtn.Node.Active = true;
        // The button was switched on by hand, so the row has to be laid out again before it is
        // tapped.
        panel.Buttons.Reposition();
        Tap(panel.ForgetBtn);
        var question = Game.Await<MessageBoxSkillBookUI>(PAGE_MESSAGEBOX_SKILL_BOOK_UI);
        PlayedGame.Keep("skill-forget");
        var boxes = Enumerable.Range(0, question.AwardRoot.Count).Select(i => question.AwardRoot.ChildAt(i)!.Get<PropItemBox>()!).ToList();
        Assert.Equal(remains, string.Join(' ', boxes.Select(static box => $"{box.ItemID}:{box.AllNumber}")));

        var pages = Player.GetSkillFragmentBySkillId(Steadfast);
        Tap(question.OKBtn);
        Game.Until(() => !panel.IsRunning);
        panel.ForgetBtn.Node.Active = false;
        Assert.True(page.Skills.Slots[4].IsEmpty);
        // A refund can arrive as books in the bag or as loose pages, so both are added up. Pages
        // that the player had before are subtracted.
        Assert.All(boxes, box => Assert.Equal(box.AllNumber, Held(box.ItemID) + Player.GetSkillFragmentBySkillId(Steadfast) - pages));
    }

    [Fact]
    public void A_fourth_assault_skill_is_refused_and_a_player_without_books_is_told_so()
    {
        Shelve((BookOf(Cleave), 1), (BookOf(1018), 1));
        var page = OpenHero(Recruit(5, starLevel: 3));
        // No book is tapped first: the list opens with one already chosen, here Cleave.
        Tap(OpenPlace(page, 4).AddSkillRoot.LearnSkillBtn);
        Confirm();
        Game.Until(() => !page.HeroSkillUpUI.IsRunning);
        var list = OpenPlace(page, 5).AddSkillRoot;
        Tap(list.LearnSkillBtn);
        Game.See(Util._T("LOC_UI_HERO_SKILL_UP_ACT_LIMIT"));
        // Cleave was learnt and its book spent. The refused book of skill 1018 must remain in the
        // bag.
        Assert.Equal((0, 1), (Held(BookOf(Cleave)), Held(BookOf(1018))));

        Shelve();
        OpenPlace(page, 5);
        PlayedGame.Keep("skill-none");
        Assert.Equal((true, false), (list.EmptyState.Active, list.LearnSkillBtn.Node.Active));
    }

    [Fact]
    public void New_pages_are_marked_and_make_a_first_book()
    {
        const int Frost = 1033;
        Shelve((BookOf(Cleave), 1));
        Give(AwardItemType.HERO_PATCH, 25, Frost);
        var hero = OpenHero(Player.Heroes[0]);
        Assert.True(hero.SkillBookRedPoint.Active);
        Tap(hero.SkillCompoundBtn);
        var page = Game.Await<ArtOfWarConvolutionListUI>(PAGE_ART_OF_WAR_CONVOLUTION_LIST_UI);
        PlayedGame.Keep("skill-books");
        Tap(page.Tabs[1]);
        Assert.All(page.Books, static book => Assert.Equal(SkillSlotType.ACT, SkillShelf.SkillOf(book)!.SlotType));
        // The rows follow the order of page.Books, so an index found there also picks the row.
        var row = Cells<ConvolutionEntry>(page.BookWrapContent)[page.Books.FindIndex(static book => book.ExtraID == Frost)];
        Assert.True(row.NewMark.Active);
        Tap(row.CompoundBtn);
        Game.TakeAward();
        // The book costs 20 of the 25 pages. The 5 that are left are too few for another, so the
        // button is disabled.
        Assert.Equal((1, 5, true), (Held(BookOf(Frost)), Player.GetSkillFragmentBySkillId(Frost), row.CompoundBtn.Disabled));
    }
}
