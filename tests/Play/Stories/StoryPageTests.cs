/*
 * Checks the pages around a story: the doors with their red dots, the list of heroes, and what a
 * story leaves on the screen when it is read, left or cut off. Most tests reach the pages with
 * taps. Where one special step matters, the test looks up its row in the step table and starts the
 * story right there, which spares it the steps before.
 */
using System.Numerics;
using Hufu.Engine;
using Hufu.Game.Ui;
using Hufu.LocalServer.Quests;
using Hufu.Pages.Common;
using Hufu.Pages.Stories;
using Hufu.Tables;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Play.Tests.Storytelling;

/// <summary>Tests the pages from which stories are opened.</summary>
public sealed class StoryPageTests : PlayedStory
{
    [Fact]
    public void The_entrances_to_the_stories_mark_new_chapters_and_open_the_small_wars_at_level_ten()
    {
        // Level 9 is one short of the level that opens the small wars. With the first country's
        // chapters seen, there is something new among the countries, so their red dot shows.
        Arrange(static player =>
        {
            player.Record.Level = 9;
            foreach (var row in BiographyCountryChapterTable.Instance.findByCountryId(BiographyCountryCountryTable.Instance.row(0).ID))
                player.Get<LocalServer.Quests.Stories>().MarkSeen(new StoryChapter(IsHero: false, (uint)row.CountryID, (uint)row.ChapterID), 0);
        });
        var doors = OpenDoors();
        PlayedGame.Keep("story-doors");
        Assert.Equal((true, true, true), (doors.RedPoints[0].Active, doors.RedPoints[1].Active, doors.LockTip.Active));
        // The small wars are still locked, so the tap brings up a notice.
        Tap(doors.MiniWorldWarBtn);
        game.Await(PAGE_CHAT_INDICATOR);

        // The red dot disappears when the player has seen everything new.
        Tap(doors.HeroButton);
        var heroes = game.Await<BiographyHeroUI>(HeroPage);
        foreach (var hero in heroes.HeroWrapContent.Items.Select(static item => item.trans.Get<BioHeroItemUI>()!).Where(static hero => hero.RedPoint.Active))
        {
            Tap(hero.Paint);
            // The filter is evaluated as the loop goes along, so it looks at the cards of the hero
            // just tapped, and at each dot when its turn comes.
            foreach (var chapter in heroes.BioHeroChapter.Where(static chapter => chapter.RedPoint.ActiveInTree))
            {
                Tap(chapter.BG);
                game.Settle();
                // The tap may have selected the card without opening the chapter, and then there
                // is no page to close.
                if (!IsUp(ChapterPage))
                    continue;
                PlayedGame.Escape();
                game.AwaitGone(ChapterPage);
            }

            // Having looked at the marked chapters is enough to clear the hero's dot. They don't
            // have to be played.
            Assert.False(hero.RedPoint.Active);
        }

        PlayedGame.Escape();
        doors = game.Await<BiographyUI>(Doors);
        Assert.False(doors.RedPoints[0].Active);
        Tap(doors.CountryButton);
        game.Await(CountryPage);
        PlayedGame.Escape();
        // For the countries, opening their page once is enough to clear the dot.
        Assert.False(game.Await<BiographyUI>(Doors).RedPoints[1].Active);
        PlayedGame.Escape();
        game.AwaitGone(Doors);
    }

