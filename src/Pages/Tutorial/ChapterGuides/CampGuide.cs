using static Hufu.Game.Core.Const.TutorialChapter;
using Guide = Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.Pages.Tutorial;

/// <summary>The way to the camp, for the headquarters.</summary>
public sealed class ChapterActionCampBaseMainUI() : ChapterActionBase(
    ("PageMain", CHAPTER_CAMPBASE_MAIN_UI), ("PageCamp", CHAPTER_CAMPBASE_MAIN_UI), Light.Ring, ("PageCamp", CHAPTER_CAMPBASE_BASEBTN));

/// <summary>The headquarters.</summary>
public sealed class ChapterActionCampBaseCampUI() : ChapterActionBase(
    ("PageCamp", CHAPTER_CAMPBASE_BASEBTN), ("PageCampLevelUp", CHAPTER_CAMPBASE_BASEBTN), Light.Frame);

/// <summary>The way to the headquarters' next level.</summary>
public sealed class ChapterActionCampBaseLevelUp() : ChapterActionBase(
    ("PageCamp", CHAPTER_CAMPBASE_LEVELUP), ("PageCampLevelUp", CHAPTER_CAMPBASE_LEVELUP), Light.Ring);

/// <summary>The order to build.</summary>
public sealed class ChapterActionCampBaseLevelBtn() : ChapterActionBase(
    ("PageCampLevelUp", CHAPTER_CAMPBASE_UPBTN), ("PageCampLevelUp", CHAPTER_CAMPBASE_UPBTN), Light.Frame);

/// <summary>The order to build, until the work has begun.</summary>
public sealed class ChapterActionCampBaseUpUI() : ChapterActionBase(
    ("PageCampLevelUp", CHAPTER_CAMPBASE_UPBTN), ("PageCampLevelUp", CHAPTER_CAMPBASE_UPUI), Light.Frame);

/// <summary>The fields.</summary>
public sealed class ChapterActionCampFarmlandCamp() : ChapterActionBase(
    ("PageCamp", CHAPTER_CAMP_FARMLAND_CAMP), ("PageCamp", CHAPTER_CAMP_FARMLAND_CAMP), Light.Frame);

/// <summary>The way to the camp, for the market.</summary>
public sealed class ChapterActionCampMarket() : ChapterActionBase(
    ("PageMain", CHAPTER_CAMPMARKET_MAIN_UI), ("PageMain", CHAPTER_CAMPMARKET_MAIN_UI), Light.Ring, ("PageCamp", CHAPTER_CAMPMARKET_CAMP_UI));

/// <summary>The market.</summary>
public sealed class ChapterActionCampUI() : ChapterActionBase(
    ("PageCamp", CHAPTER_CAMPMARKET_CAMP_UI), ("PageCamp", CHAPTER_CAMPMARKET_CAMP_UI), Light.Frame);

/// <summary>The way to a building's next level.</summary>
public sealed class ChapterActionCampMarketLevelUp() : ChapterActionBase(
    ("PageCamp", CHAPTER_CAMPMARKET_CAMP_LEVEL), ("PageCampLevelUp", CHAPTER_CAMPMARKET_CAMP_LEVEL), Light.Ring);

/// <summary>The order to build.</summary>
public sealed class ChapterActionCampMarketLevelUPUI() : ChapterActionBase(
    ("PageCampLevelUp", CHAPTER_CAMPMARKET_CAMP_LEVEL_UI), ("PageCampLevelUp", CHAPTER_CAMPMARKET_CAMP_LEVEL_UI), Light.Frame);

/// <summary>The way to the camp, for its provisions.</summary>
public sealed class ChapterActionCampProvisionsMainUI() : ChapterActionBase(
    ("PageMain", CHAPTER_CAMPPRIVISIONS_MAIN_UI), ("PageCamp", CHAPTER_CAMPPRIVISIONS_MAIN_UI), Light.Ring, ("PageCamp", Guide.DATA_CAMP_RESOURCE_BUTTON));

/// <summary>The provisions that wait to be taken in.</summary>
public sealed class ChapterActionCampProvisionsNode() : ChapterActionBase(
    ("PageCamp", CHAPTER_CAMPPRIVISIONS_BTN), ("PageCamp", CHAPTER_CAMPPRIVISIONS_BTN), Light.Ring);

/// <summary>The way into the valley, where fields, woods and mines lie.</summary>
public sealed class ChapterActionCampValley() : ChapterActionBase(
    ("PageCamp", Guide.DATA_CAMP_RESOURCE_BUTTON), ("PageCamp", Guide.EVENT_CAMP_SHOW_RESOURCE_PANEL_SHOW_END), Light.Ring,
    ("PageCamp", Guide.DATA_CAMP_RESOURCE_PANEL_CLOSE_BUTTON));
