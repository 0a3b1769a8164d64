using Hufu.LocalServer.Account;
using Hufu.LocalServer.Shop;
using Hufu.LocalServer.World;
using Hufu.Tables;
using NetMsg;

namespace Hufu.LocalServer.Quests;

/// <summary>The city hall's work of searching a place beside a road, where an item may lie.</summary>
internal static class Searches
{
    public static QuestDiscovery Draw(Player player, QuestDiscoveryData row)
    {
        var (realm, spot) = (player.Realm, Wayside.FreeSpot(player));
        var find = realm.Tables.Get<QuestDiscoveryItemPoolTable>().find(item => item.ID == row.ItemPool[0])!;
        var isThere = realm.Chance.Next(row.FindChance + row.NotFindChance) < row.FindChance;
        return new QuestDiscovery
        {
            Title = player.Record.Title,
            City = player.Record.CampCityId,
            EnemyPath = spot.Road,
            Percent = spot.Share,
            Type = isThere ? QuestDiscoveryFinishedType.FindItem : QuestDiscoveryFinishedType.NotFindItem,
            Item = (uint)find.ItemID,
            Award = Treasury.Reckon(player, isThere ? row.FindAwardID : row.NotFindAwardID),
        };
    }

    /// <summary>The ruler searches by himself, and keeps what he finds.</summary>
    public static void Do(Player player, QuestDiscovery search)
    {
        if (search.Type == QuestDiscoveryFinishedType.FindItem)
            Bag.Put(player, search.Item, 1);
    }
}
