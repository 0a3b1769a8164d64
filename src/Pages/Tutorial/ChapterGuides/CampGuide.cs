using static Hufu.Game.Core.Const.Menu;
using static Hufu.Game.Core.Const.TutorialChapter;
using Guide = Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.Pages.Tutorial;

/// <summary>Points at the button that opens the camp. Used when the tutorial leads the player to the upgrade of the headquarters.</summary>
public sealed class ChapterActionCampBaseMainUI() : ChapterActionBase(
    (PAGE_MAIN, CHAPTER_CAMPBASE_MAIN_UI), (PAGE_CAMP, CHAPTER_CAMPBASE_MAIN_UI), Light.Ring, (PAGE_CAMP, CHAPTER_CAMPBASE_BASEBTN));

/// <summary>Points at the headquarters.</summary>
public sealed class ChapterActionCampBaseCampUI() : ChapterActionBase(
    (PAGE_CAMP, CHAPTER_CAMPBASE_BASEBTN), (PAGE_CAMP_LEVEL_UP, CHAPTER_CAMPBASE_BASEBTN), Light.Frame);

/// <summary>Points at the upgrade button beside the headquarters.</summary>
public sealed class ChapterActionCampBaseLevelUp() : ChapterActionBase(
    (PAGE_CAMP, CHAPTER_CAMPBASE_LEVELUP), (PAGE_CAMP_LEVEL_UP, CHAPTER_CAMPBASE_LEVELUP), Light.Ring);

/// <summary>Points at the button that starts the upgrade.</summary>
public sealed class ChapterActionCampBaseLevelBtn() : ChapterActionBase(
    (PAGE_CAMP_LEVEL_UP, CHAPTER_CAMPBASE_UPBTN), (PAGE_CAMP_LEVEL_UP, CHAPTER_CAMPBASE_UPBTN), Light.Frame);

/// <summary>Points at the button that starts the upgrade, until the work has begun.</summary>
public sealed class ChapterActionCampBaseUpUI() : ChapterActionBase(
    (PAGE_CAMP_LEVEL_UP, CHAPTER_CAMPBASE_UPBTN), (PAGE_CAMP_LEVEL_UP, CHAPTER_CAMPBASE_UPUI), Light.Frame);

/// <summary>Points at the farm in the camp.</summary>
public sealed class ChapterActionCampFarmlandCamp() : ChapterActionBase(
    (PAGE_CAMP, CHAPTER_CAMP_FARMLAND_CAMP), (PAGE_CAMP, CHAPTER_CAMP_FARMLAND_CAMP), Light.Frame);

/// <summary>Points at the button that opens the camp. Used when the tutorial leads the player to the upgrade of the market.</summary>
public sealed class ChapterActionCampMarket() : ChapterActionBase(
    (PAGE_MAIN, CHAPTER_CAMPMARKET_MAIN_UI), (PAGE_MAIN, CHAPTER_CAMPMARKET_MAIN_UI), Light.Ring, (PAGE_CAMP, CHAPTER_CAMPMARKET_CAMP_UI));

/// <summary>Points at the market.</summary>
public sealed class ChapterActionCampUI() : ChapterActionBase(
    (PAGE_CAMP, CHAPTER_CAMPMARKET_CAMP_UI), (PAGE_CAMP, CHAPTER_CAMPMARKET_CAMP_UI), Light.Frame);

/// <summary>Points at the upgrade button beside the market.</summary>
public sealed class ChapterActionCampMarketLevelUp() : ChapterActionBase(
    (PAGE_CAMP, CHAPTER_CAMPMARKET_CAMP_LEVEL), (PAGE_CAMP_LEVEL_UP, CHAPTER_CAMPMARKET_CAMP_LEVEL), Light.Ring);

/// <summary>Points at the button that starts the upgrade.</summary>
public sealed class ChapterActionCampMarketLevelUPUI() : ChapterActionBase(
    (PAGE_CAMP_LEVEL_UP, CHAPTER_CAMPMARKET_CAMP_LEVEL_UI), (PAGE_CAMP_LEVEL_UP, CHAPTER_CAMPMARKET_CAMP_LEVEL_UI), Light.Frame);

/// <summary>Points at the button that opens the camp. Used when the tutorial shows the player how to collect provisions.</summary>
public sealed class ChapterActionCampProvisionsMainUI() : ChapterActionBase(
    (PAGE_MAIN, CHAPTER_CAMPPRIVISIONS_MAIN_UI), (PAGE_CAMP, CHAPTER_CAMPPRIVISIONS_MAIN_UI), Light.Ring, (PAGE_CAMP, Guide.DATA_CAMP_RESOURCE_BUTTON));

/// <summary>Points at the provisions that can be collected.</summary>
public sealed class ChapterActionCampProvisionsNode() : ChapterActionBase(
    (PAGE_CAMP, CHAPTER_CAMPPRIVISIONS_BTN), (PAGE_CAMP, CHAPTER_CAMPPRIVISIONS_BTN), Light.Ring);

/// <summary>Points at the button to the valley, which contains the fields, woods and mines.</summary>
public sealed class ChapterActionCampValley() : ChapterActionBase(
    (PAGE_CAMP, Guide.DATA_CAMP_RESOURCE_BUTTON), (PAGE_CAMP, Guide.EVENT_CAMP_SHOW_RESOURCE_PANEL_SHOW_END), Light.Ring,
    (PAGE_CAMP, Guide.DATA_CAMP_RESOURCE_PANEL_CLOSE_BUTTON));
