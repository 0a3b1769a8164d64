using Hufu.Game.Core;
using Hufu.Tables;
using NetMsg;
using QuestType = NetMsg.QuestType;

namespace Hufu.Game.State;

/// <summary>One quest that the player holds; the same record stays through all updates.</summary>
public sealed partial class LocalQuestData
{
    public long UID { get; set; }

    public QuestType QuestType { get; set; }

    /// <summary>What the quest asks for; only the part that belongs to its type is set.</summary>
    public QuestData? QuestData { get; set; }

    public QuestState QuestState { get; set; }

    /// <summary>Taken from the board where players post quests.</summary>
    public bool IsRewardQuest { get; set; }

    /// <summary>Shared with the player by another one.</summary>
    public bool IsSharedQuest { get; set; }

    /// <summary>The title that the quest belongs to.</summary>
    public int Title { get; set; }

    /// <summary>The design row of its type.</summary>
    public QuestQuestData? Row => QuestQuestTable.Instance.findById((int)QuestType);

    /// <summary>What quests of its type are called.</summary>
    public string Name => Row is { } row ? Util._T(row.Name) : "";

    /// <summary>Others do the quest for the player.</summary>
    public bool IsPutOut => QuestState == QuestState.DeputedQuest;

    public bool IsInProgress => QuestState == QuestState.AcceptQuest;

    public bool IsDone => QuestState == QuestState.SubmitQuest;

    public bool IsGiveUp => QuestState == QuestState.GiveUpQuest;

    public bool CanSubmit() => QuestState == QuestState.FinishQuest;

    /// <summary>Is handed in on a page of its own, and can be as soon as it is accepted.</summary>
    public bool CamSubmit_Spe() => IsInProgress && QuestType is QuestType.HandInItem or QuestType.Collection;

    /// <summary>What handing it in brings.</summary>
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
