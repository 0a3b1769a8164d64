using Hufu.LocalServer.World;
using Hufu.Tables;
using NetMsg;
using QuestKind = NetMsg.QuestType;

namespace Hufu.LocalServer.Quests;

/// <summary>Gives access to the properties that all kinds of quests have. Each kind stores them in its own message and table.</summary>
internal static class QuestTerms
{
    /// <summary>If a kind of quest has no table with award ids, the id of its award is this number plus the value of its QuestKind.</summary>
    private const int FirstAward = 200;

    extension(QuestInfoAck quest)
    {
        /// <summary>Award for finishing the quest.</summary>
        public Award? Reward
        {
            get => quest.Data.RecordOf(quest.Type).Award;
            set => quest.Data.RecordOf(quest.Type).Award = value;
        }

        /// <summary>Amount of work done so far. Only quests for work in a city have this value.</summary>
        public uint Done
        {
            get => Work(quest).CurTarget;
            set => Work(quest).CurTarget = value;
        }

        /// <summary>Amount of work that is needed to finish the quest. Only quests for work in a city have this value.</summary>
        public uint Target => Work(quest).Target;

        /// <summary>Id of the city where the work is done. Only quests for work in a city have this value.</summary>
        public uint City
        {
            get => Work(quest).CityId;
            set => Work(quest).CityId = value;
        }
    }

    public static QuestQuestCommonInfoData Rules(this Realm realm) => realm.Tables.Get<QuestQuestCommonInfoTable>().row(0);

    /// <summary>Returns the table row for the player's office, or the last row if the office has no row.</summary>
    /// <param name="isMeant">Checks whether a row is the one for the player's office.</param>
    public static TRow ForTitle<TRow>(this Table<TRow> rows, Predicate<TRow> isMeant)
        where TRow : class => rows.find(isMeant) ?? rows.row(rows.NumRows - 1);

    /// <summary>Returns the id of the award for a kind of quest. For some kinds, the award also depends on the player's office.</summary>
    public static int AwardOf(TableSet tables, QuestKind kind, int title) => kind switch
    {
        QuestKind.ConstructAgriculture => tables.Get<QuestConstructAgricultureTable>().ForTitle(row => row.Title == title).AwardID,
        QuestKind.ConstructBusiness => tables.Get<QuestConstructBusinessTable>().ForTitle(row => row.Title == title).AwardID,
        QuestKind.ConstructMilitary => tables.Get<QuestConstructMilitaryTable>().ForTitle(row => row.Title == title).AwardID,
        QuestKind.ConscriptionQuest => tables.Get<QuestConscriptionTable>().ForTitle(row => row.Title == title).AwardID,
        QuestKind.BattleCateran => tables.Get<QuestBattleCateranTable>().ForTitle(row => row.ID == title).AwardID,
        QuestKind.VisitQuest => tables.Get<QuestVisitTable>().ForTitle(row => row.Title == title).AwardID,
        QuestKind.Discovery => tables.Get<QuestDiscoveryTable>().ForTitle(row => row.Title == title).FindAwardID,
        QuestKind.Collection => tables.Get<QuestCollectionTable>().ForTitle(row => row.Title == title).AwardID,
        _ => FirstAward + (int)kind,
    };

    private static ICityWork Work(QuestInfoAck quest) => (ICityWork)quest.Data.RecordOf(quest.Type);
}
