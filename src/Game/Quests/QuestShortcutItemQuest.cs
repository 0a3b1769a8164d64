/*
 * Fills a shortcut from a quest's data and chooses what its tap does. Init stores the id, then
 * UpdateQuest sets the labels and the tap action from the quest's state at that time. The tap
 * looks the quest up again by id, so it follows the state at the moment of the tap.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.State;

namespace Hufu.Game.Quests;

/// <summary>A shortcut to a quest in progress, or to the city hall if the quest is finished and can be handed in.</summary>
public sealed class QuestShortcutItemQuest : QuestShortcutItemBase
{
    private static readonly Color openColor = Color.Parse("DFD6C5");

    public override QuestShortcutItemType ItemType => QuestShortcutItemType.QUEST_SHORTCUT_ITEM_QUEST;

    public long QuestId { get; private set; }

    /// <summary>
    /// If the player has no quest with this id, the labels and the tap action stay as they were.
    /// </summary>
    public void Init(long questId)
    {
        QuestId = questId;
        if (Player.GetQuestByUid(questId) is { } quest)
            UpdateQuest(quest);
    }

    public override void TakeQuest() => QuestTrip.GoToHall();

    private void UpdateQuest(LocalQuestData quest)
    {
        var isDone = quest.CanSubmit();
        QuestPaint?.Texture = ResourceManager.getQuestIcon(quest.Row?.SubType ?? default);
        QuestName?.Text = quest.Name;
        QuestPlace?.Text = quest.GetCityString();
        QuestTarget?.Text = quest.GetTargetString();
        QuestDesc?.Text = quest.Row is { } row ? Util._T(row.Desc) : "";
        QuestProgress?.Text = Util._T("LOC_UI_PLAYER_INFO_PROPERTY_QUEST_PROGRESS") + (isDone ? $"{quest.GetTarget()}" : quest.GetProgressString());
        QuestTarget?.Color = isDone ? Verdict.GoodColor : openColor;
        QuestProgress?.Color = isDone ? Verdict.GoodColor : openColor;
        QuestCompleteTip?.Active = isDone;
        // In any other state, an action left from an earlier Init must go, or the tap would still
        // run it.
        if (quest.IsInProgress || isDone)
            OnTap(OnClickQuestButton);
        else
            Events.Of(QuestButton).Click.Clear();
    }

    private void OnClickQuestButton()
    {
        // Null if the quest is gone by now; then neither branch runs.
        var quest = Player.GetQuestByUid(QuestId);
        if (quest is { IsInProgress: true })
            QuestErrands.ExecuteQuest(quest);
        else if (quest?.CanSubmit() == true)
            QuestErrands.SubmitQuest();
    }
}
