using Hufu.LocalServer.Account;
using Hufu.LocalServer.Quests;

namespace Hufu.LocalServer.World;

/// <summary>Finds places beside the roads for what waits there for one ruler, so that no two stand on each other.</summary>
internal static class Wayside
{
    public static RoadSpot FreeSpot(Player player) => Routes.Near(player.Realm, player.Record.CampCityId,
    [
        .. player.Get<Outlaws>().Spots,
        .. player.Get<Challengers>().All.Select(hero => new RoadSpot(hero.Path, hero.Percent)),
        .. player.Get<Adventures>().All.Where(adventure => adventure.Battle != null).Select(adventure => new RoadSpot(adventure.Battle.EnemyPath, adventure.Battle.Percent)),
        .. player.Get<QuestLog>().Quests.Where(quest => quest.Data.Battle != null).Select(quest => new RoadSpot(quest.Data.Battle.EnemyPath, quest.Data.Battle.Percent)),
    ]);
}
