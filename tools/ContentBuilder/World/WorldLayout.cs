using System.Text.Json;

namespace Hufu.ContentBuilder.World;

/// <summary>
/// Where everything of the world lies: x runs east, z north. Points are pairs of x and z.
/// </summary>
public sealed class WorldLayout
{
    private static readonly JsonSerializerOptions options = new(JsonSerializerDefaults.Web);

    /// <summary>Length of a side of the world.</summary>
    public float Size { get; init; }

    public Waypoint[] Waypoints { get; init; } = [];

    public Road[] Roads { get; init; } = [];

    public Waypoint[] BorderPoints { get; init; } = [];

    public Border[] Borders { get; init; } = [];

    /// <summary>The edge of the land all around.</summary>
    public float[][] Coast { get; init; } = [];

    public River[] Rivers { get; init; } = [];

    public Range[] Mountains { get; init; } = [];

    public Ground Terrain { get; init; } = new(500, 10, 10, 0, 6, 30, 90);

    public Camera[] Cameras { get; init; } = [];

    public static WorldLayout Read(string file) => JsonSerializer.Deserialize<WorldLayout>(File.ReadAllText(file), options)!;

    public sealed record Waypoint(int Id, float X, float Z);

    /// <summary>The nodes lie between the two waypoints.</summary>
    public sealed record Road(int Id, int Start, int End, float[][] Nodes);

    /// <summary>A line between two border points, and the cities on both sides; 0 is the edge of the land.</summary>
    public sealed record Border(int Id, int Left, int Right, int Start, int End, float[][] Nodes);

    public sealed record River(float Width, float[][] Points);

    public sealed record Range(float Height, float Width, float[][] Points);

    /// <summary>Blocks that the land is cut into, and how far the ground is level beside roads and around cities.</summary>
    /// <param name="Margin">So many of the blocks lie beyond each edge of the world, where cameras look but nobody goes.</param>
    public sealed record Ground(
        float BlockSize, int Columns, int Rows, float GroundHeight, float WaterDepth, float LevelBesideRoads, float LevelAroundCities, int Margin = 0)
    {
        /// <summary>The number of the block in which a place lies; they count row by row from the south-west.</summary>
        public int BlockAt(float x, float z) => Along(z, Rows) * Columns + Along(x, Columns);

        private int Along(float place, int count) => Math.Clamp((int)MathF.Floor(place / BlockSize) + Margin, 0, count - 1);
    }

    /// <summary>A level of the camera: its height, its angles ("eular", the first one downwards) and field of view.</summary>
    public sealed record Camera(float Y, float[] Eular, float Fov, float FarHigh);
}
