using System.Numerics;
using System.Text.Json;
using Hufu.Game.Core;

namespace Hufu.Game.World;

/// <summary>Where everything of the world lies: x runs east, z north. No design table tells places, only this file does.</summary>
public sealed class WorldLayout
{
    private static readonly JsonSerializerOptions format = new(JsonSerializerDefaults.Web) { IncludeFields = true };

    /// <summary>The layout of the built content, read at its first use.</summary>
    public static WorldLayout Current
    {
        get => field ??= Read(AssetBundleManager.LoadAsset<string>("world", "layout.json")
            ?? throw new InvalidDataException("The content lacks the layout of the world. Build it anew."));
        set;
    }

    /// <summary>Length of a side of the world.</summary>
    public float Size { get; init; }

    public Place[] Waypoints { get; init; } = [];

    public Road[] Roads { get; init; } = [];

    /// <summary>Where borders meet.</summary>
    public Place[] BorderPoints { get; init; } = [];

    public Border[] Borders { get; init; } = [];

    /// <summary>The levels of the camera, the nearest first.</summary>
    public CameraConfig[] Cameras { get; init; } = [];

    public Ground Terrain { get; init; } = new(500, 10);

    public static WorldLayout Read(string json) => JsonSerializer.Deserialize<WorldLayout>(json, format)!;

    /// <summary>Points of the file as places on the ground at height 0.</summary>
    public static IEnumerable<Vector3> Points(float[][] nodes) => nodes.Select(static node => new Vector3(node[0], 0, node[1]));

    public sealed record Place(int Id, float X, float Z)
    {
        public Vector3 Position => new(X, 0, Z);
    }

    /// <summary>The nodes lie between its two waypoints.</summary>
    public sealed record Road(int Id, int Start, int End, float[][] Nodes);

    /// <summary>The squares that the land is cut into, row by row from the south-west.</summary>
    public sealed record Ground(float BlockSize, int Columns, int Margin = 0);

    /// <summary>A line between two points with the cities on both sides of it; 0 is the edge of the land.</summary>
    public sealed record Border(int Id, int Start, int End, int Left, int Right, float[][] Nodes);
}
