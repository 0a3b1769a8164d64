using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Game.State;
using Hufu.Game.Settings;
using Hufu.Tables;
using NetMsg;
using Onlineproto;
using Shareproto;

namespace Hufu.Game.World;

/// <summary>
/// Fills the world preview with travellers, monsters and resource points, as on a busy day. The preview runs without a server, so it has to create
/// them itself.
/// </summary>
internal static class PreviewCrowd
{
    private const uint Kinds = 4;
    private const uint FirstForce = 3;
    private const int ChallengeSeconds = 7200;

    /// <summary>Maximum distance between a new traveller and the player's team on the same road, as a fraction of the road's length.</summary>
    private const float Spread = 0.25f;
    private const float Pace = 4;

    /// <summary>
    /// Adds all resource points, puts a group of monsters and a challenger on each road from the camp, and makes the neighbouring cities burn.
    /// </summary>
    public static void Gather(sc_enter_srv entry, int camp)
    {
        var home = WorldCityCityTable.Instance.findById(camp)!;
        entry.ForceResourceInfo = new ForceResourceInfoAck();
        foreach (var place in ResourceWorldPositionTable.Instance)
        {
            var kind = ResourceForceTable.Instance.row(place.ID % ResourceForceTable.Instance.NumRows);
            entry.ForceResourceInfo.ForceResources.Add(new ForceResourceInfo
            {
                Uid = (ulong)place.ID << 32 | (uint)kind.ID,
                Id = (uint)kind.ID,
                Type = (Shareproto.ResourceType)kind.Type,
                LeftResourceNum = 1000,
                Force = FirstForce + (uint)place.ID % Kinds,
            });
        }

        var leaving = Util.ConvertDataTimeToTimeStamp(Timer.Now) + ChallengeSeconds;
        foreach (var road in WorldPathPathTable.Instance.findByWaypoint(home.Waypoint))
        {
            var id = (uint)road.ID;
            Player.ResourceMonsterData.Add(new ResourceMonsterData(
                new ResourcesSoldier { Enemyid = id, Enemytype = id % Kinds, Enemylevel = id, Enemypath = id, Enemypercent = 0.65f }));
            Player.HeroChallengeData.HeroChallengeEvents[id] =
                new() { Id = id, HeroClass = road.ID % 20 + 1, Type = 1, Path = road.ID, Percent = 0.2f, OverTime = leaving };
        }

        foreach (var city in home.NeighbourCitys)
            entry.AllCityForces.Durability[entry.AllCityForces.CityId.IndexOf((uint)city)] /= 3;
    }

    /// <summary>Adds moving traffic: as many other players, teams and carts as the quality setting allows.</summary>
    /// <param name="ways">The routes of the player's own teams. The traffic uses the same routes.</param>
    public static void SetMoving(IReadOnlyList<PathInfo> ways)
    {
        var limit = PlayerWorldModleVisibleDataTable.Instance.getWorldModleVisibleDataByQuality((int)SettingManager.Instance.QualityPlanSetting)!;
        var riders = new OnlineUsersAck();
        var teams = new OnlineUserTeamsAck();
        var strangers = WorldStrangers.Instance!;
        for (var i = 0; i < limit.PlayerNum; i++)
            riders.OnlineUsers.Add(new FriendInfo { UserId = (uint)i + 2, Name = Util.CityName(i % WorldCityCityTable.Instance.NumRows + 1), Force = FirstForce + (uint)i % Kinds });
        for (var i = 0; i < limit.TeamNum; i++)
            teams.OnlineUserTeams.Add(new OnlineUserTeam { Info = riders.OnlineUsers[i], Path = Way(i, limit.TeamNum), Mvspeed = Pace });

        Player.OnOnlineUsersAck(NetMessage.Create(MessageId.ReqOnlineUsers, riders));
        WorldData.Instance.onOnlineWorldTeamsAck(NetMessage.Create(MessageId.ReqOnlineUserTeams, teams));
        while (Player.HasOnlineUser || WorldData.Instance.HasOnlineWorldTeam)
            strangers.Begin();
        WorldManager.Instance!.Carts.SendAll();
        List<WorldAgent> travellers = [.. riders.OnlineUsers.Select(rider => strangers.GetPlayerByUid(rider.UserId)!), .. WorldManager.Instance.Carts.OnTheRoad];
        foreach (var (i, traveller) in travellers.Index())
        {
            traveller.Speed = Pace;
            traveller.Restore(Way(i, travellers.Count), RunState.Runing);
        }

        WorldManager.Instance.Carts.Begin();

        PathInfo Way(int place, int of)
        {
            var way = ways[place % ways.Count].Clone();
            way.CurPath = way.StartPath;
            way.CurPer = float.Lerp(way.CurPer - Spread, way.CurPer + Spread, (place + 0.5f) / of);
            return way;
        }
    }
}
