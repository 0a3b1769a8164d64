/*
 * Plays chapters of two heroes' stories, one with a field battle and one with a duel, through
 * defeat, skipping, victory and a lost connection. Reach or OpenDuel first unlocks the chapter on
 * the local server, because its card is locked until the earlier chapters are seen. The tests then
 * choose the hero, start the chapter from its card and follow the story into the fight and back.
 * What they check at the end is mostly the mark on the card that says whether the chapter is done.
 */
using Hufu.Game.Battles;
using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Game.Ui;
using Hufu.LocalServer.Heroes;
using Hufu.LocalServer.Quests;
using Hufu.Pages.Stories;
using Hufu.Play.Tests.Duel;
using Hufu.Tables;

namespace Hufu.Play.Tests.Storytelling;

/// <summary>Tests the heroes' stories.</summary>
public sealed class HeroStoryTests : PlayedStory
{
    private const int ZhugeLiang = 7;
    private const int LuBu = 25;

    /// <summary>Number of the chapter in Zhuge Liang's story that contains a field battle.</summary>
    private const int FieldBattle = 2;

    [Fact]
    public void A_field_battle_is_lost_skipped_and_rewarded_once()
    {
        var reports = 0;
        // Counts the step reports from here on. The handler hangs on the shared NetManager, so it
        // is removed again at the end of the test.
        NetManager.Instance.Handled += Count;
        Reach(ZhugeLiang, FieldBattle);
        var page = Choose(OpenHeroes(), ZhugeLiang);
        // Cards are indexed from 0 and chapters numbered from 1. Index 1 is chapter 2, the field
        // battle, and index 2 is chapter 3, which must still be locked.
        var chapter = page.BioHeroChapter[FieldBattle - 1];
        PlayedGame.Keep("story-heroes");
        Assert.True(page.BioHeroChapter[FieldBattle].IsLocked);
        LookAtTheLastChapter(page);
        Tap(chapter.BG);
        // A tap on the award's box opens a message box about it. It has to be closed before the
        // chapter page can be closed in turn.
        Tap(game.Await<BiographyInfoUI>(ChapterPage).Awards[0].Box);
        game.Await(Const.Menu.PAGE_SHOW_MESSAGE_BOX_UI);
        PlayedGame.Escape();
        game.AwaitGone(Const.Menu.PAGE_SHOW_MESSAGE_BOX_UI);
        PlayedGame.Keep("story-chapter");
        PlayedGame.Escape();
        game.AwaitGone(ChapterPage);
        Begin(chapter);
        ListenUntil(InfoPage);
        // Two steps have been reported by the time the battle's page is up.
        Assert.Equal(2, reports);

        MarchOut();
        Charge();
        Retreat(FightPage.RetreatButton);
        GoHome(DefeatPage);
        Listen();
        game.AwaitGone(StoryPage);
        // The battle has led away from the page, so the page and the card are looked up again.
        page = game.Await<BiographyHeroUI>(HeroPage);
        chapter = page.BioHeroChapter[FieldBattle - 1];
        Assert.False(chapter.DoneObj.Active);

        Begin(chapter);
        ListenUntil(InfoPage);
        // Skipping the battle counts as success here: the story goes on to its award and the
        // chapter becomes done.
        Tap(Engage().SkipBtn);
        game.AwaitGone(TeamPage);
        ListenUntil(AwardPage);
        PlayedGame.Keep("story-award");
        game.See(Util._T("LOC_BIO_HERO_7_2"));
        TakeAward();
        Assert.Equal((true, false), (chapter.DoneObj.Active, chapter.RedPoint.Active));

        // The first tap selects the card and the tap inside Begin opens it. The chapter can be
        // played again although it is done.
        Tap(chapter.BG);
        Begin(chapter);
        ListenUntil(InfoPage);
        PlayedGame.Escape();
        game.Tap("YesButton");
        game.AwaitGone(StoryPage);
        // Leaving the story from the battle's page must also clear this flag, or the player would
        // still count as being in a story's battle.
        Assert.False(Player.IsBioHeroBattle);
        NetManager.Instance.Handled -= Count;

        void Count(NetMessage message) => reports += message.Type == MessageId.ReqBioStepDone ? 1 : 0;
    }

    [Fact]
    public void A_won_battle_leads_back_into_the_story_even_over_a_broken_link()
    {
        Reach(ZhugeLiang, FieldBattle);
        Begin(Choose(OpenHeroes(), ZhugeLiang).BioHeroChapter[FieldBattle - 1]);
        ListenUntil(InfoPage);
        MarchOut();
        Charge();
        // The connection breaks during the battle. The victory page must still come, and the story
        // must go on to its award.
        game.LoseLink();
        game.Await(VictoryPage);
        GoHome(VictoryPage);
        game.Until(static () => MenuManager.Instance.isPageShowed(StoryPage));
        ListenUntil(AwardPage);
        TakeAward();
        Assert.True(game.Await<BiographyHeroUI>(HeroPage).BioHeroChapter[FieldBattle - 1].DoneObj.Active);
    }

