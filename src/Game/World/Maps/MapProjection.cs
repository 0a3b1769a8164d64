using System.Numerics;

namespace Hufu.Game.World;

/// <summary>Converts positions in the world to positions on the painted map, which is as large as the screen.</summary>
public static class MapProjection
{
    /// <summary>Lowest y of a city's icon on the strategic maps.</summary>
    public const float MIN_Y = -450;
    public const float MAX_Y = 460;

    public static readonly Vector3 WORLD_CENTER = new(2500, 0, 2500);
    public static readonly Vector3 WORLD_SIZE = new(5000, 0, 5000);
    public static readonly Vector3 MAP_CENTER = new(46, -16, 0);
    public static readonly Vector3 MAP_SIZE = new(1040, 1040, 0);

    public static Vector3 GetLocalPositionOnMap(Vector3 place) =>
        new Vector3((place.X - WORLD_CENTER.X) / WORLD_SIZE.X, (place.Z - WORLD_CENTER.Z) / WORLD_SIZE.Z, 0) * MAP_SIZE + MAP_CENTER;

    /// <summary>
    /// Like <see cref="GetLocalPositionOnMap"/>, but limits the height to the range from <see cref="MIN_Y"/> to <see cref="MAX_Y"/>.
    /// </summary>
    public static Vector3 GetPositionWithinEdges(Vector3 place)
    {
        var point = GetLocalPositionOnMap(place);
        return point with { Y = Math.Clamp(point.Y, MIN_Y, MAX_Y) };
    }
}
