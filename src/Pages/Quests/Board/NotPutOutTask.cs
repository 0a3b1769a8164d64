using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.State;
using Hufu.Tables;
using NetMsg;

namespace Hufu.Pages.Quests;

/// <summary>A row of the board of reward quests. Shows a quest that is still posted, or one that the player has accepted.</summary>
public sealed class NotPutOutTask : Component
{
    public Image TaskIcon;
    public Label TaskName;
    public Label TaskTarget;
    public Label TaskRank;
    public Node TaskReceive;
    public Node IsCommit;
    public Node IsComplete;
    public Node IsGiveUp;
    public Node SelectedObj;

    public LocalQuestData? QuestData { get; private set; }

    public RewardQuest? RewardQuestData { get; private set; }

    /// <summary>Id of the quest in this row. The id stays the same when the player accepts the quest.</summary>
    public long QuestId => QuestData?.UID ?? (long)(RewardQuestData?.Id ?? 0);

    public void InitTask(LocalQuestData quest)
    {
        QuestData = quest;
        RewardQuestData = null;
        Show(quest.Row, quest.GetTargetString(), quest.QuestState, rank: "");
    }

    public void InitTask(RewardQuest posted)
    {
        QuestData = null;
        RewardQuestData = posted;
        var rank = TitleRankTable.Instance.findByTitle((int)posted.Title);
        Show(PostedQuests.RowOf(posted), PostedQuests.GetTargetString(posted), QuestState.NotAcceptQuest, rank == null ? "" : Util._T(rank.RankName));
    }

    private void Show(QuestQuestData? row, string target, QuestState state, string rank)
    {
        TaskName.Text = row == null ? "" : Util._T(row.Name);
        TaskIcon.Texture = ResourceManager.getQuestIcon(row?.SubType ?? default);
        TaskTarget.Text = target;
        TaskRank.Text = rank;
        TaskReceive.Active = state == QuestState.AcceptQuest;
        IsCommit.Active = state == QuestState.FinishQuest;
        IsComplete.Active = state == QuestState.SubmitQuest;
        IsGiveUp.Active = state == QuestState.GiveUpQuest;
    }
}
