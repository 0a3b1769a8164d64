using Hufu.LocalServer.World;
using Hufu.Tables;
using NetMsg;
using QuestKind = NetMsg.QuestType;

namespace Hufu.LocalServer.Quests;

/// <summary>What all kinds of quests have in common, although each keeps it in a record and a table of its own.</summary>
internal static class QuestTerms
{
    /// <summary>The kinds without a table of their own are paid by the award that lies so far behind their number.</summary>
    private const int FirstAward = 200;

    extension(QuestInfoAck quest)
    {
        /// <summary>What handing it in brings.</summary>
        public Award? Reward
        {
            get => quest.Data.RecordOf(quest.Type).Award;
            set => quest.Data.RecordOf(quest.Type).Award = value;
        }

        /// <summary>For work in a city: how much of it is done.</summary>
        public uint Done
        {
            get => Work(quest).CurTarget;
            set => Work(quest).CurTarget = value;
        }

        /// <summary>For work in a city: how much there is to do.</summary>
        public uint Target => Work(quest).Target;

        /// <summary>For work in a city: where.</summary>
        public uint City
        {
            get => Work(quest).CityId;
            set => Work(quest).CityId = value;
        }
    }

    public static QuestQuestCommonInfoData Rules(this Realm realm) => realm.Tables.Get<QuestQuestCommonInfoTable>().row(0);

    /// <summary>The row of a title, or the table's last for a title that has none.</summary>
    public static TRow ForTitle<TRow>(this Table<TRow> rows, Predicate<TRow> isMeant)
        where TRow : class => rows.find(isMeant) ?? rows.row(rows.NumRows - 1);

    /// <summary>The award that a kind of quest promises to the holder of a title.</summary>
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
