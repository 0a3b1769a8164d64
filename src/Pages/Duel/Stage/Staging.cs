using System.Text.Json;
using Hufu.Game.Core;

namespace Hufu.Pages.Duel;

/// <summary>
/// The paths, camera shots, poses and moves of a duel. They are read from the resource file "Duel/staging", where comments explain the numbers.
/// </summary>
internal sealed record Staging(Dictionary<string, Staging.Act> Acts, Dictionary<string, float[]> Poses, Dictionary<string, Staging.Move> Moves)
{
    private static readonly JsonSerializerOptions format = new(JsonSerializerDefaults.Web) { ReadCommentHandling = JsonCommentHandling.Skip };

    public static Staging Read() => JsonSerializer.Deserialize<Staging>(ResourceManager.getResource<string>("Duel/staging")!, format)!;

    /// <summary>A part of the duel, such as the intro: the path on which the heroes ride, and the camera shots.</summary>
    public sealed record Act(float Seconds, float[][] Path, Shot[] Shots, SortedList<float, string>? Calls);

    public sealed record Shot(float At, float[] From, float[] To, string? On);

    public sealed record Move(SortedList<float, string> Keys, bool Stays);
}
