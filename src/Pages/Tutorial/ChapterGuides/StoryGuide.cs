using static Hufu.Game.Core.Const.Menu;
using static Hufu.Game.Core.Const.TutorialChapter;

namespace Hufu.Pages.Tutorial;

/// <summary>Points at the button that opens the stories. Used when the tutorial leads the player to the story of a country.</summary>
public sealed class ChapterActionBiographyCountryMainUI() : ChapterActionBase(
    (PAGE_MAIN, CHAPTER_BIOGRAPHYCOUNTRY_MAIN_UI), (PAGE_BIO, CHAPTER_BIOGRAPHYCOUNTRY_MAIN_UI), Light.Ring);

/// <summary>Points at the button that opens the stories of the countries.</summary>
public sealed class ChapterActionBiographyCountryUI() : ChapterActionBase(
    (PAGE_BIO, CHAPTER_BIOGRAPHYCOUNTRY_BIO_PAGE), (PAGE_BIO_COUNTRY_CHAPTER, CHAPTER_BIOGRAPHYCOUNTRY_CHAPTER), Light.Frame);

/// <summary>In the list of a country's chapters, points at the chapter that the player should open.</summary>
public sealed class ChapterActionBiographyCountryChapter() : ChapterActionBase(
    (PAGE_BIO_COUNTRY_CHAPTER, CHAPTER_BIOGRAPHYCOUNTRY_CHAPTER), (PAGE_BIO_INFO_UI, CHAPTER_BIOGRAPHYCOUNTRY_CHAPTER), Light.Frame);

/// <summary>Points at the button that starts the chapter.</summary>
public sealed class ChapterActionBiographyCountryInfo() : ChapterActionBase(
    (PAGE_BIO_INFO_UI, CHAPTER_BIOGRAPHYCOUNTRY_INFO), (PAGE_BIO_INFO_UI, CHAPTER_BIOGRAPHYCOUNTRY_INFO), Light.Frame);

/// <summary>Points at the main screen's button for the stories. This is the first step on the way to the story of a hero.</summary>
public sealed class ChapterActionBiographyHeroMainUI() : ChapterActionBase(
    (PAGE_MAIN, CHAPTER_BIOGRAPHYHERO_MAIN_UI), (PAGE_BIO, CHAPTER_BIOGRAPHYHERO_BIO_PAGE), Light.Ring);

/// <summary>Points at the button that opens the list of the heroes' stories.</summary>
public sealed class ChapterActionBiographyHeroUI() : ChapterActionBase(
    (PAGE_BIO, CHAPTER_BIOGRAPHYHERO_BIO_PAGE), (PAGE_BIO_HERO, CHAPTER_BIOGRAPHYHERO_BIO_PAGE), Light.Frame);
