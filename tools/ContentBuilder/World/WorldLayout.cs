using System.Text.Json;

namespace Hufu.ContentBuilder.World;

/// <summary>
/// The content of layout.json: the positions of roads, cities, rivers, mountains and borders. X points east and z points north. A point is an array
/// with x and z.
/// </summary>
public sealed class WorldLayout
{
    private static readonly JsonSerializerOptions options = new(JsonSerializerDefaults.Web);

    /// <summary>Side length of the square world.</summary>
    public float Size { get; init; }

    public Waypoint[] Waypoints { get; init; } = [];

    public Road[] Roads { get; init; } = [];

    public Waypoint[] BorderPoints { get; init; } = [];

    public Border[] Borders { get; init; } = [];

    /// <summary>The coastline. It encloses the land.</summary>
    public float[][] Coast { get; init; } = [];

    public River[] Rivers { get; init; } = [];

    public Range[] Mountains { get; init; } = [];

    public Ground Terrain { get; init; } = new(500, 10, 10, 0, 6, 30, 90);

    public Camera[] Cameras { get; init; } = [];

    public static WorldLayout Read(string file) => JsonSerializer.Deserialize<WorldLayout>(File.ReadAllText(file), options)!;

    public sealed record Waypoint(int Id, float X, float Z);

    /// <summary>A road between two waypoints.</summary>
    /// <param name="Start">Id of the first waypoint.</param>
    /// <param name="End">Id of the last waypoint.</param>
    /// <param name="Nodes">Points between the two waypoints through which the road leads.</param>
    public sealed record Road(int Id, int Start, int End, float[][] Nodes);

    /// <summary>A section of the border between two cities.</summary>
    /// <param name="Left">Id of the city on one side, or 0 if there is none.</param>
    /// <param name="Right">Id of the city on the other side, or 0 if there is none.</param>
    /// <param name="Start">Id of the border point where the section starts.</param>
    /// <param name="End">Id of the border point where the section ends.</param>
    public sealed record Border(int Id, int Left, int Right, int Start, int End, float[][] Nodes);

    public sealed record River(float Width, float[][] Points);

    public sealed record Range(float Height, float Width, float[][] Points);

    /// <summary>Describes the blocks that the land is split into.</summary>
    /// <param name="LevelBesideRoads">Width of the level ground beside roads.</param>
    /// <param name="LevelAroundCities">Radius of the level ground around cities.</param>
    /// <param name="Margin">Number of additional blocks beyond each edge of the world. Cameras can see them, but troops can't go there.</param>
    public sealed record Ground(
        float BlockSize, int Columns, int Rows, float GroundHeight, float WaterDepth, float LevelBesideRoads, float LevelAroundCities, int Margin = 0)
    {
        /// <summary>
        /// Returns the number of the block that contains a point. Block 0 is in the south-west. The numbers increase to the east, row by row.
        /// </summary>
        public int BlockAt(float x, float z) => Along(z, Rows) * Columns + Along(x, Columns);

        private int Along(float place, int count) => Math.Clamp((int)MathF.Floor(place / BlockSize) + Margin, 0, count - 1);
    }

    /// <summary>One of the heights from which players can view the world.</summary>
    /// <param name="Y">Height of the camera.</param>
    /// <param name="Eular">Rotation of the camera in degrees. The first angle is how far it looks down.</param>
    /// <param name="Fov">Vertical field of view in degrees.</param>
    /// <param name="FarHigh">Maximum distance that the camera can see.</param>
    public sealed record Camera(float Y, float[] Eular, float Fov, float FarHigh);
}
