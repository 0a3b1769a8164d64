using Hufu.Engine;
using Hufu.Game.State;
using Hufu.Tables;
using NetMsg;
using Onlineproto;
using Shareproto;

namespace Hufu.Game.World;

/// <summary>Shows the world without a server: at peace, with a few marching teams of a player of the country Shu.</summary>
public static class WorldPreview
{
    private const int Camp = 1;
    private const int OwnForce = 5;

    /// <summary>
    /// The marches of the player's teams: start and target waypoint, fraction of the first road already covered, and kind of soldiers.
    /// </summary>
    private static readonly (int From, int To, float Percent, SoldierType Soldiers)[] marches =
        [
            (1, 8, 0.32f, SoldierType.SOLDIER_INFANTRY),
            (3, 2, 0.35f, SoldierType.SOLDIER_CAVALRY),
            (1, 17, 0.28f, SoldierType.SOLDIER_ARCHER),
            (28, 3, 0.7f, SoldierType.SOLDIER_ELEPHANT),
        ];

    /// <summary>Loads the scene and points the camera at a city. Returns when the terrain is loaded.</summary>
    /// <param name="level">Camera level; 0 is the nearest.</param>
    /// <param name="isCrowded">Whether to add everything a player can meet around the camp, and to make the neighbouring cities burn.</param>
    public static void Show(int level = 1, int city = Camp, bool isCrowded = false)
    {
        FillModels(isCrowded);
        Scenes.Load("World2");
        WorldScene.Prepare();
        WorldScene.Fill();
        WorldScene.Look();
        if (isCrowded)
            PreviewCrowd.SetMoving([.. Enumerable.Range(0, marches.Length).Select(static team => March(team).Path.Path)]);
        Look(level, city);
    }

    public static void Look(int level, int city)
    {
        var waypoint = WorldCityCityTable.Instance.findById(city)?.Waypoint ?? city;
        WorldCameraController.Instance!.init(WorldPathManager.Instance!.GetWaypoint(waypoint)!.Position, level);
        do
            Frame.Step(1 / 30.0);
        while (!TerrainStreamManager.Instance.IsAllBlockLoaded);
    }

    private static void FillModels(bool isCrowded)
    {
        PlayerData.Initialize(true);
        WorldData.Initialize(true);
        var entry = MakeEntry();
        if (isCrowded)
            PreviewCrowd.Gather(entry, Camp);
        Player.setData(entry);
        WorldData.Instance.setData(entry);
    }

    private static sc_enter_srv MakeEntry()
    {
        var entry = new sc_enter_srv
        {
            PlayerData = new NetMsg.PlayerData { Id = 1, Level = 1, Force = OwnForce, CampCityId = Camp, CityId = Camp },
            AllCityForces = new AllCityForcesAck(),
            TeamInfo = new TeamInfoAck(),
        };
        foreach (var row in WorldCityCityTable.Instance)
        {
            entry.AllCityForces.CityId.Add((uint)row.ID);
            entry.AllCityForces.Level.Add((uint)row.Level);
            entry.AllCityForces.Durability.Add(WorldCityLevelDataTable.Instance.find(level => level.Level == row.Level)?.DurabilityMax ?? 0);
            entry.AllCityForces.Force.Add((uint)OwnerOf(row.ID));
        }

        for (var i = 0; i < marches.Length; i++)
        {
            entry.TeamInfo.Infos.Add(new TeamInfo { SoldierType = (uint)marches[i].Soldiers });
            entry.TeamRunPath.Add(March(i));
        }

        return entry;
    }

    private static int OwnerOf(int city) =>
        city is Camp or 2 ? OwnForce : ForceForceTable.Instance.find(force => force.Cities.Contains(city))?.ID ?? 0;

    private static TeamRunPathAck March(int team)
    {
        var (from, to, percent, _) = marches[team];
        var way = RoadNetwork.Instance.Route(from, to);
        var roads = WorldPathPathTable.Instance;
        var path = new PathInfo
        {
            StartPath = (uint)roads.findByWaypoint(way[0], way[1])!.ID,
            EndPath = (uint)roads.findByWaypoint(way[^2], way[^1])!.ID,
            EndPer = 1,
            CurPer = percent,
            RunTarget = RunTargetType.RunToBorder,
            TargetID = (ulong)to,
            WayPoint = { way.Select(static waypoint => (uint)waypoint) },
        };
        return new TeamRunPathAck { Position = (uint)team, CurCity = -1, Path = new RunPathAck { Path = path, State = RunState.Runing, Mvspeed = 6 } };
    }
}
