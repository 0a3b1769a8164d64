using System.Text.Json;

namespace Hufu.ContentBuilder.Checks;

/// <summary>The parts of the world's layout that the design tables must agree with.</summary>
internal sealed class WorldLayout
{
    private static readonly JsonSerializerOptions s_options = new(JsonSerializerDefaults.Web);

    public Waypoint[] Waypoints { get; init; } = [];

    public Road[] Roads { get; init; } = [];

    public Border[] Borders { get; init; } = [];

    public static WorldLayout Read(string file) => JsonSerializer.Deserialize<WorldLayout>(File.ReadAllText(file), s_options)!;

    public sealed record Waypoint(int Id, float X, float Z);

    /// <summary>The nodes lie between the two waypoints.</summary>
    public sealed record Road(int Id, int Start, int End, float[][] Nodes);

    /// <summary>The cities on both sides; 0 is the edge of the land.</summary>
    public sealed record Border(int Id, int Left, int Right);
}
