using System.Numerics;
using Hufu.Engine;

namespace Hufu.Game.World;

/// <summary>Puts things on the land of the world, on its water, or on the bridge that leads over it. No block of land has to be seen for that.</summary>
public static class WorldGround
{
    public static Vector3 GetPointOnLand(Vector3 point) => GetPointOnLand(point, out _);

    public static Vector3 GetPointOnLand(Vector3 point, out bool isWater)
    {
        var height = HeightField.Current.HeightAt(point.X, point.Z, out isWater);
        return point with { Y = height };
    }
}
