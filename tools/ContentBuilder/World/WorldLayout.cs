using System.Text.Json;

namespace Hufu.ContentBuilder.World;

/// <summary>The positions of everything in the world. X points east and z points north. Points are pairs of x and z.</summary>
public sealed class WorldLayout
{
    private static readonly JsonSerializerOptions options = new(JsonSerializerDefaults.Web);

    /// <summary>Side length of the world.</summary>
    public float Size { get; init; }

    public Waypoint[] Waypoints { get; init; } = [];

    public Road[] Roads { get; init; } = [];

    public Waypoint[] BorderPoints { get; init; } = [];

    public Border[] Borders { get; init; } = [];

    /// <summary>The closed coastline around the land.</summary>
    public float[][] Coast { get; init; } = [];

    public River[] Rivers { get; init; } = [];

    public Range[] Mountains { get; init; } = [];

    public Ground Terrain { get; init; } = new(500, 10, 10, 0, 6, 30, 90);

    public Camera[] Cameras { get; init; } = [];

    public static WorldLayout Read(string file) => JsonSerializer.Deserialize<WorldLayout>(File.ReadAllText(file), options)!;

    public sealed record Waypoint(int Id, float X, float Z);

    /// <summary>A road between two waypoints. The nodes are the points between them.</summary>
    public sealed record Road(int Id, int Start, int End, float[][] Nodes);

    /// <summary>A border between two border points, with the cities on both sides. 0 means that there is no land on that side.</summary>
    public sealed record Border(int Id, int Left, int Right, int Start, int End, float[][] Nodes);

    public sealed record River(float Width, float[][] Points);

    public sealed record Range(float Height, float Width, float[][] Points);

    /// <summary>The blocks that the land is split into, and the distances up to which the ground is level beside roads and around cities.</summary>
    /// <param name="Margin">Number of blocks beyond each edge of the world. Cameras can see them, but nobody can go there.</param>
    public sealed record Ground(
        float BlockSize, int Columns, int Rows, float GroundHeight, float WaterDepth, float LevelBesideRoads, float LevelAroundCities, int Margin = 0)
    {
        /// <summary>Returns the number of the block that contains a place. Blocks are numbered row by row from the south-west corner.</summary>
        public int BlockAt(float x, float z) => Along(z, Rows) * Columns + Along(x, Columns);

        private int Along(float place, int count) => Math.Clamp((int)MathF.Floor(place / BlockSize) + Margin, 0, count - 1);
    }

    /// <summary>A level of the camera: its height, its angles ("eular", with the downward angle first) and its field of view.</summary>
    public sealed record Camera(float Y, float[] Eular, float Fov, float FarHigh);
}
