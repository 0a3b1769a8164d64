/*
 * Plays the country stories by tapping through the pages as a player does, and checks which
 * chapters and countries open, finish or pay an award. The tests prepare the player's progress
 * with Finish, which writes seen chapters to the local server, and then open the page and start a
 * chapter from its card. FightOn carries a started story to its award and leaves the award for the
 * caller to take. Card finds a country's card on the open page, so a page must be open before it
 * is called.
 */
using System.Numerics;
using Hufu.Game.Core;
using Hufu.Game.Ui;
using Hufu.LocalServer.Quests;
using Hufu.Pages.Duel;
using Hufu.Pages.Stories;
using Hufu.Play.Tests.Duel;
using Hufu.Tables;

namespace Hufu.Play.Tests.Storytelling;

/// <summary>Tests the stories of the countries.</summary>
public sealed class CountryStoryTests : PlayedStory
{
    private static List<BiographyCountryCountryData> Countries => BiographyCountryCountryTable.Instance.filter(static _ => true);

    [Fact]
    public void The_last_chapter_opens_the_next_country_and_a_long_story_has_a_second_page()
    {
        var last = Countries[^1];
        var before = Countries[^2];
        // The slice drops the last country, so `except: 1` applies to the one before it. One
        // unseen chapter there is what still locks the last country.
        Finish(Countries[..^1], except: 1);
        var page = OpenCountries();
        PlayedGame.Keep("story-countries");
        Assert.Equal((Util._T(before.Name), true), (page.CountryName.Text, Card(page, last).IsLock));
        // A tap on a locked card must leave the chosen country as it was, although it moves the
        // list.
        Tap(Card(page, last).BG);
        Assert.Equal(Util._T(before.Name), page.CountryName.Text);
        var chapters = page.Chapters.Where(static card => card.Node.Active).ToList();
        // The counts agree only if no two visible chapters share a picture texture.
        Assert.Equal(chapters.Count, chapters.Select(static card => card.Picture.Texture).Distinct().Count());
        var chapter = chapters[^1];
        Assert.True(chapter.EnterObj.Active);
        Tap(chapter);
        Tap(game.Await<BiographyInfoUI>(ChapterPage).StartBioButton);
        FightOn();
        TakeAward();
        Assert.True(chapter.Finished.Active);
        Assert.False(Card(page, last).IsLock);
        Tap(chapter);
        Assert.True(game.Await<BiographyInfoUI>(ChapterPage).Awards[0].Received.Active);
        PlayedGame.Keep("story-chapter-heard");
        PlayedGame.Escape();
        game.AwaitGone(ChapterPage);

        // The card is unlocked now, so this tap must select its country. The list doesn't scroll, because an earlier tap has already moved the card
        // to the middle.
        Tap(Card(page, last).BG);
        Assert.Equal(Util._T(last.Name), page.CountryName.Text);
        Tap(Card(page, before).BG);
        Assert.Equal(Util._T(before.Name), page.CountryName.Text);

        // When the player releases the list, it stops at the next card.
        PlayedGame.Drag(new Vector2(-610, 0), new Vector2(-610, 200));
        PlayedGame.Step(40);
        Assert.Equal((Util._T(last.Name), false), (page.CountryName.Text, page.NextPageButton.Node.Active));

        // Progress changes while the page is open, so the page is left and entered again from the
        // doors to show it. It then opens on its second page. The first page holds seven cards,
        // chapters 1 to 7, so the second starts with chapter 8.
        Finish([last], except: 3);
        PlayedGame.Escape();
        Tap(game.Await<BiographyUI>(Doors).CountryButton);
        page = game.Await<BiographyCountryCountryUI>(CountryPage);
        PlayedGame.Keep("story-countries-second");
        Assert.Equal((2, 8), (page.Chapters.Count(static card => card.Node.Active), page.Chapters[0].ChapterId));
        Assert.Single(page.Backs, static back => back.Active);
        Tap(page.NextPageButton);
        Assert.Equal((7, 1), (page.Chapters.Count(static card => card.Node.Active), page.Chapters[0].ChapterId));
    }

