using static Hufu.Game.Core.Const.Menu;
using static Hufu.Game.Core.Const.TutorialChapter;

namespace Hufu.Pages.Tutorial;

/// <summary>Points at the button that opens the list of the player's heroes.</summary>
public sealed class ChapterActionHeroStarUpMainUI() : ChapterActionBase(
    (PAGE_MAIN, CHAPTER_HEROSTARUP_MAIN_UI), (PAGE_HERO_LIST, CHAPTER_HEROSTARUP_LISTPANEL), Light.Ring);

/// <summary>Points at the first hero who can get another star.</summary>
public sealed class ChapterActionHeroStarUpHeroList() : ChapterActionBase(
    (PAGE_HERO_LIST, CHAPTER_HEROSTARUP_LISTPANEL), (PAGE_HERO_INFO, CHAPTER_HEROSTARUP_HEROINFO), Light.Frame);

/// <summary>Points at the button to the page where the hero gets a star.</summary>
public sealed class ChapterActionHeroStarUpHeroInfo() : ChapterActionBase(
    (PAGE_HERO_INFO, CHAPTER_HEROSTARUP_HEROINFO), (PAGE_STAR_UP, CHAPTER_HEROSTARUP_HEROINFO_BTN), Light.Frame);

/// <summary>Points at the button that gives the selected hero another star.</summary>
public sealed class ChapterActionHeroStarUpUI() : ChapterActionBase(
    (PAGE_STAR_UP, CHAPTER_HEROSTARUP_UP), (PAGE_STAR_UP, CHAPTER_HEROSTARUP_UP), Light.Frame);
