using System.Numerics;
using System.Text.Json;
using Hufu.Game.Core;

namespace Hufu.Game.World;

/// <summary>Coordinates of waypoints, roads and borders, and the levels of the camera. x points east, z points north.</summary>
public sealed class WorldLayout
{
    private static readonly JsonSerializerOptions format = new(JsonSerializerDefaults.Web) { IncludeFields = true };

    /// <summary>The layout of the game's world, read from the content files on first use.</summary>
    public static WorldLayout Current
    {
        get => field ??= Read(AssetBundleManager.LoadAsset<string>("world", "layout.json")
            ?? throw new InvalidDataException("The content lacks the layout of the world. Build it anew."));
        set;
    }

    /// <summary>Side length of the square world.</summary>
    public float Size { get; init; }

    public Place[] Waypoints { get; init; } = [];

    public Road[] Roads { get; init; } = [];

    /// <summary>The points where the borders between cities meet. Each border connects two of these points.</summary>
    public Place[] BorderPoints { get; init; } = [];

    public Border[] Borders { get; init; } = [];

    /// <summary>Camera levels, from the nearest to the farthest.</summary>
    public CameraConfig[] Cameras { get; init; } = [];

    public Ground Terrain { get; init; } = new(500, 10);

    public static WorldLayout Read(string json) => JsonSerializer.Deserialize<WorldLayout>(json, format)!;

    /// <summary>Converts [x, z] pairs of the layout file to positions at height 0.</summary>
    public static IEnumerable<Vector3> Points(float[][] nodes) => nodes.Select(static node => new Vector3(node[0], 0, node[1]));

    public sealed record Place(int Id, float X, float Z)
    {
        public Vector3 Position => new(X, 0, Z);
    }

    /// <summary>A road between two waypoints. The nodes are the points in between.</summary>
    public sealed record Road(int Id, int Start, int End, float[][] Nodes);

    /// <summary>The terrain's grid of square tiles, ordered row by row from the south-west.</summary>
    public sealed record Ground(float BlockSize, int Columns, int Margin = 0);

    /// <summary>A border line between two points. Left and Right are the ids of the cities on its two sides, or 0 where the land ends.</summary>
    public sealed record Border(int Id, int Start, int End, int Left, int Right, float[][] Nodes);
}
