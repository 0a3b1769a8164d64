using static Hufu.Game.Core.Const.TutorialChapter;

namespace Hufu.Pages.Tutorial;

/// <summary>The heroes.</summary>
public sealed class ChapterActionHeroStarUpMainUI() : ChapterActionBase(
    ("PageMain", CHAPTER_HEROSTARUP_MAIN_UI), ("PageHeroList", CHAPTER_HEROSTARUP_LISTPANEL), Light.Ring);

/// <summary>The first hero who can rise.</summary>
public sealed class ChapterActionHeroStarUpHeroList() : ChapterActionBase(
    ("PageHeroList", CHAPTER_HEROSTARUP_LISTPANEL), ("PageHeroInfo", CHAPTER_HEROSTARUP_HEROINFO), Light.Frame);

/// <summary>The way to his next star.</summary>
public sealed class ChapterActionHeroStarUpHeroInfo() : ChapterActionBase(
    ("PageHeroInfo", CHAPTER_HEROSTARUP_HEROINFO), ("PageStarUp", CHAPTER_HEROSTARUP_HEROINFO_BTN), Light.Frame);

/// <summary>The order to raise him.</summary>
public sealed class ChapterActionHeroStarUpUI() : ChapterActionBase(
    ("PageStarUp", CHAPTER_HEROSTARUP_UP), ("PageStarUp", CHAPTER_HEROSTARUP_UP), Light.Frame);
