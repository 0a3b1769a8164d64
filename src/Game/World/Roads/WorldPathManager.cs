using System.Numerics;
using Hufu.Game.Core;
using Hufu.Tables;

namespace Hufu.Game.World;

/// <summary>
/// The roads of the world and the ways over them. The design tables say which waypoints and roads there are, the layout where they lie.
/// </summary>
public sealed class WorldPathManager : GoSingleton<WorldPathManager>
{
    private readonly Dictionary<int, WorldWaypoint> waypoints = [];
    private readonly Dictionary<int, WorldPath> paths = [];
    private readonly RouteFinder finder = new();

    public IReadOnlyCollection<WorldWaypoint> Waypoints => waypoints.Values;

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
                waypoints[row.ID] = new WorldWaypoint(row.ID, WorldGround.GetPointOnLand(place));
        }

        var nodes = layout.Roads.ToDictionary(static road => road.Id, static road => WorldLayout.Points(road.Nodes));
        foreach (var row in WorldPathPathTable.Instance)
        {
            if (row.InUse && GetWaypoint(row.StartPoint) is { } start && GetWaypoint(row.EndPoint) is { } end)
                paths[row.ID] = new WorldPath(row, [start.Position, .. nodes.GetValueOrDefault(row.ID, []), end.Position]);
        }

        foreach (var path in paths.Values.Reverse())
        {
            waypoints[path.StartPointId].Connect(path);
            waypoints[path.EndPointId].Connect(path);
        }
    }

    public WorldWaypoint? GetWaypoint(int id) => waypoints.GetValueOrDefault(id);

    public WorldPath? GetPath(int id) => paths.GetValueOrDefault(id);

    /// <summary>The road between two neighbouring waypoints.</summary>
    public WorldPath? GetPath(int waypoint, int neighbour)
    {
        foreach (var road in GetWaypoint(waypoint)?.Roads ?? [])
        {
            if (road.FarEnd(waypoint) == neighbour)
                return road;
        }

        return null;
    }

    /// <summary>The waypoints from one to the other, both among them; null when no way leads there. So do all ways here.</summary>
    public List<int>? GeneratePathWaypointToWaypoint(int startWaypointId, int endWaypointId)
    {
        if (GetWaypoint(startWaypointId) is not { } start || GetWaypoint(endWaypointId) is not { } end)
            return null;
        finder.Begin(this, end.Position);
        finder.Start(start, 0);
        finder.End(end, 0);
        return finder.Find();
    }

    /// <summary>From somewhere on a road: begins with the end of the road by which the way leaves it, wherever the march stands.</summary>
    public List<int>? GeneratePathPathToWaypoint(int startPathId, int endWaypointId)
    {
        if (GetPath(startPathId) is not { } road || GetWaypoint(endWaypointId) is not { } end)
            return null;
        finder.Begin(this, end.Position);
        finder.Leave(road);
        finder.End(end, 0);
        return finder.Find();
    }

    /// <summary>Onto a road: ends with the end of the road by which the way enters it.</summary>
    public List<int>? GeneratePathWaypointToPath(int startWaypointId, int endPathId)
    {
        var way = GeneratePathPathToWaypoint(endPathId, startWaypointId);
        way?.Reverse();
        return way;
    }

    /// <summary>From somewhere on a road to a share of another one.</summary>
    public List<int>? GeneratePathPathToPath(int startPathId, int endPathId, float endPercent)
    {
        if (GetPath(startPathId) is not { } from || GetPath(endPathId) is not { } to)
            return null;
        finder.Begin(this, target: null);
        finder.Leave(from);
        finder.Close(to);
        finder.End(waypoints[to.StartPointId], (int)(to.Length * endPercent));
        finder.End(waypoints[to.EndPointId], (int)(to.Length * (1 - endPercent)));
        return finder.Find();
    }
}
