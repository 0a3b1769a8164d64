using System.Numerics;
using Hufu.Engine;
using Hufu.Game.Core;

namespace Hufu.Game.World;

/// <summary>Shows the ways of those who march as strings of pearls over the roads.</summary>
public sealed class WorldRoad : GoSingleton<WorldRoad>
{
    private const float HalfWidth = 3;

    /// <summary>Ways end at the walls of cities.</summary>
    private const float CityRadius = 40;

    private static readonly Material ownWay = Colored("FFE9A8");
    private static readonly Material teamWay = Colored("FFF8E4");

    private readonly Dictionary<object, Node> ways = [];

    /// <summary>Shows the way of somebody; a former one of theirs goes.</summary>
    /// <param name="start">Where it begins on the first road, as a share from that road's start.</param>
    /// <param name="end">Where it ends on the last road; -1 is the last waypoint.</param>
    public void Show(object marcher, IReadOnlyList<int> waypoints, float start, float end, bool isTeam)
    {
        Clear(marcher);
        var line = LineOf(waypoints, start, end);
        if (line.Count < 2)
            return;
        var node = ways[marcher] = new Node("Way", Node);
        node.Add(new MeshRenderer
        {
            Mesh = Ribbon.Lay(line, [(-HalfWidth, -HalfWidth), (HalfWidth, HalfWidth)]),
            Material = isTeam ? teamWay : ownWay,
            CastsShadow = false,
        });
    }

    public void Clear(object marcher)
    {
        if (ways.Remove(marcher, out var node))
            node.Destroy();
    }

    private static Material Colored(string color)
    {
        var material = new Material("World/Route");
        material.Set("_Color", Color.Parse(color));
        return material;
    }

    private static List<Vector2> LineOf(IReadOnlyList<int> waypoints, float start, float end)
    {
        var line = new List<Vector2>();
        for (var i = 1; i < waypoints.Count; i++)
        {
            if (WorldPathManager.Instance?.GetPath(waypoints[i - 1], waypoints[i]) is not { } road)
                continue;
            var isForward = waypoints[i - 1] == road.StartPointId;
            var from = i == 1 ? start : isForward ? 0 : 1;
            var to = i == waypoints.Count - 1 && end >= 0 ? end : isForward ? 1 : 0;
            if (from != to)
                line.AddRange(Ribbon.Follow(road.Curve, from, to).Skip(line.Count > 0 ? 1 : 0));
        }

        TrimAtCity(line, waypoints[^1]);
        line.Reverse();
        TrimAtCity(line, waypoints[0]);
        line.Reverse();
        return line;
    }

    private static void TrimAtCity(List<Vector2> line, int waypoint)
    {
        if (!WorldCity.IsAt(waypoint) || WorldPathManager.Instance?.GetWaypoint(waypoint) is not { Position: var city })
            return;
        while (line.Count > 0 && Vector2.Distance(line[^1], new Vector2(city.X, city.Z)) < CityRadius)
            line.RemoveAt(line.Count - 1);
    }
}
