using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Ui;

namespace Hufu.Pages.Goals;

/// <summary>The line above the current goal on the main screen. Shows the chapter and its progress, and has a button for all tasks.</summary>
public sealed class MainTaskInfoUI : MenuPanel
{
    public Button ChapterButton;
    public Label ChapterName;
    public Label ChapterProgress;
    public Node AwardTip;
    public Button TasksButton;

    /// <summary>True while the player is in the camp, where the current goal is hidden.</summary>
    private bool isGoalHidden;

    protected override void _init_()
    {
        ChapterButton.Click.Set(OpenChapter);
        Door.Lead(TasksButton, Const.Menu.PAGE_TASK_PANEL_UI, TaskType.GoalTask);
    }

    protected override void Follow(Following on)
    {
        on.Hear(Player.OnGoalChanged, Refresh);
        on.Hear(Const.UIEvents.EVENT_MAIN_HIDE_TOP_GRID_PANEL, () => StandAlone(true));
        on.Hear(Const.UIEvents.EVENT_MAIN_SHOW_TOP_GRID_PANEL, () => StandAlone(false));
        StandAlone(MenuManager.Instance.isPageShowed(Const.Menu.PAGE_CAMP));
    }

    protected override void _showEnd() => Guiding.Show(Const.Menu.PAGE_MAIN, Guide.DATA_MAIN_TASK_INFO_CHAPTER_BUTTON, ChapterButton);

    private static void OpenChapter()
    {
        Guiding.Tell(Const.Menu.PAGE_GOAL_PANEL_UI, Guide.EVENT_MAIN_TASK_INFO_CLICK_CHAPTER);
        MenuManager.Instance.showPage(Const.Menu.PAGE_GOAL_PANEL_UI);
    }

    private void StandAlone(bool isAlone)
    {
        isGoalHidden = isAlone;
        Refresh();
    }

    private void Refresh()
    {
        var chapter = Player.GoalPlayerData.Chapter;
        ChapterButton.Node.Active = chapter?.Row != null;
        if (chapter?.Row is not { } row)
            return;
        ChapterName.Text = Util._T(row.Title);
        ChapterProgress.Text = $"{chapter.Finished}/{chapter.Goals.Count}";
        AwardTip.Active = chapter.IsAwardDue || (isGoalHidden && chapter.Foremost is { IsDue: true });
    }
}
