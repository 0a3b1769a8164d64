using System.Globalization;
using System.Numerics;
using System.Text;

namespace Hufu.ContentBuilder.World;

/// <summary>Where a road goes through water, from the top of one bank to that of the other: over a bridge, or by boat if that is too far.</summary>
public sealed record Crossing(Vector2 From, Vector2 To)
{
    public const float Width = 17;

    /// <summary>The height of a bridge's deck at both ends.</summary>
    public const float Foot = Terrain.Plain + 0.6f;

    private const float LongestBridge = 104;

    public Vector2 Middle => (From + To) / 2;

    public Vector2 Way => Vector2.Normalize(To - From);

    public float Length => Vector2.Distance(From, To);

    public bool IsFerry => Length > LongestBridge;

    /// <summary>The height of the deck in the middle.</summary>
    public float Top => Foot + Length * 0.12f;

    /// <summary>Degrees, as solids count them.</summary>
    public float Turn => MathF.Atan2(Way.Y, Way.X) * 180 / MathF.PI;

    /// <summary>All crossings of a road, whose points lie near each other.</summary>
    public static IEnumerable<Crossing> Along(Vector2[] road, Func<Vector2, float> height)
    {
        var level = 0;
        var isWet = false;
        for (var i = 0; i < road.Length; i++)
        {
            var ground = height(road[i]);
            isWet |= ground < Terrain.WaterLevel;
            if (ground < Terrain.Plain - 0.5f) continue;
            if (isWet) yield return new Crossing(road[level], road[i]);
            level = i;
            isWet = false;
        }
    }

    /// <summary>A line for each: x and z of its middle, x and z of the way along it, length and width, height of its feet and its top.</summary>
    public static string WriteBridges(IEnumerable<Crossing> crossings)
    {
        var text = new StringBuilder();
        foreach (var bridge in crossings.Where(crossing => !crossing.IsFerry))
        {
            var middle = bridge.Middle;
            var way = bridge.Way;
            text.Append(CultureInfo.InvariantCulture, $"{middle.X} {middle.Y} {way.X} {way.Y} {bridge.Length} {Width} {Foot} {bridge.Top}\n");
        }
        return text.ToString();
    }

    /// <summary>The height of the deck, from -1 at one end to 1 at the other.</summary>
    public float DeckAt(float along) => float.Lerp(Top, Foot, along * along);
}
