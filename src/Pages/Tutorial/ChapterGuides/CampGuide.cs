using static Hufu.Game.Core.Const.Menu;
using static Hufu.Game.Core.Const.TutorialChapter;
using Guide = Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.Pages.Tutorial;

/// <summary>The way to the camp, for the headquarters.</summary>
public sealed class ChapterActionCampBaseMainUI() : ChapterActionBase(
    (PAGE_MAIN, CHAPTER_CAMPBASE_MAIN_UI), (PAGE_CAMP, CHAPTER_CAMPBASE_MAIN_UI), Light.Ring, (PAGE_CAMP, CHAPTER_CAMPBASE_BASEBTN));

/// <summary>The headquarters.</summary>
public sealed class ChapterActionCampBaseCampUI() : ChapterActionBase(
    (PAGE_CAMP, CHAPTER_CAMPBASE_BASEBTN), (PAGE_CAMP_LEVEL_UP, CHAPTER_CAMPBASE_BASEBTN), Light.Frame);

/// <summary>The way to the headquarters' next level.</summary>
public sealed class ChapterActionCampBaseLevelUp() : ChapterActionBase(
    (PAGE_CAMP, CHAPTER_CAMPBASE_LEVELUP), (PAGE_CAMP_LEVEL_UP, CHAPTER_CAMPBASE_LEVELUP), Light.Ring);

/// <summary>The order to build.</summary>
public sealed class ChapterActionCampBaseLevelBtn() : ChapterActionBase(
    (PAGE_CAMP_LEVEL_UP, CHAPTER_CAMPBASE_UPBTN), (PAGE_CAMP_LEVEL_UP, CHAPTER_CAMPBASE_UPBTN), Light.Frame);

/// <summary>The order to build, until the work has begun.</summary>
public sealed class ChapterActionCampBaseUpUI() : ChapterActionBase(
    (PAGE_CAMP_LEVEL_UP, CHAPTER_CAMPBASE_UPBTN), (PAGE_CAMP_LEVEL_UP, CHAPTER_CAMPBASE_UPUI), Light.Frame);

/// <summary>The fields.</summary>
public sealed class ChapterActionCampFarmlandCamp() : ChapterActionBase(
    (PAGE_CAMP, CHAPTER_CAMP_FARMLAND_CAMP), (PAGE_CAMP, CHAPTER_CAMP_FARMLAND_CAMP), Light.Frame);

/// <summary>The way to the camp, for the market.</summary>
public sealed class ChapterActionCampMarket() : ChapterActionBase(
    (PAGE_MAIN, CHAPTER_CAMPMARKET_MAIN_UI), (PAGE_MAIN, CHAPTER_CAMPMARKET_MAIN_UI), Light.Ring, (PAGE_CAMP, CHAPTER_CAMPMARKET_CAMP_UI));

/// <summary>The market.</summary>
public sealed class ChapterActionCampUI() : ChapterActionBase(
    (PAGE_CAMP, CHAPTER_CAMPMARKET_CAMP_UI), (PAGE_CAMP, CHAPTER_CAMPMARKET_CAMP_UI), Light.Frame);

/// <summary>The way to a building's next level.</summary>
public sealed class ChapterActionCampMarketLevelUp() : ChapterActionBase(
    (PAGE_CAMP, CHAPTER_CAMPMARKET_CAMP_LEVEL), (PAGE_CAMP_LEVEL_UP, CHAPTER_CAMPMARKET_CAMP_LEVEL), Light.Ring);

/// <summary>The order to build.</summary>
public sealed class ChapterActionCampMarketLevelUPUI() : ChapterActionBase(
    (PAGE_CAMP_LEVEL_UP, CHAPTER_CAMPMARKET_CAMP_LEVEL_UI), (PAGE_CAMP_LEVEL_UP, CHAPTER_CAMPMARKET_CAMP_LEVEL_UI), Light.Frame);

/// <summary>The way to the camp, for its provisions.</summary>
public sealed class ChapterActionCampProvisionsMainUI() : ChapterActionBase(
    (PAGE_MAIN, CHAPTER_CAMPPRIVISIONS_MAIN_UI), (PAGE_CAMP, CHAPTER_CAMPPRIVISIONS_MAIN_UI), Light.Ring, (PAGE_CAMP, Guide.DATA_CAMP_RESOURCE_BUTTON));

/// <summary>The provisions that wait to be taken in.</summary>
public sealed class ChapterActionCampProvisionsNode() : ChapterActionBase(
    (PAGE_CAMP, CHAPTER_CAMPPRIVISIONS_BTN), (PAGE_CAMP, CHAPTER_CAMPPRIVISIONS_BTN), Light.Ring);

/// <summary>The way into the valley, where fields, woods and mines lie.</summary>
public sealed class ChapterActionCampValley() : ChapterActionBase(
    (PAGE_CAMP, Guide.DATA_CAMP_RESOURCE_BUTTON), (PAGE_CAMP, Guide.EVENT_CAMP_SHOW_RESOURCE_PANEL_SHOW_END), Light.Ring,
    (PAGE_CAMP, Guide.DATA_CAMP_RESOURCE_PANEL_CLOSE_BUTTON));
