using Hufu.Game.Ui;
using static Hufu.Game.Core.Const.Menu;
using static Hufu.Game.Core.Const.TutorialChapter;

namespace Hufu.Pages.Tutorial;

/// <summary>Points at the button that unfolds the menu, which contains the banquets.</summary>
public sealed class ChapterActionBanquetMainUI() : ChapterActionBase(
    (PAGE_MAIN, CHAPTER_BANQUET_MAIN_UI), (PAGE_MAIN, CHAPTER_BANQUET_MAIN_UI), Light.Ring, (PAGE_MAIN, CHAPTER_BANQUET_GRID));

/// <summary>Points at the button of the banquets.</summary>
public sealed class ChapterActionBanquetGrid() : ChapterActionBase(
    (PAGE_MAIN, CHAPTER_BANQUET_GRID), (PAGE_BANQUET_LIST, CHAPTER_BANQUET_MAIN_UI), Light.Frame);

/// <summary>Points at the first banquet in the list. If the player has none, tells them to prepare one.</summary>
public sealed class ChapterActionBanquetListUI() : ChapterActionBase(
    (PAGE_BANQUET_LIST, CHAPTER_BANQUET_UI_PANEL), (PAGE_BANQUET, CHAPTER_BANQUET_PREPARE), Light.Frame)
{
    internal static bool HasNone => Player.GetBanquetList().Count < 1;

    protected override bool IsPassed => HasNone;

    public override void Show()
    {
        if (HasNone)
            Tip.Say("LOC_UI_NEED_OPEN_BANQUET");
        base.Show();
    }
}

/// <summary>Points at the button for drinking a toast with the guests.</summary>
public sealed class ChapterActionBanquetPrepare() : ChapterActionBase(
    (PAGE_BANQUET, CHAPTER_BANQUET_PREPARE), (PAGE_BANQUET_PREPARE, CHAPTER_BANQUET_PREPARE), Light.Ring)
{
    protected override bool IsPassed => ChapterActionBanquetListUI.HasNone;
}
