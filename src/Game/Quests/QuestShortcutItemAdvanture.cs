using Hufu.Game.Core;
using Hufu.Game.State;
using Hufu.Game.Ui;
using Hufu.Game.World;
using Hufu.Tables;
using Adventure = Hufu.Game.State.AdvantureDataNew.EventData;

namespace Hufu.Game.Quests;

/// <summary>
/// A shortcut to an adventure. Once the adventure is finished, the shortcut leads to the camp, where the player can collect the award.
/// </summary>
public sealed class QuestShortcutItemAdvanture : QuestShortcutItemBase
{
    public override QuestShortcutItemType ItemType => QuestShortcutItemType.QUEST_SHORTCUT_ITEM_ADVANTURE;

    public int WareId { get; private set; }

    public int EventId { get; private set; }

    public void Init(int wareId, int eventId)
    {
        WareId = wareId;
        EventId = eventId;
        if (Player.AdvDataNew.getEvent(wareId, eventId) is { } adventure)
            UpdateQuest(adventure);
        OnTap(OnClickQuestButton);
    }

    public override void TakeQuest()
    {
        if (IPlayerFigure.Current is { IsMoving: true, IsPause: false } figure)
            figure.Pause();
        Util.EnterCamp(null);
    }

    /// <summary>
    /// Whether the task list stays open when the player selects this adventure. True if the adventure continues on a page in front of the list.
    /// </summary>
    private static bool KeepsTasksOpen(Adventure adventure) => adventure is { Time: <= 0 } or { IsOver: true } or { BaseData.Type: NewAdvEventType.AWARD }
        or { BaseData.SubType: NewAdvEventSubType.SEARCH_GENERALS or NewAdvEventSubType.CRUSADE_THIEVES or NewAdvEventSubType.GOVERNANCE_FIEFDOMS };

    private void UpdateQuest(Adventure adventure)
    {
        var isDone = adventure.Status == NewAdvEventState.FINISHED;
        var enemy = EnemyEnemyTable.Instance.findById((int)adventure.EnemyTeamId);
        QuestName?.Text = Util._T(adventure.BaseData.Name);
        QuestDesc?.Text = adventure.Description;
        QuestPlace?.Text = Util.AreaOfRoad((int)adventure.EnemyPath);
        QuestTarget?.Text = enemy == null ? "" : Util.Fill("LOC_UI_FONT_SANS_TASK_BATTLE", Util._T(enemy.Name1));
        QuestProgress?.Text = Util._T(isDone ? "LOC_UI_QUEST_FINISHED" : "LOC_UI_QUEST_NOT_FINISHED");
        QuestCompleteTip?.Active = isDone;
    }

    private void OnClickQuestButton()
    {
        if (Player.AdvDataNew.getEvent(WareId, EventId) is not { } adventure)
            return;
        if (adventure.Status == NewAdvEventState.FINISHED)
        {
            TakeQuest();
            return;
        }

        Player.AdvDataNew.AdvEventDealWith(adventure, isDialogEnd: false);
        if (!KeepsTasksOpen(adventure))
            MenuManager.Instance.hidePage(Const.Menu.PAGE_WORLD_TASK_PANEL_UI);
    }
}
