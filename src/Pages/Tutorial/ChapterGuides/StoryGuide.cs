using static Hufu.Game.Core.Const.TutorialChapter;

namespace Hufu.Pages.Tutorial;

/// <summary>The stories, for the one of the country.</summary>
public sealed class ChapterActionBiographyCountryMainUI() : ChapterActionBase(
    ("PageMain", CHAPTER_BIOGRAPHYCOUNTRY_MAIN_UI), ("PageBiography", CHAPTER_BIOGRAPHYCOUNTRY_MAIN_UI), Light.Ring);

/// <summary>The story of the country.</summary>
public sealed class ChapterActionBiographyCountryUI() : ChapterActionBase(
    ("PageBiography", CHAPTER_BIOGRAPHYCOUNTRY_BIO_PAGE), ("PageBiographyCountryChapter", CHAPTER_BIOGRAPHYCOUNTRY_CHAPTER), Light.Frame);

/// <summary>Its chapter.</summary>
public sealed class ChapterActionBiographyCountryChapter() : ChapterActionBase(
    ("PageBiographyCountryChapter", CHAPTER_BIOGRAPHYCOUNTRY_CHAPTER), ("PageBiographyInfoUI", CHAPTER_BIOGRAPHYCOUNTRY_CHAPTER), Light.Frame);

/// <summary>The beginning of its next part.</summary>
public sealed class ChapterActionBiographyCountryInfo() : ChapterActionBase(
    ("PageBiographyInfoUI", CHAPTER_BIOGRAPHYCOUNTRY_INFO), ("PageBiographyInfoUI", CHAPTER_BIOGRAPHYCOUNTRY_INFO), Light.Frame);

/// <summary>The stories, for those of heroes.</summary>
public sealed class ChapterActionBiographyHeroMainUI() : ChapterActionBase(
    ("PageMain", CHAPTER_BIOGRAPHYHERO_MAIN_UI), ("PageBiography", CHAPTER_BIOGRAPHYHERO_BIO_PAGE), Light.Ring);

/// <summary>The stories of heroes.</summary>
public sealed class ChapterActionBiographyHeroUI() : ChapterActionBase(
    ("PageBiography", CHAPTER_BIOGRAPHYHERO_BIO_PAGE), ("PageBiographyHero", CHAPTER_BIOGRAPHYHERO_BIO_PAGE), Light.Frame);
