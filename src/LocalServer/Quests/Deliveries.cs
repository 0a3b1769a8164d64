using Hufu.LocalServer.Account;
using Hufu.LocalServer.Net;
using Hufu.LocalServer.Shop;
using Hufu.LocalServer.World;
using Hufu.Tables;
using NetMsg;
using ResourceType = Shareproto.ResourceType;

namespace Hufu.LocalServer.Quests;

/// <summary>Quests to deliver resources or items to the city hall, or to buy something at the market.</summary>
internal static class Deliveries
{
    private const int CityShop = 1;
    private const int MostSpecialties = 3;
    private const uint MostBought = 2;

    public static QuestCollection DrawCollection(Player player, int title)
    {
        var row = player.Realm.Tables.Get<QuestCollectionTable>().ForTitle(row => row.Title == title);
        var facts = new RulerFacts(player);
        (ResourceType Kind, int Chance, float Amount)[] needs =
        [
            (ResourceType.ResourceProvisions, row.ProvisionsChance, row.ProvisionsTarget(facts)),
            (ResourceType.ResourceWood, row.WoodChance, row.WoodTarget(facts)),
            (ResourceType.ResourceStone, row.StoneChance, row.StoneTarget(facts)),
            (ResourceType.ResourceIron, row.IronChance, row.IronTarget(facts)),
        ];
        var need = player.Realm.Chance.Pick(needs, need => need.Chance);
        return new QuestCollection { CollectionType = need.Kind, Target = (uint)need.Amount, CityId = player.Record.CampCityId };
    }

    /// <summary>
    /// Chooses at random what the player must deliver: one to three pieces of a city's specialty, one particular item, or any item from a particular
    /// group.
    /// </summary>
    public static QuestHandInItem DrawGoods(Player player, int title)
    {
        var tables = player.Realm.Tables;
        var chance = player.Realm.Chance;
        var row = tables.Get<QuestHandInItemTable>().ForTitle(row => row.Title == title);
        if (chance.Next(100) < row.CitySpecialtyChance)
        {
            var city = CityHall.PickCity(player, homeChance: 0);
            var specialty = tables.Get<QuestHandInSpecialtyGroupTable>().ForTitle(row => row.CityID == city);
            var number = (uint)chance.Next(1, MostSpecialties + 1);
            return new() { IsSpecialty = true, ItemId = (uint)specialty.ItemId, Target = number, Award = Treasury.Reckon(player, specialty.AwardId) };
        }

        var group = chance.Pick([.. row.Group.Zip(row.GroupChance)], odds => odds.Second).First;
        var item = chance.Pick(tables.Get<QuestHandInItemGroupTable>().filter(item => item.GroupID == group), item => item.Chance);
        var isAny = chance.NextSingle() < row.IsGroupChance;
        return new() { IsGroup = isAny, GroupId = (uint)group, ItemId = (uint)item.ItemId, Target = 1, Award = Treasury.Reckon(player, item.AwardId) };
    }

    /// <summary>
    /// Chooses an item that the player must buy in the market, and the number of pieces. Prefers items that aren't sold out, then items that the
    /// player doesn't have yet. Never chooses government decrees or military orders, because the player needs these to accept quests.
    /// </summary>
    public static QuestPurchase DrawPurchase(Player player)
    {
        var lots = Counter.Of(player, CityShop).Show().Items.Where(lot => (AwardItemType)lot.ItemType == AwardItemType.ITEM).ToArray();
        player.Realm.Chance.Shuffle(lots);
        var goods = lots.Where(lot => Bag.Row(player, lot.ItemId).Type is not (ItemType.ITEM_GOVERNMENT_DECREE or ItemType.ITEM_MILITARY_ORDER));
        var lot = goods.OrderBy(lot => lot.ItemNum == 0).ThenBy(lot => Bag.Stack(player, lot.ItemId) != null).First();
        var number = Math.Clamp(lot.ItemNum, 1, MostBought);
        return new QuestPurchase { Item = lot.ItemId, Target = number, City = player.Record.CampCityId, Place = (uint)CityBuildingType.MARKET };
    }

    /// <summary>
    /// Adjusts the target of a quest that the player has just accepted. If the quest is to buy items, the client counts every such item in the
    /// player's bag as progress, even those that the player had before. This method therefore raises the target by the number of items that the
    /// player already has.
    /// </summary>
    public static void Begin(Player player, QuestInfoAck quest)
    {
        if (quest.Data.Purchase is { } order)
            order.Target += Bag.Stack(player, order.Item)?.Num ?? 0;
    }

    /// <summary>Takes the items or resources that the quest asks for. Refuses quests that don't ask for any.</summary>
    /// <param name="player">The player who delivers them.</param>
    /// <param name="quest">The accepted quest.</param>
    /// <param name="stack">Id of the stack of items that the player has chosen. Not used if the quest asks for resources.</param>
    public static void HandIn(Player player, QuestInfoAck quest, ulong stack)
    {
        if (quest.Data.Collection is { } collection)
        {
            player.Pay(CurrencyOf(collection.CollectionType), collection.Target);
            return;
        }

        var goods = quest.Data.HandInItem ?? throw new Refusal(ErrorCode.TargetUnfinished);
        var given = player.Items.Find(stack) ?? throw new Refusal(ErrorCode.ItemNotEnough);
        var isOfGroup = goods.IsGroup && player.Realm.Tables.Get<QuestHandInItemGroupTable>().some(row => row.GroupID == goods.GroupId && row.ItemId == given.Id);
        Refusal.Unless(given.Id == goods.ItemId || isOfGroup, ErrorCode.ItemTypeError);
        Bag.Take(player, given, goods.Target);
    }

    private static CurrencyType CurrencyOf(ResourceType resource) => resource switch
    {
        ResourceType.ResourceProvisions => CurrencyType.PROVISIONS,
        ResourceType.ResourceWood => CurrencyType.WOOD,
        ResourceType.ResourceStone => CurrencyType.STONE,
        _ => CurrencyType.IRON,
    };

    private static IEnumerable<QuestInfoAck> Orders(Player player, uint item) =>
        player.Get<QuestLog>().Running.Where(quest => quest.Data.Purchase?.Item == item);

    /// <summary>
    /// Raises the target of a purchase quest by 1 for each required item that the player gets. Lowers the target by 1 for each required item that the
    /// player loses. A purchase quest asks the player to buy items at the market, so only items from the market should count as progress. But the
    /// client counts all items of this kind in the player's bag. Because the target changes together with the bag, items from elsewhere don't bring
    /// the player closer to the target. After a purchase at the market, <see cref="Count"/> lowers the target again, so that the bought items count.
    /// </summary>
    [Hears]
    private static void AdjustTargets(Player player, StackChanged news)
    {
        foreach (var quest in Orders(player, news.Item))
            quest.Data.Purchase.Target = (uint)Math.Max(0, quest.Data.Purchase.Target + news.By);
    }

    [Hears]
    private static void Count(Player player, Bought news)
    {
        if (news.Shop != CityShop || (AwardItemType)news.Offer.ItemType != AwardItemType.ITEM)
            return;
        foreach (var quest in Orders(player, news.Offer.ItemId).ToArray())
        {
            // Items from the market must count as progress. But AdjustTargets has just raised the target by the number of bought items, as it does
            // for all new items. So lower the target by the same number.
            quest.Data.Purchase.Target -= news.Number;
            if (Bag.Stack(player, news.Offer.ItemId)?.Num >= quest.Data.Purchase.Target)
                player.Get<QuestLog>().Finish(quest);
        }
    }
}
