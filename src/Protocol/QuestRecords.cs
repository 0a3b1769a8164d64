namespace NetMsg;

/// <summary>The data that all types of quests have in common.</summary>
public interface IQuestRecord
{
    /// <summary>The award for handing in the quest.</summary>
    Award? Award { get; set; }
}

/// <summary>The data of a quest for work in a city, such as developing its agriculture or conscripting soldiers.</summary>
public interface ICityWork : IQuestRecord
{
    uint CityId { get; set; }

    /// <summary>How much of the required work is already done.</summary>
    uint CurTarget { get; set; }

    /// <summary>Amount of work that is required.</summary>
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

/// <content>The data of a quest. There is one property for each type of quest, such as <c>Visit</c>. Only the property for this quest's type is set.
/// <see cref="RecordOf"/> returns the property for a given type.</content>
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
