using System.Globalization;
using System.Numerics;
using Hufu.Engine;
using Hufu.Game.Core;

namespace Hufu.Game.World;

/// <summary>Calculates the height of the land, the water or a bridge at a point. This also works where the terrain isn't loaded.</summary>
public static class WorldGround
{
    /// <summary>The bridges of the world, loaded from the game's content on first use.</summary>
    private static Bridge[] Bridges => field ??= [.. (AssetBundleManager.LoadAsset<string>("world", "bridges.txt") ?? "")
        .Split('\n', StringSplitOptions.RemoveEmptyEntries).Select(Bridge.Read)];

    public static Vector3 GetPointOnLand(Vector3 point) => GetPointOnLand(point, out _);

    public static Vector3 GetPointOnLand(Vector3 point, out bool isWater)
    {
        var height = HeightField.Current.HeightAt(point.X, point.Z, out isWater);
        foreach (var bridge in Bridges)
        {
            if (bridge.HeightAt(point) is { } deck && deck > height)
            {
                height = deck;
                isWater = false;
            }
        }

        return point with { Y = height };
    }

    /// <summary>A bridge in the shape of an arch.</summary>
    /// <param name="Way">Direction of the bridge on the map.</param>
    /// <param name="Foot">Height of the bridge at both ends.</param>
    /// <param name="Top">Height of the bridge in the middle.</param>
    private readonly record struct Bridge(Vector2 Middle, Vector2 Way, float Length, float Width, float Foot, float Top)
    {
        /// <summary>
        /// Extra space on each side of a bridge that counts as part of the bridge. Bridges are straight, but the roads on them can curve slightly
        /// beyond the edge.
        /// </summary>
        private const float Bend = 3;

        public static Bridge Read(string line)
        {
            var n = Array.ConvertAll(line.Split(' '), static word => float.Parse(word, CultureInfo.InvariantCulture));
            return new Bridge(new Vector2(n[0], n[1]), new Vector2(n[2], n[3]), n[4], n[5], n[6], n[7]);
        }

        public float? HeightAt(Vector3 point)
        {
            var from = new Vector2(point.X, point.Z) - Middle;
            var along = Vector2.Dot(from, Way) / Length * 2;
            var aside = from.X * Way.Y - from.Y * Way.X;
            return MathF.Abs(along) <= 1 && MathF.Abs(aside) <= Width / 2 + Bend ? float.Lerp(Top, Foot, along * along) : null;
        }
    }
}