    [Fact]
    public void The_list_of_heroes_is_moved_by_arrows_and_by_the_finger()
    {
        var page = OpenHeroes();
        PlayedGame.Step(40);
        Assert.Equal((false, true), (page.LeftArrowButton.Node.Active, page.RightArrowButton.Node.Active));
        Tap(page.RightArrowButton);
        PlayedGame.Step(100);
        var way = page.HeroScrollView.Panel.ClipOffset.X;
        // The offset is kept so that the drag can be measured from here. The finger moves 800
        // units to the left, and the list must follow by more than 500.
        Assert.True(way > 500 && page.LeftArrowButton.Node.Active);
        PlayedGame.Drag(new Vector2(400, -404), new Vector2(-400, -404));
        PlayedGame.Step(60);
        Assert.True(page.HeroScrollView.Panel.ClipOffset.X > way + 500);
        // Eight more taps bring the list to its end, where the right arrow disappears. The frames
        // after each tap give the list time to move.
        for (var i = 0; i < 8; i++)
        {
            Tap(page.RightArrowButton);
            PlayedGame.Step(60);
        }

        PlayedGame.Step(40);
        Assert.Equal((true, false), (page.LeftArrowButton.Node.Active, page.RightArrowButton.Node.Active));
    }

    [Fact]
    public void A_broken_link_leaves_the_reader_where_he_is()
    {
        // Takes the last chapter that can be entered, and breaks the link after its first talk.
        // The flag for a story's battle must then be off.
        Tap(OpenCountries().Chapters.Last(static card => card.EnterObj.ActiveInTree));
        Tap(game.Await<BiographyInfoUI>(ChapterPage).StartBioButton);
        Listen();
        game.LoseLinkInWorld();
        Assert.False(Player.IsBioHeroBattle);
    }

    [Fact]
    public void Clouds_do_not_stay_behind_a_story_that_is_left()
    {
        var row = BiographyStepsTable.Instance.find(static row => row.Action == ActionType.CLOUD_IN)!;
        BioHeroStoryUI.Show(isHero: false, row.CountryOrHeroID, row.ChapterID, null, row.Step);
        // The story is left while the clouds cover the screen, because that is when they could
        // stay behind.
        game.Until(static () => UILoadingCloud.Instance!.Mask.Active);
        PlayedGame.Escape();
        game.AwaitGone(StoryPage);
        // Gives the clouds time to go, since they need not vanish together with the story's page.
        PlayedGame.Step(60);
        Assert.False(UILoadingCloud.Instance!.Mask.Active);
    }

    [Fact]
    public void A_hero_in_the_picture_stands_on_the_ground_and_leaves_it_to_speak()
    {
        var row = BiographyStepsTable.Instance.find(static row => row.Pic.StartsWith("@hero", StringComparison.Ordinal))!;
        BioHeroStoryUI.Show(isHero: false, row.CountryOrHeroID, row.ChapterID, null, row.Step);
        game.Until(static () => IsUp(Talk));
        game.Settle();
        PlayedGame.Keep("story-picture-hero");
        var picture = Story.Pic.Node.Get<Image>()!;
        // The interface has its origin in the middle, so the lower edge of the screen is at minus
        // half its height. On a screen 1280 high that is -640, which a picture 800 high reaches
        // with its middle at -240.
        Assert.Equal((true, -Screen.Height / 2), (picture.Node.ActiveInTree, picture.Node.LocalPosition.Y - picture.Height / 2));
        var speaker = PlayedGame.Find<DialogUI>(Talk).Speaker.CharacterPaint;
        // Taps on until the speaker shows the same texture as the picture. The picture must be
        // hidden by then, or the hero would be seen twice.
        ListenUntil(() => speaker.Node.ActiveInTree && speaker.Texture == picture.Texture);
        Assert.False(picture.Node.ActiveInTree);
    }

    [Fact]
    public void The_last_page_of_a_story_shows_its_text_and_calls_back_once()
    {
        var calls = 0;
        MenuHelper.ShowBioHeroComplete("The oath still holds.", () => calls++);
        game.See("The oath still holds.");
        game.Until(static () => IsUp(PAGE_BIO_HERO_INFO_COMPLETE));
        PlayedGame.Keep("story-closing");
        game.Until(() => calls > 0);
        game.AwaitGone(PAGE_BIO_HERO_INFO_COMPLETE);
        // The page is gone now. The extra frames would reveal a second call.
        PlayedGame.Step(60);
        Assert.Equal(1, calls);
    }
}