    [Fact]
    public void A_duel_asks_who_fights_and_can_be_left()
    {
        // Ids above 1000 belong to countries, so this condition passes over the duels in heroes'
        // stories.
        var duel = BiographyStepsTable.Instance.find(static row => row is { CountryOrHeroID: > 1000, Action: ActionType.BATTLE_VS })!;
        var chapters = BiographyCountryChapterTable.Instance.findByCountryId(duel.CountryOrHeroID);
        // Counts the duel's chapter and those after it. With seven chapters and the duel in
        // chapter 3, five stay unseen, and chapter 3 is the next one to play.
        var unseen = chapters.Count(chapter => chapter.ChapterID >= duel.ChapterID);
        // Finish applies `except` to the last country of the list. The duel's country must
        // therefore come last, which holds as long as the table is ordered by id.
        Finish(Countries.FindAll(country => country.ID <= duel.CountryOrHeroID), except: unseen);
        var page = OpenCountries();
        Begin();
        // Stops while the chooser is still on its way, so that Escape is pressed before it is up.
        // The chooser must appear all the same, and the story must stay open beneath it.
        ListenUntil(static () => MenuManager.Instance.IsOnItsWay(PlayedDuel.Chooser));
        PlayedGame.Escape();
        ListenUntil(PlayedDuel.Chooser);
        Assert.True(IsUp(StoryPage));
        // With the chooser up, Escape leads to a question, and its YesButton leaves the story.
        PlayedGame.Escape();
        game.Tap("YesButton");
        game.AwaitGone(StoryPage);
        game.Settle();

        Begin();
        ListenUntil(PlayedDuel.Chooser);
        var hero = game.PickChampion();
        Tap(game.Await<VSChooseHeroUI>(PlayedDuel.Chooser).StartBtn);
        game.AwaitCharge();
        // The stage's text can go on after a line break, so just its first line is compared with
        // the name.
        Assert.Equal(Util._T(hero.BaseHeroData.Name1), PlayedDuel.Stage.LeftHero.HeroName.Split('\n')[0]);
        PlayedDuel.Plan([.. Enumerable.Repeat(VSInputType.ATTACK, VSController2.MaxRound)]);
        game.LeaveDuel(game.AwaitResult().ReturnButton);
        Assert.True(Player.BattleResult);
        // This takes the award that follows the won duel. The story then goes on, and the second
        // award ends the chapter.
        TakeAward();
        FightOn();
        TakeAward();
        // Chapter numbers start at 1 and the cards at index 0.
        Assert.True(page.Chapters[duel.ChapterID - 1].Finished.Active);

        void Begin()
        {
            Tap(page.Chapters[duel.ChapterID - 1]);
            Tap(game.Await<BiographyInfoUI>(ChapterPage).StartBioButton);
        }
    }

    [Fact]
    public void A_lost_battle_leads_back_into_the_story_of_the_country()
    {
        Finish(Countries[..1], except: 2);
        Tap(OpenCountries().Chapters.Last(static card => card.EnterObj.ActiveInTree));
        Tap(game.Await<BiographyInfoUI>(ChapterPage).StartBioButton);
        ListenUntil(InfoPage);
        MarchOut();
        Charge();
        Retreat(FightPage.RetreatButton);
        GoHome(DefeatPage);
        // After the defeat the story resumes with one more talk and then closes without an award,
        // so the chapter must still be unfinished.
        Listen();
        game.AwaitGone(StoryPage);
        var page = game.Await<BiographyCountryCountryUI>(CountryPage);
        Assert.Equal((Util._T(Countries[0].Name), false), (page.CountryName.Text, page.Chapters[2].Finished.Active));
    }

    /// <summary>
    /// The pattern drops inactive cards and children without this component. Single then fails the
    /// test if the country has no active card or more than one.
    /// </summary>
    private static BiographyCountryCountry Card(BiographyCountryCountryUI page, BiographyCountryCountryData country) =>
        page.BioRoot.Node.Children.Select(static node => node.Get<BiographyCountryCountry>()).Single(card => card is { Node.Active: true } && card.CountryId == country.ID)!;

    /// <summary>Taps through the story up to its award, and skips a battle on the way.</summary>
    private void FightOn()
    {
        // Either page can come first, depending on whether the rest of the story holds a battle.
        // One battle is skipped at most, because after it the method waits for the award alone.
        ListenUntil(static () => IsUp(AwardPage) || IsUp(InfoPage));
        if (!IsUp(InfoPage))
            return;
        Tap(Engage().SkipBtn);
        ListenUntil(AwardPage);
    }

    /// <summary>Marks the stories of these countries as seen, except for the last chapters of the last country.</summary>
    /// <param name="except">Number of chapters of the last country that stay unseen.</param>
    private void Finish(IReadOnlyList<BiographyCountryCountryData> countries, int except) => Arrange(player =>
    {
        foreach (var country in countries)
        {
            var chapters = BiographyCountryChapterTable.Instance.findByCountryId(country.ID);
            // Countries before the last are marked whole. If the last has seven chapters and
            // `except` is 2, its first five are marked. If `except` is larger than the number of
            // chapters, Take gets a negative count and marks none.
            var count = country == countries[^1] ? chapters.Count - except : chapters.Count;
            foreach (var chapter in chapters.Take(count))
                player.Get<LocalServer.Quests.Stories>().MarkSeen(new StoryChapter(IsHero: false, (uint)country.ID, (uint)chapter.ChapterID), 0);
        }
    });
}
