/*
 * Fills the task list and the detail area for one task type at a time. SetShowUI turns goals,
 * adventures or quests into TaskEntry records, then either selects the first one or shows the
 * empty state. The list calls FillRow for its cells, and a click on a row calls Select. Each entry
 * carries delegates for its award and its button, so Select needs no knowledge of the kind of
 * task. TaskPanelUI picks the type, through the initial data or an event.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Quests;
using Hufu.Game.State;
using Hufu.Game.Ui;
using Hufu.Tables;
using Adventure = Hufu.Game.State.AdvantureDataNew.EventData;

namespace Hufu.Pages.Goals;

/// <summary>The content of a tab on the task page: a list of tasks, and beside it the target and the award of the selected one.</summary>
public sealed class WorldTaskPanelUI : PopupPage
{
    public UIBetterWrapContent TaskWrapContent;
    public Node NormalObj;
    public Image Picture;
    public Label NormalTaskName;
    public Label NormalTaskDesc;
    public Label NormalTaskDescLabel;
    public Label NormalTaskGoal;
    public Label NormalTaskGoalLabel;
    public Label Progress;
    public Label NormalTaskAwardLabel;
    public PrizeRow NormalTaskAward;
    public Node Empty;
    public Image EmptyPicture;
    public Label EmptyLabel;
    public QuestShortcutItemQuest QuestShortItemQuest;
    public QuestShortcutItemAdvanture QuestShortItemAdvanture;
    public Button GoalTaskButton;

    private TaskType tab;
    private List<TaskEntry> entries = [];
    /// <summary>
    /// Index into entries. FillRow compares each row with it, so it has to change before the list
    /// is redrawn.
    /// </summary>
    private int selected;

    protected override void _init_()
    {
        var task = Util._T("LOC_UI_FONT_SANS_MAIN_TASK");
        NormalTaskDesc.Text = task + Util._T("LOC_UI_FONT_SANS_TASK_DESC");
        NormalTaskGoal.Text = task + Util._T("LOC_UI_FONT_SANS_TASK_GOAL");
        NormalTaskAwardLabel.Text = task + Util._T("LOC_UI_FONT_SANS_TASK_AWARD");
        GoalTaskButton.Click.Set(OnClickGoalButton);
        TaskWrapContent.onUpdateItem = cell => FillRow(cell.trans.Get<TaskRow>()!, cell.actualIndex);
    }

    /// <summary>
    /// TaskPanelUI passes the tab's type as initial data. Without a TaskType there, the page falls
    /// back to quests.
    /// </summary>
    protected override void _prepare_() => SetShowUI(InitialData as TaskType? ?? TaskType.WorldTask);

    protected override void Follow(Following on)
    {
        // TaskPanelUI sends this when the page is already open, so switching tabs refills it in
        // place.
        on.Hear<Const.WorldTaskInitData>(Const.UIEvents.EVENT_WORLD_TASK_PANEL_INITDATA, order => SetShowUI(order.type));
        on.Hear(Player.OnGoalChanged, () =>
        {
            // Rebuilding moves the selection back to the first row, so a changed goal must not do
            // this on the other tabs.
            if (tab == TaskType.GoalTask)
                SetShowUI(tab);
        });
    }

    protected override void Leave()
    {
        // TaskPanelUI hears this event and leaves too, so closing the content also closes the
        // window with the tabs.
        MenuManager.Instance.sendEvent(Const.UIEvents.EVENT_QUEST_SHORTCUT_ITEM_TASK_PANEL_BACK);
        base.Leave();
    }

    private void SetShowUI(TaskType type)
    {
        tab = type;
        // The goal tab has at most one entry, the chapter's foremost goal, and only if its Row
        // exists, because EntryOf reads Row without a check. Types without a case of their own get
        // the quests.
        entries = type switch
        {
            TaskType.GoalTask => Player.GoalPlayerData.Chapter?.Foremost is { Row: not null } goal ? [EntryOf(goal)] : [],
            TaskType.AdvancedTask => Player.AdvDataNew.getEventsToDo().ConvertAll(EntryOf),
            _ => [.. Player.Quest.Where(static quest => quest.IsInProgress || quest.CanSubmit()).Select(EntryOf)],
        };
        NormalObj.Active = entries.Count > 0;
        Empty.Active = entries.Count == 0;
        GoalTaskButton.Node.Active = type == TaskType.GoalTask && entries.Count > 0;
        QuestShortItemAdvanture.Node.Active = type == TaskType.AdvancedTask;
        QuestShortItemQuest.Node.Active = type is not (TaskType.GoalTask or TaskType.AdvancedTask);
        selected = 0;
        // An empty list still needs one row for the "no tasks" text: Max(1, 0) is 1, and FillRow
        // then passes null to that row.
        TaskWrapContent.Show(Math.Max(1, entries.Count));
        if (entries.Count > 0)
            Select(0);
        else
            SetShowEmpty();
    }

    /// <summary>Tells the player that there are no tasks. The buttons then lead to places where the player can get new ones.</summary>
    private void SetShowEmpty()
    {
        EmptyLabel.Text = Util._T(tab switch
        {
            TaskType.GoalTask => "LOC_UI_FONT_SANS_TASK_GOAL_EMPTY",
            TaskType.AdvancedTask => "LOC_UI_FONT_SANS_TASK_ADVANCE_EMPTY",
            _ => "LOC_UI_FONT_SANS_TASK_EMPTY",
        });
        EmptyPicture.Texture = ResourceManager.getPaintBackground(tab switch
        {
            TaskType.GoalTask => PaintBG.PALACE_DAY,
            TaskType.AdvancedTask => PaintBG.CAMP_TALK,
            _ => PaintBG.CITY_HALL,
        });
        QuestShortItemQuest.InitEmpty();
        QuestShortItemAdvanture.InitEmpty();
    }

    /// <summary>
    /// The goal's progress text serves as the target, so Progress stays empty. The picture falls
    /// back to the chapter's if the goal's type has none. Arm only changes the button's caption,
    /// since OnClickGoalButton handles the click in both cases.
    /// </summary>
    private TaskEntry EntryOf(LocalGoalItem goal) => new(
        Util._T(goal.Row!.Name), Util._T(goal.Row.Desc), goal.ProgressText, Progress: "", ChapterLook.Painting(goal.Row.Type) ?? ChapterLook.Painting(Player.GoalPlayerData.Chapter!),
        goal.IsDue, row => row.Show(Util.sGenerateAwardFromData(goal.Row.AwardID)),
        () => GoalTaskButton.Text = Util._T(goal.IsDue ? "LOC_GOAL_CLAIM" : "LOC_UI_FONT_SANS_TASK_GOTO"));

    /// <summary>
    /// Progress is shown only for a target above 1: a quest with target 5 has it, one with target 1
    /// doesn't.
    /// </summary>
    private TaskEntry EntryOf(LocalQuestData quest) => new(
        quest.Name, quest.Row is { } kind ? Util._T(kind.Desc) : "", quest.GetTargetString(),
        quest.GetTarget() > 1 ? quest.ProgressText : "", PictureOf(quest), quest.CanSubmit(), row => row.Show(quest.GetAwardId()),
        () => QuestShortItemQuest.Init(quest.UID));

    private TaskEntry EntryOf(Adventure adventure) => new(
        Util._T(adventure.BaseData.Name), adventure.Description, Target: "", Progress: "", ResourceManager.getPaintBackground(adventure.BaseData.Background),
        IsDone: false, row => row.Show(adventure.AwardFor(GovernanceCondition.FullScore, otherwise: ^1)),
        () => QuestShortItemAdvanture.Init(adventure.WareId, adventure.EventId));

    /// <summary>
    /// Returns a picture of the building where the quest has to be done. If it isn't done in a building, returns a picture of a road.
    /// </summary>
    private static Texture? PictureOf(LocalQuestData quest)
    {
        var place = quest.GetBackgroundPaint();
        return ResourceManager.getPaintBackground(place == 0 ? PaintBG.ON_THE_ROAD : place);
    }

    private void FillRow(TaskRow row, int place)
    {
        // The count check keeps the placeholder row from looking chosen, since its place 0 equals
        // the initial selection.
        row.Show(entries.ElementAtOrDefault(place), isChosen: place == selected && entries.Count > 0);
        // The handler captures the place, so it has to be set again whenever the cell is filled
        // for another index.
        Events.Of(row).Click.Set(() => Select(place));
    }

    private void Select(int place)
    {
        // Clicking the placeholder row ends here, because entries has nothing at that index.
        if (entries.ElementAtOrDefault(place) is not { } entry)
            return;
        selected = place;
        // Redraws the rows so that the mark moves from the old row to the new one.
        TaskWrapContent.UpdateAllItem();
        Picture.Texture = entry.Picture;
        NormalTaskName.Text = entry.Name;
        NormalTaskDescLabel.Text = entry.Description;
        NormalTaskGoalLabel.Text = entry.Target;
        Progress.Text = entry.Progress;
        NormalTaskGoal.Node.Active = entry.Target.Length > 0;
        entry.ShowAward(NormalTaskAward);
        // Must follow ShowAward, which fills the row whose count decides whether the caption is
        // shown.
        NormalTaskAwardLabel.Node.Active = NormalTaskAward.Root.Count > 0;
        entry.Arm();
    }

    private void OnClickGoalButton()
    {
        Leave();
        Player.PursueGoal();
    }
}
