using Hufu.LocalServer.Account;
using Hufu.LocalServer.Battle;
using Hufu.LocalServer.Shop;
using Hufu.Tables;
using NetMsg;
using QuestKind = NetMsg.QuestType;

namespace Hufu.LocalServer.Quests;

/// <summary>Draws up the work that a lord has for a ruler of a certain title.</summary>
internal static class CityHall
{
    private const int QuestCount = 8;

    private static readonly QuestKind[] kinds =
    [
        QuestKind.ConstructAgriculture, QuestKind.ConstructBusiness, QuestKind.ConstructMilitary,
        QuestKind.ConscriptionQuest, QuestKind.VisitQuest, QuestKind.Collection, QuestKind.BattleCateran, QuestKind.Discovery,
    ];

    /// <summary>Replaces every quest that nobody has taken on.</summary>
    public static void Renew(Player player)
    {
        foreach (var offered in player.Get<QuestLog>().Quests.Where(quest => quest.State == QuestState.NotAcceptQuest))
            player.Get<Battles>().Close(BattleSource.Quest, offered.Uid);
        player.Get<QuestLog>().Quests.RemoveAll(quest => quest.State is QuestState.NotAcceptQuest or QuestState.SubmitQuest);
        for (var i = player.Get<QuestLog>().Quests.Count; i < QuestCount; i++)
            player.Get<QuestLog>().Quests.Add(Draw(player, kinds[i % kinds.Length]));
    }

    public static QuestInfoAck Draw(Player player, QuestKind kind)
    {
        var (tables, title, city) = (player.Realm.Tables, (int)player.Record.Title, player.Record.CampCityId);
        var (id, data) = (player.Realm.NextId(), new QuestData());
        switch (kind)
        {
            case QuestKind.ConstructAgriculture:
                var farm = Pick(tables.Get<QuestConstructAgricultureTable>(), row => row.Title == title);
                data.Agriculture = new() { Title = (uint)title, CityId = city, Target = (uint)farm.Target, Place = Place(farm.Place), Award = Treasury.Reckon(player, farm.AwardID) };
                break;
            case QuestKind.ConstructBusiness:
                var trade = Pick(tables.Get<QuestConstructBusinessTable>(), row => row.Title == title);
                data.Business = new() { Title = (uint)title, CityId = city, Target = (uint)trade.Target, Place = Place(trade.Place), Award = Treasury.Reckon(player, trade.AwardID) };
                break;
            case QuestKind.ConstructMilitary:
                var drill = Pick(tables.Get<QuestConstructMilitaryTable>(), row => row.Title == title);
                data.ConsMill = new() { Title = (uint)title, CityId = city, Target = (uint)drill.Target, Place = Place(drill.Place), Award = Treasury.Reckon(player, drill.AwardID) };
                break;
            case QuestKind.ConscriptionQuest:
                var levy = Pick(tables.Get<QuestConscriptionTable>(), row => row.Title == title);
                data.Conscription = new() { Title = (uint)title, CityId = city, Target = (uint)levy.Target, Place = Place(levy.Place), Award = Treasury.Reckon(player, levy.AwardID) };
                break;
            case QuestKind.VisitQuest:
                var visit = Pick(tables.Get<QuestVisitTable>(), row => row.Title == title);
                var hosts = tables.Get<HeroHeroClassTable>().filter(host => host.Force == player.Record.Force && host.City > 0);
                var host = hosts[player.Realm.Chance.Next(hosts.Count)];
                data.Visit = new() { HeroClass = (uint)host.ID, City = (uint)host.City, Place = Place(visit.Place), Award = Treasury.Reckon(player, visit.AwardID) };
                break;
            case QuestKind.Collection:
                var store = Pick(tables.Get<QuestCollectionTable>(), row => row.Title == title);
                var facts = new RulerFacts(player);
                data.Collection = new() { CollectionType = Shareproto.ResourceType.ResourceProvisions, CityId = city, Target = (uint)store.ProvisionsTarget(facts), Award = Treasury.Reckon(player, store.AwardID) };
                break;
            case QuestKind.BattleCateran:
                data.Battle = BanditHunts.Draw(player, id);
                break;
            case QuestKind.Discovery:
                data.Discovery = Searches.Draw(player, Pick(tables.Get<QuestDiscoveryTable>(), row => row.Title == title));
                break;
            default:
                throw new ArgumentOutOfRangeException(nameof(kind), kind, "The city hall has no such work.");
        }
        return new QuestInfoAck { Uid = id, Type = kind, Data = data, State = QuestState.NotAcceptQuest, Title = (uint)title };
    }

    public static Award? Reward(QuestInfoAck quest) => quest.Type switch
    {
        QuestKind.ConstructAgriculture => quest.Data.Agriculture.Award,
        QuestKind.ConstructBusiness => quest.Data.Business.Award,
        QuestKind.ConstructMilitary => quest.Data.ConsMill.Award,
        QuestKind.ConscriptionQuest => quest.Data.Conscription.Award,
        QuestKind.VisitQuest => quest.Data.Visit.Award,
        QuestKind.Collection => quest.Data.Collection.Award,
        QuestKind.BattleCateran => quest.Data.Battle.Award,
        QuestKind.Discovery => quest.Data.Discovery.Award,
        _ => null,
    };

    /// <summary>The row of the ruler's title, or the table's last when he has risen above it.</summary>
    private static TRow Pick<TRow>(Table<TRow> rows, Predicate<TRow> isMeant) where TRow : class => rows.find(isMeant) ?? rows.row(rows.NumRows - 1);

    private static uint Place(CityBuildingType[] places) => places.Length == 0 ? 0 : (uint)places[0];
}
