using Hufu.LocalServer.Account;
using Hufu.LocalServer.Shop;
using Hufu.LocalServer.World;
using Hufu.Tables;
using NetMsg;
using QuestKind = NetMsg.QuestType;

namespace Hufu.LocalServer.Quests;

/// <summary>
/// Offers a player five quests that fit their office, and replaces unaccepted quests each day. To accept a quest, the player needs a government
/// decree or a military order. The player gets new decrees and orders each day.
/// </summary>
internal static class CityHall
{
    public const int QuestCount = 5;

    /// <summary>Kinds of quests that a new player gets in addition to those of the tutorial.</summary>
    private static readonly QuestKind[] firstKinds = [QuestKind.VisitQuest, QuestKind.Discovery];

    /// <summary>Items that are used up by accepting quests. Each morning, the player's stock is refilled to these numbers.</summary>
    private static readonly (ItemType Order, uint Number)[] dailyOrders = [(ItemType.ITEM_GOVERNMENT_DECREE, 5), (ItemType.ITEM_MILITARY_ORDER, 3)];

    /// <summary>
    /// Replaces all quests that the player hasn't accepted. Does nothing until the player has finished the tutorial's lessons about quests.
    /// </summary>
    public static void Renew(Player player)
    {
        if (GuideQuests.AreAhead(player))
            return;
        player.Get<QuestLog>().Drop(quest => quest.State == QuestState.NotAcceptQuest);
        Restock(player);
    }

    /// <summary>Replaces the quests that are over. All offered quests are of different kinds, as long as there are enough kinds.</summary>
    public static void Restock(Player player)
    {
        if (GuideQuests.AreAhead(player))
            return;
        var log = player.Get<QuestLog>();
        log.Drop(quest => quest.State is QuestState.SubmitQuest or QuestState.GiveUpQuest);
        var office = player.Realm.Tables.Get<TitleTitleTable>().findById((int)player.Record.Title)!;
        var kinds = office.Quests.Zip(office.GetQuestsChance, (kind, chance) => (Kind: (QuestKind)kind, Chance: chance)).ToList();
        while (log.Quests.Count(quest => !quest.IsRewardQuest) < QuestCount)
        {
            var fresh = kinds.FindAll(entry => log.Quests.All(quest => quest.Type != entry.Kind));
            Offer(player, player.Realm.Chance.Pick(fresh.Count > 0 ? fresh : kinds, entry => entry.Chance).Kind);
        }
    }

    public static QuestInfoAck Offer(Player player, QuestKind kind) =>
        player.Get<QuestLog>().Quests.Add(Draw(player, kind, (int)player.Record.Title, player.Realm.NextId()));

    public static QuestInfoAck Draw(Player player, QuestKind kind, int title, ulong id)
    {
        var data = kind switch
        {
            QuestKind.BattleCateran => new QuestData { Battle = BanditHunts.Draw(player, title, id) },
            QuestKind.BattleTeam => new QuestData { BattleTeam = BanditHunts.DrawRival(player, title, id) },
            QuestKind.VisitQuest or QuestKind.Befriend or QuestKind.Induce => Calls.Draw(player, kind, title),
            QuestKind.Discovery => new QuestData { Discovery = Searches.Draw(player, title) },
            QuestKind.Collection => new QuestData { Collection = Deliveries.DrawCollection(player, title) },
            QuestKind.HandInItem => new QuestData { HandInItem = Deliveries.DrawGoods(player, title) },
            QuestKind.Purchase => new QuestData { Purchase = Deliveries.DrawPurchase(player) },
            _ => CityWork.Draw(player, kind, title),
        };
        data.Dialog = player.Get<QuestLog>().NextTalk(kind);
        var quest = new QuestInfoAck { Uid = id, Type = kind, Data = data, State = QuestState.NotAcceptQuest, Title = (uint)title };
        quest.Reward ??= Treasury.Reckon(player, QuestTerms.AwardOf(player.Realm.Tables, kind, title));
        return quest;
    }

    /// <summary>
    /// Picks a city at random: with the given probability the city of the player's camp, otherwise one of the nearest cities of their country.
    /// </summary>
    public static uint PickCity(Player player, float homeChance)
    {
        const int Nearest = 3;
        var home = player.Record.CampCityId;
        if (player.Realm.Chance.NextSingle() < homeChance)
            return home;
        var others = player.Realm.Land.Cities.Where(city => city.Force == player.Record.Force && city.CityId != home)
            .Select(city => city.CityId).OrderBy(city => Distance(player, city)).Take(Nearest).ToList();
        return others.Count > 0 ? others[player.Realm.Chance.Next(others.Count)] : home;
    }

    /// <summary>Returns the length of the route from the player's camp to a city.</summary>
    public static int Distance(Player player, uint city)
    {
        var land = player.Realm.Land;
        return land.LengthOf(land.FindWayPoints(land.WayPoint(player.Record.CampCityId), land.WayPoint(city)));
    }

    [Hears]
    private static void Welcome(Player player, MovedIn news)
    {
        GuideQuests.Offer(player);
        foreach (var kind in firstKinds)
            Offer(player, kind);
        HandOutOrders(player);
    }

    /// <summary>
    /// Adds missing quests, and removes surplus quests that the player hasn't accepted. Realm files from earlier versions can have too many quests,
    /// or none.
    /// </summary>
    [Hears]
    private static void SetTable(Player player, Entering news)
    {
        var log = player.Get<QuestLog>();
        var surplus = log.Quests.Where(quest => !quest.IsRewardQuest).OrderBy(quest => quest.State == QuestState.NotAcceptQuest).Skip(QuestCount).ToList();
        log.Drop(quest => quest.State == QuestState.NotAcceptQuest && surplus.Contains(quest));
        if (player.Record.Force != 0)
            Restock(player);
    }

    [Hears]
    private static void BeginDay(Player player, NewDay news)
    {
        if (player.Record.Force == 0 || player.IsComputer)
            return;
        Renew(player);
        HandOutOrders(player);
    }

    private static void HandOutOrders(Player player)
    {
        foreach (var (order, number) in dailyOrders)
        {
            var item = (uint)player.Realm.Tables.Get<ItemPropTable>().findByType(order)[0].ID;
            Bag.Put(player, item, number - Math.Min(number, Bag.Stack(player, item)?.Num ?? 0));
        }
    }
}
