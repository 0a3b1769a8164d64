/*
 * Gives the story tests short names for the pages and the steps they share: opening the lists of
 * stories, starting a chapter and tapping through talks. The way in leads from the main page over
 * the doors to the list of heroes or countries. Begin then starts a chapter, and Listen or
 * ListenUntil carries the story on to the point a test wants to look at.
 */
using Hufu.Game.Ui;
using Hufu.Pages.Main;
using Hufu.Pages.Stories;
using Hufu.Play.Tests.Battle;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Play.Tests.Storytelling;

/// <summary>Base of tests that play the stories of heroes and countries.</summary>
public abstract class PlayedStory : PlayedBattle
{
    protected const string Doors = PAGE_BIO;
    protected const string HeroPage = PAGE_BIO_HERO;
    protected const string CountryPage = PAGE_BIO_COUNTRY_COUNTRY;
    protected const string ChapterPage = PAGE_BIO_INFO_UI;
    protected const string StoryPage = PAGE_BIO_HERO_INFO_STORY;
    protected const string Talk = PAGE_DIALOG;
    protected const string AwardPage = PAGE_BAG_USE_ITEM;

    protected static BioHeroStoryUI Story => PlayedGame.Find<BioHeroStoryUI>(StoryPage);

    /// <summary>Taps until the talk is over.</summary>
    protected void Listen()
    {
        // Remembers the panel's visit number and taps until it changes. This ends the taps with
        // the present talk, whatever page comes next.
        game.Until(static () => IsUp(Talk));
        var talk = MenuManager.Instance.ShowPanels.Single(static panel => panel.PageName == Talk);
        for (var visit = talk.Visit; talk.Visit == visit;)
            PlayedGame.Tap(0, -400);
    }

    /// <summary>Taps through talks until a condition is met.</summary>
    protected void ListenUntil(Func<bool> isSo) => game.Until(() =>
    {
        if (isSo())
            return true;
        if (IsUp(Talk))
            PlayedGame.Tap(0, -400);
        return false;
    });

    /// <summary>
    /// Waits for the page to settle as well, so the caller can tap on it at once.
    /// </summary>
    protected void ListenUntil(string page)
    {
        ListenUntil(() => IsUp(page));
        game.Settle();
    }

    protected static bool IsUp(string page) => MenuManager.Instance.getPageState(page) == MenuPanel.Status.SHOW;

    protected void TakeAward() => game.TakeAward();

    /// <summary>Opens a chapter and starts it.</summary>
    protected void Begin(BioCountryItemUI chapter)
    {
        // Expects the card to be selected already, because a first tap on another card merely
        // selects it.
        Tap(chapter.BG);
        Tap(game.Await<BiographyInfoUI>(ChapterPage).StartBioButton);
        game.Until(static () => MenuManager.Instance.isPageShowed(StoryPage));
    }

    protected BiographyUI OpenDoors()
    {
        Tap(PlayedGame.Find<FeatureBar>(PAGE_MAIN).BottomButtons[1]);
        return game.Await<BiographyUI>(Doors);
    }

    protected BiographyHeroUI OpenHeroes()
    {
        Tap(OpenDoors().HeroButton);
        return game.Await<BiographyHeroUI>(HeroPage);
    }

    protected BiographyCountryCountryUI OpenCountries()
    {
        Tap(OpenDoors().CountryButton);
        return game.Await<BiographyCountryCountryUI>(CountryPage);
    }
}
