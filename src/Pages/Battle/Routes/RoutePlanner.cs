using System.Numerics;
using Hufu.Battle;
using Hufu.Engine;

namespace Hufu.Pages.Battle;

/// <summary>Turns what the player has drawn, or the enemy that the player has selected, into a route that a legion can walk.</summary>
public static class RoutePlanner
{
    /// <summary>
    /// Returns a route along the player's drawing. At the first obstacle the route leaves the drawing, and takes the shortest path to the drawing's
    /// last walkable point. Empty if the drawing doesn't start at a walkable point.
    /// </summary>
    public static List<Vector3> GenerateAdjustedRoute(WalkMap map, IReadOnlyList<Vector3> drawn)
    {
        var route = drawn.TakeWhile((point, i) => i == 0 ? map.IsWalkable(point) : IsOpen(map, drawn[i - 1], point)).ToList();
        var goals = drawn.Skip(route.Count + 1).Where(map.IsWalkable).ToList();
        if (route.Count > 0 && goals.Count > 0)
            Append(route, map.FindPath(route[^1], goals[^1]));
        return route;
    }

    public static List<Vector3> GenerateAutoRoute(WalkMap map, Vector3 from, Vector3 to)
    {
        var path = map.FindPath(from, to);
        var route = path.Take(1).ToList();
        Append(route, path);
        return route;
    }

    private static bool IsOpen(WalkMap map, Vector3 from, Vector3 to)
    {
        const int Steps = 5;
        return Enumerable.Range(1, Steps).All(step => map.IsWalkable(Vector3.Lerp(from, to, (float)step / Steps)));
    }

    /// <summary>Appends a path, but skips corners that are too close to the previous point.</summary>
    private static void Append(List<Vector3> route, List<Vector3> path)
    {
        foreach (var corner in path.Skip(1))
        {
            if (Vector3.DistanceSquared(corner, route[^1]) > LegionControllerBase.SmallestWaypointDistanceSqr)
                route.Add(corner);
        }
    }
}
