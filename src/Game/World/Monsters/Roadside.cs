using System.Numerics;
using Hufu.Engine;

namespace Hufu.Game.World;

/// <summary>
/// Places a group of monsters and its tents on dry ground beside a road. If there is water at the given position, the group stands at the nearest dry
/// position along the road.
/// </summary>
public static class Roadside
{
    /// <summary>Minimum distance of a figure from the middle of the road.</summary>
    private const float NearestToRoad = 12;
    private const float FarthestFromRoad = 18;

    /// <summary>Space that a group of monsters needs on each side of its center, for its figures and tents. The ground there must be dry.</summary>
    private const float BandReach = 14;

    /// <summary>Distance between the points at which the land beside the road is checked for water.</summary>
    private const float Grain = 7;

    private const float SearchStep = 10;
    private const float SearchReach = 200;

    /// <summary>Places a figure beside the road, facing it. The side of the road is chosen at random, unless there is water on one side.</summary>
    public static void Place(Node figure, WorldPath road, float percent)
    {
        var (point, side) = At(road, NearestDry(road, percent));
        if (Chance.Any.Next(2) == 0)
            side = -side;
        var distance = float.Lerp(NearestToRoad, FarthestFromRoad, Chance.Any.NextSingle());
        if (!IsDry(point, side))
            side = -side;
        figure.Position = WorldGround.GetPointOnLand(point + side * distance);
        figure.Rotation = Turns.Towards(-side);
    }

    /// <summary>
    /// Searches the road in both directions for a position with dry ground beside it. Returns the nearest one, or <paramref name="percent"/> if there
    /// is none nearby.
    /// </summary>
    /// <param name="percent">The position where the search begins: 0 is the road's start, 1 is its end.</param>
    private static float NearestDry(WorldPath road, float percent)
    {
        for (var away = 0f; away <= SearchReach; away += SearchStep)
        {
            var shift = away / road.Length;
            if (HasRoom(road, percent - shift))
                return percent - shift;
            if (HasRoom(road, percent + shift))
                return percent + shift;
        }

        return percent;
    }

    private static bool HasRoom(WorldPath road, float percent)
    {
        if (percent is < 0 or > 1)
            return false;
        var (point, side) = At(road, percent);
        return IsDry(point, side) || IsDry(point, -side);
    }

    private static (Vector3 Point, Vector3 Side) At(WorldPath road, float percent) =>
        (road.GetPositionOnPath(percent), Vector3.Normalize(Vector3.Cross(Vector3.UnitY, road.Nodes[0] - road.Nodes[^1])));

    /// <summary>Returns whether a group of monsters would stand on dry ground on this side of the road.</summary>
    private static bool IsDry(Vector3 point, Vector3 side)
    {
        var along = Vector3.Cross(Vector3.UnitY, side);
        for (var away = 0f; away <= FarthestFromRoad + BandReach; away += Grain)
        {
            for (var aside = -BandReach; aside <= BandReach; aside += Grain)
            {
                if (IsWater(point + side * away + along * aside))
                    return false;
            }
        }

        return true;
    }

    /// <summary>Returns whether there is water at a point. Water under a bridge counts, too.</summary>
    private static bool IsWater(Vector3 point)
    {
        HeightField.Current.HeightAt(point.X, point.Z, out var isWater);
        return isWater;
    }
}
