using System.Text.Json;
using Hufu.Game.Core;

namespace Hufu.Pages.Duel;

/// <summary>Ways, shots, poses and moves of a duel. The resource explains its numbers.</summary>
internal sealed record Staging(Dictionary<string, Staging.Act> Acts, Dictionary<string, float[]> Poses, Dictionary<string, Staging.Move> Moves)
{
    private static readonly JsonSerializerOptions format = new(JsonSerializerDefaults.Web) { ReadCommentHandling = JsonCommentHandling.Skip };

    public static Staging Read() => JsonSerializer.Deserialize<Staging>(ResourceManager.getResource<string>("Duel/staging")!, format)!;

    /// <summary>One clip of the scene and of its camera.</summary>
    public sealed record Act(float Seconds, float[][] Path, Shot[] Shots, SortedList<float, string>? Calls);

    public sealed record Shot(float At, float[] From, float[] To, string? On);

    public sealed record Move(SortedList<float, string> Keys, bool Stays);
}
