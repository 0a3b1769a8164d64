using System.Numerics;
using Hufu.Game.Core;
using Hufu.Game.State;
using Hufu.Tables;

namespace Hufu.Game.World;

/// <summary>Contains the roads of the world and finds routes along them.</summary>
public sealed class WorldPathManager : GoSingleton<WorldPathManager>
{
    private const int LeaveCost = 1;

    private readonly Dictionary<int, WorldWaypoint> waypoints = [];
    private readonly Dictionary<int, WorldPath> paths = [];

    public IReadOnlyCollection<WorldPath> Paths => paths.Values;

    /// <summary>
    /// Loads the roads of the world. The design tables list the roads, and the current <see cref="WorldLayout"/> contains their coordinates.
    /// </summary>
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

    /// <summary>Returns a city's position; null if the city doesn't exist or no world is loaded.</summary>
    public static Vector3? PlaceOfCity(int city) =>
        WorldCityCityTable.Instance.findById(city) is { } row ? Instance?.GetWaypoint(row.Waypoint)?.Position : null;

    public WorldWaypoint? GetWaypoint(int id) => waypoints.GetValueOrDefault(id);

    public WorldPath? GetPath(int id) => paths.GetValueOrDefault(id);

    /// <summary>Returns the road between two neighbouring waypoints; null if there is none.</summary>
    public WorldPath? GetPath(int waypoint, int neighbour) =>
        WorldPathPathTable.Instance.findByWaypoint(waypoint, neighbour) is { } row ? GetPath(row.ID) : null;

    /// <summary>Returns the waypoints of the route, including the first and the last one. Empty if there is no route.</summary>
    public List<int> GeneratePathWaypointToWaypoint(int startWaypointId, int endWaypointId) =>
        RoadNetwork.Instance.Route(startWaypointId, endWaypointId);

    /// <summary>Returns the route from a road to a waypoint, as a list of waypoints. The list begins with one of the road's two ends.</summary>
    public List<int> GeneratePathPathToWaypoint(int startPathId, int endWaypointId) =>
        GetPath(startPathId) is { } road ? RoadNetwork.Instance.Find(Exits(road), [(endWaypointId, 0)], [road.Id]) : [];

    /// <summary>
    /// Returns the route from a waypoint to a road, as a list of waypoints. The road connects two waypoints. The route ends at the nearer one.
    /// </summary>
    public List<int> GeneratePathWaypointToPath(int startWaypointId, int endPathId)
    {
        var way = GeneratePathPathToWaypoint(endPathId, startWaypointId);
        way.Reverse();
        return way;
    }

    /// <summary>
    /// Returns the route from one road to a position on another road, as a list of waypoints. The list begins where the route leaves the first road,
    /// and ends where the route reaches the other road. Empty if there is no route.
    /// </summary>
    /// <param name="endPercent">The position on the other road, from 0 to 1.</param>
    public List<int> GeneratePathPathToPath(int startPathId, int endPathId, float endPercent) =>
        GetPath(startPathId) is { } from && GetPath(endPathId) is { } to
            ? RoadNetwork.Instance.Find(Exits(from), to.Entries(endPercent), [from.Id, to.Id])
            : [];

    /// <summary>
    /// Returns both ends of a road, as the possible starts of a route. Both have the same cost, because the traveller's position on the road isn't
    /// known here.
    /// </summary>
    private static (int Waypoint, int Cost)[] Exits(WorldPath road) => [(road.StartPointId, LeaveCost), (road.EndPointId, LeaveCost)];
}
