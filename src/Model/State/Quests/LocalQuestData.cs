using Hufu.Game.Core;
using Hufu.Tables;
using NetMsg;
using QuestType = NetMsg.QuestType;

namespace Hufu.Game.State;

/// <summary>A quest that the player has. When the server changes the quest, this object is updated, not replaced.</summary>
public sealed partial class LocalQuestData
{
    public long UID { get; set; }

    public QuestType QuestType { get; set; }

    /// <summary>
    /// Details of the quest. <c>QuestData</c> has one property for each type of quest. For example, a quest to visit a hero has its details in
    /// <c>Visit</c>.
    /// </summary>
    public QuestData? QuestData { get; set; }

    public QuestState QuestState { get; set; }

    /// <summary>Whether another player has posted the quest on the reward board.</summary>
    public bool IsRewardQuest { get; set; }

    /// <summary>Whether another player has shared the quest with this player.</summary>
    public bool IsSharedQuest { get; set; }

    /// <summary>Id of the title (office) that the quest belongs to.</summary>
    public int Title { get; set; }

    /// <summary>The table row of the quest's type.</summary>
    public QuestQuestData? Row => QuestQuestTable.Instance.findById((int)QuestType);

    /// <summary>Name of the quest's type.</summary>
    public string Name => Row is { } row ? Util._T(row.Name) : "";

    /// <summary>Whether other players are doing the quest for the player.</summary>
    public bool IsPutOut => QuestState == QuestState.DeputedQuest;

    public bool IsInProgress => QuestState == QuestState.AcceptQuest;

    public bool IsDone => QuestState == QuestState.SubmitQuest;

    public bool IsGiveUp => QuestState == QuestState.GiveUpQuest;

    public bool CanSubmit() => QuestState == QuestState.FinishQuest;

    /// <summary>Returns whether the player can hand in resources or items for the quest.</summary>
    public bool CamSubmit_Spe() => IsInProgress && QuestType is QuestType.HandInItem or QuestType.Collection;

    /// <summary>Returns the award that the player gets for the quest.</summary>
    public Award? GetAwardId() => QuestType switch
    {
        QuestType.ConstructAgriculture => QuestData?.Agriculture?.Award,
        QuestType.ConstructBusiness => QuestData?.Business?.Award,
        QuestType.ConstructMilitary => QuestData?.ConsMill?.Award,
        QuestType.BattleCateran => QuestData?.Battle?.Award,
        QuestType.VisitQuest => QuestData?.Visit?.Award,
        QuestType.ConscriptionQuest => QuestData?.Conscription?.Award,
        QuestType.Discovery => QuestData?.Discovery?.Award,
        QuestType.Collection => QuestData?.Collection?.Award,
        QuestType.BattleTeam => QuestData?.BattleTeam?.Award,
        QuestType.HandInItem => QuestData?.HandInItem?.Award,
        QuestType.Befriend => QuestData?.Befriend?.Award,
        QuestType.Induce => QuestData?.Induce?.Award,
        QuestType.Purchase => QuestData?.Purchase?.Award,
        _ => null,
    };

    public void UpdateQuest(QuestInfoAck info)
    {
        UID = (long)info.Uid;
        QuestType = info.Type;
        QuestData = info.Data?.Clone();
        QuestState = info.State;
        IsRewardQuest = info.IsRewardQuest;
        IsSharedQuest = info.IsSharedQuest;
        Title = (int)info.Title;
        deputySeconds = (int)info.DeputeLeftTime;
        if (IsPutOut)
            SetQuestStartTime();
    }
}
