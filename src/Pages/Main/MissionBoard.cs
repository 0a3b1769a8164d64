using Hufu.Game.Core;
using Hufu.Game.Quests;
using Hufu.Game.State;
using Hufu.Game.Ui;
using NetMsg;

namespace Hufu.Pages.Main;

/// <summary>
/// Starts the next action for a quest, for example a ride to a city. Other parts of the game request this with events. Also contains the <see
/// cref="GoalCard"/>, which shows the next goal on the main screen.
/// </summary>
public sealed class MissionBoard : PagePart
{
    /// <summary>The default quest: one whose award can be collected, or else the first one in progress.</summary>
    private static LocalQuestData? Foremost => Player.GetQuestCanSubmit().FirstOrDefault() ?? Player.Quest.FirstOrDefault(static quest => quest.IsInProgress);

    protected override void Follow(Following on)
    {
        on.Hear<Const.SubBuildingEnterArgs>(Const.UIEvents.EVENT_MAIN_UI_TASK_SHOW, place => Node.Active = place.enter);
        on.Hear<Const.UpdateMainQuestState>(Const.UIEvents.EVENT_MAIN_UPDATE_QUEST_STATE, GoOnWith);
        on.Hear(Const.UIEvents.EVENT_MAIN_GUIDE_QUEST, Guide);
        on.Hear<Const.QuestTaskData>(Const.UIEvents.EVENT_QUEST_SHORTCUT_ITEM_QUEST_EXECUTE, ExecuteQuestEvent);
        on.Hear(Const.UIEvents.EVENT_QUEST_SHORTCUT_ITEM_QUEST_SUBMIT, QuestErrands.SubmitQuest);
        on.Hear(Const.UIEvents.EVENT_QUEST_SHORTCUT_ITEM_TASK_QUEST, QuestTrip.GoToHall);
        on.AtEnd(QuestTrip.Cancel);
    }

    private static void ExecuteQuestEvent(Const.QuestTaskData task)
    {
        if (task.quest != null)
            QuestErrands.ExecuteQuest(task.quest);
    }

    private static void GoOnWith(Const.UpdateMainQuestState wish)
    {
        if (Player.GetQuestByUid(wish.questId) is { QuestState: QuestState.AcceptQuest } quest && (wish.isExecuteElse || quest == Foremost))
            Pass(Const.UIEvents.EVENT_QUEST_SHORTCUT_ITEM_QUEST_EXECUTE, quest);
    }

    private static void Guide()
    {
        var quest = Foremost;
        var isToDo = quest is { QuestState: QuestState.AcceptQuest };
        Pass(isToDo ? Const.UIEvents.EVENT_QUEST_SHORTCUT_ITEM_QUEST_EXECUTE : Const.UIEvents.EVENT_QUEST_SHORTCUT_ITEM_TASK_QUEST, quest);
    }

    private static void Pass(string name, LocalQuestData? quest) => MenuManager.Instance.sendEvent(name, new Const.QuestTaskData(quest, isPutOut: false));
}
