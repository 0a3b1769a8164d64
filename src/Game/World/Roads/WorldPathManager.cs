using System.Numerics;
using Hufu.Game.Core;
using Hufu.Game.State;
using Hufu.Tables;

namespace Hufu.Game.World;

/// <summary>
/// The roads of the world and the ways over them. The design tables say which waypoints and roads there are, the layout where they lie.
/// </summary>
public sealed class WorldPathManager : GoSingleton<WorldPathManager>
{
    /// <summary>Both ends of the road that a way begins on are equally near.</summary>
    private const int LeaveCost = 1;

    private readonly Dictionary<int, WorldWaypoint> waypoints = [];
    private readonly Dictionary<int, WorldPath> paths = [];

    public IReadOnlyCollection<WorldPath> Paths => paths.Values;

    /// <summary>Builds the roads anew from the tables.</summary>
    public void LoadWorldPath() => LoadWorldPath(WorldLayout.Current);

    public void LoadWorldPath(WorldLayout layout)
    {
        waypoints.Clear();
        paths.Clear();
        var places = layout.Waypoints.ToDictionary(static place => place.Id, static place => place.Position);
        foreach (var row in WorldPathWaypointTable.Instance)
        {
            if (places.TryGetValue(row.ID, out var place))
                waypoints[row.ID] = new WorldWaypoint(row.ID, WorldGround.GetPointOnLand(place), WorldCityCityTable.Instance.findByWaypoint(row.ID) != null);
        }

        var nodes = layout.Roads.ToDictionary(static road => road.Id, static road => WorldLayout.Points(road.Nodes));
        foreach (var row in WorldPathPathTable.Instance)
        {
            if (row.InUse && GetWaypoint(row.StartPoint) is { } start && GetWaypoint(row.EndPoint) is { } end)
                paths[row.ID] = new WorldPath(row, [start.Position, .. nodes.GetValueOrDefault(row.ID, []), end.Position]);
        }
    }

    /// <summary>Where a city lies; null for none, and while no world is loaded.</summary>
    public static Vector3? PlaceOfCity(int city) =>
        WorldCityCityTable.Instance.findById(city) is { } row ? Instance?.GetWaypoint(row.Waypoint)?.Position : null;

    public WorldWaypoint? GetWaypoint(int id) => waypoints.GetValueOrDefault(id);

    public WorldPath? GetPath(int id) => paths.GetValueOrDefault(id);

    /// <summary>The road between two neighbouring waypoints.</summary>
    public WorldPath? GetPath(int waypoint, int neighbour) =>
        WorldPathPathTable.Instance.findByWaypoint(waypoint, neighbour) is { } row ? GetPath(row.ID) : null;

    /// <summary>The waypoints from one to the other, both among them; none when no way leads there. So do all ways here.</summary>
    public List<int> GeneratePathWaypointToWaypoint(int startWaypointId, int endWaypointId) =>
        RoadNetwork.Instance.Route(startWaypointId, endWaypointId);

    /// <summary>From somewhere on a road: begins with the end of the road by which the way leaves it, wherever the march stands.</summary>
    public List<int> GeneratePathPathToWaypoint(int startPathId, int endWaypointId) =>
        GetPath(startPathId) is { } road ? RoadNetwork.Instance.Find(Exits(road), [(endWaypointId, 0)], [road.Id]) : [];

    /// <summary>Onto a road: ends with the end of the road by which the way enters it.</summary>
    public List<int> GeneratePathWaypointToPath(int startWaypointId, int endPathId)
    {
        var way = GeneratePathPathToWaypoint(endPathId, startWaypointId);
        way.Reverse();
        return way;
    }

    /// <summary>From somewhere on a road to a share of another one.</summary>
    public List<int> GeneratePathPathToPath(int startPathId, int endPathId, float endPercent) =>
        GetPath(startPathId) is { } from && GetPath(endPathId) is { } to
            ? RoadNetwork.Instance.Find(Exits(from), to.Entries(endPercent), [from.Id, to.Id])
            : [];

    private static (int Waypoint, int Cost)[] Exits(WorldPath road) => [(road.StartPointId, LeaveCost), (road.EndPointId, LeaveCost)];
}
