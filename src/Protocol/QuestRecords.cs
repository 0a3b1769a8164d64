namespace NetMsg;

/// <summary>What the records of all kinds of quests have.</summary>
public interface IQuestRecord
{
    /// <summary>What handing it in brings.</summary>
    Award? Award { get; set; }
}

/// <summary>The record of work in a city.</summary>
public interface ICityWork : IQuestRecord
{
    uint CityId { get; set; }

    /// <summary>How much of it is done.</summary>
    uint CurTarget { get; set; }

    /// <summary>How much there is to do.</summary>
    uint Target { get; set; }
}

public partial class QuestConsAgriculture : ICityWork;

public partial class QuestConsBusiness : ICityWork;

public partial class QuestConsMilitary : ICityWork;

public partial class QuestConscription : ICityWork;

public partial class QuestBattle : IQuestRecord;

public partial class QuestVisit : IQuestRecord;

public partial class QuestDiscovery : IQuestRecord;

public partial class QuestCollection : IQuestRecord;

public partial class QuestBattleTeam : IQuestRecord;

public partial class QuestHandInItem : IQuestRecord;

public partial class QuestBefriend : IQuestRecord;

public partial class QuestInduce : IQuestRecord;

public partial class QuestPurchase : IQuestRecord;

/// <content>The record of a kind.</content>
public partial class QuestData
{
    public IQuestRecord RecordOf(QuestType kind) => kind switch
    {
        QuestType.ConstructAgriculture => Agriculture,
        QuestType.ConstructBusiness => Business,
        QuestType.ConstructMilitary => ConsMill,
        QuestType.BattleCateran => Battle,
        QuestType.VisitQuest => Visit,
        QuestType.ConscriptionQuest => Conscription,
        QuestType.Discovery => Discovery,
        QuestType.Collection => Collection,
        QuestType.BattleTeam => BattleTeam,
        QuestType.HandInItem => HandInItem,
        QuestType.Befriend => Befriend,
        QuestType.Induce => Induce,
        QuestType.Purchase => Purchase,
        _ => throw new ArgumentOutOfRangeException(nameof(kind)),
    };
}