    /// <summary>
    /// The order of the two runs matters. Before the won run no award has been received and the
    /// chapter isn't done afterwards. Before the lost run the award is marked as received and the
    /// description ends with the hint at another ending, and afterwards the chapter is done.
    /// </summary>
    [Fact]
    public void A_duel_is_fought_by_the_hero_of_the_story_and_both_endings_make_it_whole()
    {
        var chapter = OpenDuel();
        foreach (var wins in (bool[])[true, false])
        {
            // A card that isn't selected needs one tap to select it and another to open it.
            if (!chapter.SelectedObj.Active)
                Tap(chapter.BG);
            Tap(chapter.BG);
            var told = game.Await<BiographyInfoUI>(ChapterPage);
            PlayedGame.Keep("story-ending");
            Assert.Equal(!wins, told.Awards[0].Received.Active);
            Assert.Equal(!wins, told.BioDesc.Text.EndsWith(Util.Fill("LOC_STORY_OTHER_ENDING", "")));
            Tap(told.StartBioButton);
            game.Until(static () => MenuManager.Instance.isPageShowed(StoryPage));
            ListenUntil(static () => VSLoading.IsUnderWay);
            // Escape during the loading of the duel must not stop it, so the clock of the duel is
            // awaited next.
            PlayedGame.Escape();
            game.Until(static () => Hufu.Pages.Duel.VSController2.Instance?.CurrentTime > 1);
            Assert.Equal(Util.sGetHeroNameByClass(LuBu), PlayedDuel.Stage.LeftHero.HeroName.Split('\n')[0]);
            // The first run attacks in every round to win. The second plans nothing, and its duel
            // serves as the lost one.
            if (wins)
                PlayedDuel.Plan([.. Enumerable.Repeat(VSInputType.ATTACK, Hufu.Pages.Duel.VSController2.MaxRound)]);
            game.LoseLink();
            game.LeaveDuel(game.AwaitResult().ReturnButton);
            // A won duel has an award of its own, which must be taken before the story can go on
            // to the award of the chapter.
            if (wins)
                TakeAward();
            ListenUntil(AwardPage);
            game.AwaitGone(StoryPage);
            TakeAward();
            Assert.Equal(!wins, chapter.DoneObj.Active);
        }
    }

    [Fact]
    public void A_story_s_duel_ends_the_story_while_its_hero_rests_and_can_be_fought_later()
    {
        var chapter = OpenDuel();
        // With the heroes resting, the story must close by itself and give the reason. Once the
        // rest is cleared, the same card must lead into the duel.
        Rest(600);
        Begin(chapter);
        ListenUntil(static () => !MenuManager.Instance.isPageShowed(StoryPage));
        Confirm("LOC_ERROR_CODE_DoTaskHeroInCD");
        Rest(0);
        Begin(chapter);
        ListenUntil(static () => Hufu.Pages.Duel.VSController2.Instance?.CurrentTime > 1);

        void Rest(uint seconds) => Arrange(player =>
        {
            // Zero clears the rest. Other values are counted from the server's present time, so
            // 600 means ten minutes from now.
            foreach (var hero in player.Heroes)
                hero.CdTime = seconds == 0 ? 0 : player.Realm.Now + seconds;
        });
    }

    /// <summary>Opens Lü Bu's story and returns its first chapter with a duel.</summary>
    private BioCountryItemUI OpenDuel()
    {
        var duel = BiographyStepsTable.Instance.find(static row => row is { CountryOrHeroID: LuBu, Action: ActionType.BATTLE_VS })!;
        Reach(LuBu, duel.ChapterID);
        return Choose(OpenHeroes(), LuBu).BioHeroChapter[duel.ChapterID - 1];
    }

    /// <summary>Uses the arrow buttons to scroll to the last chapter and back.</summary>
    private void LookAtTheLastChapter(BiographyHeroUI page)
    {
        // At the first chapter the back arrow is hidden, and at the last one the forth arrow. Each
        // move must come to rest before the arrows are checked.
        Assert.Equal((false, true), (page.Arrows.Back.Node.Active, page.Arrows.Forth.Node.Active));
        Tap(page.Arrows.Forth);
        game.Until(() => !page.ItemsScrollView.IsMoving);
        Assert.Equal((true, false), (page.Arrows.Back.Node.Active, page.Arrows.Forth.Node.Active));
        Tap(page.Arrows.Back);
        game.Until(() => !page.ItemsScrollView.IsMoving);
        Assert.False(page.Arrows.Back.Node.Active);
    }

    /// <summary>Unlocks a chapter: gives the player the hero with enough stars, and marks all earlier chapters as seen.</summary>
    private void Reach(int hero, int chapter)
    {
        // This must be read before Arrange gives the hero to the player, because afterwards the
        // hero is serving in any case. Welcome is called just for a hero who is new.
        var isStranger = !Player.IsServing(hero);
        Arrange(player =>
        {
            Recruiting.Give(player, (uint)hero).StarLevel = 5;
            // Stops short of the chapter itself: for chapter 2 just chapter 1 is marked, and for
            // chapter 1 none.
            for (var before = 1u; before < chapter; before++)
                player.Get<LocalServer.Quests.Stories>().MarkSeen(new StoryChapter(IsHero: true, (uint)hero, before), 0);
        });
        if (isStranger)
            game.Welcome();
    }

    private BiographyHeroUI Choose(BiographyHeroUI page, int heroClass)
    {
        // Single fails the test if the list has no card for this hero, or two. The name on the
        // page then proves that the tap chose the right one.
        Tap(page.HeroWrapContent.Items.Select(static item => item.trans.Get<BioHeroItemUI>()!).Single(card => card.HeroClass == heroClass).Paint);
        game.Settle();
        Assert.Equal(Util.sGetHeroNameByClass(heroClass), page.HeroName.Text);
        return page;
    }
}
