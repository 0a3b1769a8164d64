using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Game.State;
using Hufu.Tables;
using NetMsg;
using Onlineproto;
using Shareproto;
using T = NetMsg.MessageType.Type;

namespace Hufu.Game.World;

/// <summary>Fills the world that is shown without a server with as much as a busy day brings.</summary>
internal static class PreviewCrowd
{
    private const int Riders = 20;
    private const uint Kinds = 4;
    private const uint FirstForce = 3;

    /// <summary>Every resource point, a band and a challenger on each road from the camp, and fire in the cities around it.</summary>
    public static void Gather(sc_enter_srv entry, int camp)
    {
        var (player, home) = (PlayerData.Instance, WorldCityCityTable.Instance.findById(camp)!);
        entry.ForceResourceInfo = new ForceResourceInfoAck();
        foreach (var place in ResourceWorldPositionTable.Instance)
        {
            var id = (uint)place.ID;
            entry.ForceResourceInfo.ForceResources.Add(new ForceResourceInfo
            {
                Uid = (ulong)id << 32 | id, Id = id, Type = (Shareproto.ResourceType)(id % Kinds + 1), LeftResourceNum = 1000, Force = FirstForce + id % Kinds,
            });
        }

        foreach (var road in WorldPathPathTable.Instance.filter(road => road.StartPoint == home.Waypoint || road.EndPoint == home.Waypoint))
        {
            var id = (uint)road.ID;
            player.ResourceMonsterData.Add(new ResourceMonsterData(
                new ResourcesSoldier { Enemyid = id, Enemytype = id % Kinds, Enemylevel = id, Enemypath = id, Enemypercent = 0.45f }));
            player.HeroChallengeData.HeroChallengeEvents[id] = new() { Id = id, HeroClass = road.ID % 20 + 1, Type = 1, Path = road.ID, Percent = 0.62f, Lock = true };
        }

        foreach (var city in home.NeighbourCitys)
            entry.AllCityForces.Durability[entry.AllCityForces.CityId.IndexOf((uint)city)] /= 3;
    }

    /// <summary>Carts, riders, and foreign teams that follow the player's own.</summary>
    public static void SetMoving(IReadOnlyList<PathInfo> ways)
    {
        var (riders, teams) = (new OnlineUsersAck(), new OnlineUserTeamsAck());
        for (var i = 0; i < Riders; i++)
        {
            var ruler = new FriendInfo { UserId = (uint)i + 2, Name = Util.CityName(i + 1), Force = FirstForce + (uint)i % Kinds };
            var way = ways[i % ways.Count].Clone();
            (way.CurPath, way.CurPer) = (way.StartPath, (i + 0.5f) / Riders);
            riders.OnlineUsers.Add(ruler);
            teams.OnlineUserTeams.Add(new OnlineUserTeam { Info = ruler, Path = way, Mvspeed = 6 });
        }

        PlayerData.Instance.OnOnlineUsersAck(NetMessage.Create(T.ReqOnlineUsers, riders));
        WorldData.Instance.onOnlineWorldTeamsAck(NetMessage.Create(T.ReqOnlineUserTeams, teams));
        WorldManager.Instance!.Carts.Begin();
        WorldStrangers.Instance!.Begin();
    }
}
