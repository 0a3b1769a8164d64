using System.Numerics;
using Hufu.Engine;

namespace Hufu.Game.World;

/// <summary>Puts a band and its tents on dry ground beside a road. Whoever would stand in a river or on its bridge moves along the road to the nearest bank.</summary>
public static class Roadside
{
    /// <summary>How far beside the middle of its road a figure stands.</summary>
    private const float NearestToRoad = 12;
    private const float FarthestFromRoad = 18;

    /// <summary>Half the room that a band takes.</summary>
    private const float BandReach = 14;

    /// <summary>The distance between places at which the ground is looked at.</summary>
    private const float Grain = 7;

    private const float SearchStep = 10;
    private const float SearchReach = 200;

    /// <summary>On either side, if both are dry; it faces the road.</summary>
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

    /// <summary>The share of the road nearest to the wanted one where a band finds dry ground; the wanted one if there is none.</summary>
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

    /// <summary>From the road to the far edge of the band.</summary>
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

    /// <summary>Also under a bridge.</summary>
    private static bool IsWater(Vector3 point)
    {
        HeightField.Current.HeightAt(point.X, point.Z, out var isWater);
        return isWater;
    }
}
