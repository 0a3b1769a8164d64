using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Ui;

namespace Hufu.Pages.Goals;

/// <summary>The window with all tasks of the player. It has a tab for each <see cref="TaskType"/>.</summary>
public sealed class TaskPanelUI : PopupPage
{
    private static readonly string[] captions =
        ["LOC_UI_FONT_SERIF_TASK_GOAL", "LOC_UI_FONT_SERIF_TASK_WORLD", "LOC_UI_FONT_SERIF_TASK_TITLE", "LOC_UI_FONT_SERIF_TASK_ADVANCED"];

    public Button BackButton;
    public UIButtonName[] TaskButtons;
    public Node NoTitleTasks;

    /// <summary>
    /// The red dot on the tab for goals. Shown if the player can claim the award of a goal. <see cref="QuestTip"/> is the same for quests.
    /// </summary>
    public Node GoalTip;
    public Node QuestTip;

    private static MenuManager Pages => MenuManager.Instance;

    protected override void _init_()
    {
        LeaveBy(BackButton.Node);
        foreach (var (tab, caption) in TaskButtons.Zip(captions))
            tab.InitName(Util._T(caption) + Util._T("LOC_UI_FONT_SERIF_TASK_TASK"));
        UIButtonName.LetChoose(TaskButtons, tab => OpenWindowUI((TaskType)tab));
    }

    protected override void Follow(Following on)
    {
        ShowTips();
        on.Hear([Player.OnGoalChanged, Player.OnQuestChanged, Player.OnQuestListAction], ShowTips);
        on.Hear(Const.UIEvents.EVENT_QUEST_SHORTCUT_ITEM_TASK_PANEL_BACK, Leave);
    }

    /// <summary>
    /// Opens the separate page with the tasks of the selected tab. Waits for the next frame, because that page could otherwise open behind this one.
    /// </summary>
    protected override void _showEnd() => CallLater(0, OpenFirstTab);

    /// <summary>Closes this page, and also the separate page that shows the content of the selected tab.</summary>
    protected override void _submit_()
    {
        CancelLater(OpenFirstTab);
        Pages.hidePage(Const.Menu.PAGE_WORLD_TASK_PANEL_UI);
    }

    private void ShowTips()
    {
        GoalTip.Active = Player.GoalPlayerData.Chapter?.Foremost is { IsDue: true };
        QuestTip.Active = Player.GetQuestCanSubmit().Count > 0;
    }

    private void OpenFirstTab() => OpenWindowUI(InitialData is TaskType asked && Enum.IsDefined(asked) ? asked : TaskType.GoalTask);

    private void OpenWindowUI(TaskType tab)
    {
        UIButtonName.MarkChosen(TaskButtons, (int)tab);
        NoTitleTasks.Active = tab == TaskType.TitleTask;
        if (tab == TaskType.TitleTask)
            Pages.hidePage(Const.Menu.PAGE_WORLD_TASK_PANEL_UI);
        else if (Pages.isPageShowed(Const.Menu.PAGE_WORLD_TASK_PANEL_UI))
            Pages.sendEvent(Const.UIEvents.EVENT_WORLD_TASK_PANEL_INITDATA, new Const.WorldTaskInitData(tab));
        else
            Pages.showPage(Const.Menu.PAGE_WORLD_TASK_PANEL_UI, tab);
    }
}
