/*
 * Gathers the road spots already taken around one player and hands them, with the camp city, to
 * Routes.Near, which picks the new spot. It stores nothing: each call reads the spots afresh from
 * their owners, so a caller must record its new object before asking for another spot.
 */
using Hufu.LocalServer.Account;
using Hufu.LocalServer.Quests;
using Hufu.Tables;
using NetMsg;

namespace Hufu.LocalServer.World;

/// <summary>
/// Finds free places beside the roads for enemies and other objects that only one player sees. No two of these objects get the same place.
/// </summary>
internal static class Wayside
{
    /// <summary>
    /// A kind of roadside object missing from this list would have its places treated as free. One
    /// quest can add three spots: battle, rival team and discovery. Null ones are filtered out
    /// before their path is read.
    /// </summary>
    public static RoadSpot FreeSpot(Player player) => Routes.Near(player.Realm, player.Record.CampCityId,
    [
        .. player.Get<Outlaws>().Spots,
        .. player.Get<Challengers>().All.Select(hero => new RoadSpot(hero.Path, hero.Percent)),
        .. player.Get<Adventures>().All.Where(adventure => adventure.Battle != null).Select(adventure => new RoadSpot(adventure.Battle.EnemyPath, adventure.Battle.Percent)),
        .. player.Get<QuestLog>().Quests.Where(quest => quest.Data.Battle != null).Select(quest => new RoadSpot(quest.Data.Battle.EnemyPath, quest.Data.Battle.Percent)),
        .. player.Get<QuestLog>().Quests.Select(quest => quest.Data.BattleTeam).OfType<QuestBattleTeam>().Select(rival => new RoadSpot(rival.EnemyPath, rival.Percent)),
        .. player.Get<QuestLog>().Quests.Select(quest => quest.Data.Discovery).OfType<QuestDiscovery>().Select(search => new RoadSpot(search.EnemyPath, search.Percent)),
        .. player.Realm.Tables.Get<ResourceWorldPositionTable>().filter(_ => true).Select(point => new RoadSpot((uint)point.Path, point.Percent)),
        .. player.Realm.Tables.Get<ResourcePlayerPositionTable>().filter(_ => true).Select(point => new RoadSpot((uint)point.Path, point.Percent)),
        .. Invasion.Spots(player.Realm),
        player.Get<Gauntlet>().Spot,
    ]);
}
