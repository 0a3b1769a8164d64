using System.Globalization;
using System.Numerics;
using System.Text;

namespace Hufu.ContentBuilder.World;

/// <summary>
/// A place where a road crosses water, from the top of one bank to the top of the other. It has a bridge, or a ferry if the distance is too long.
/// </summary>
public sealed record Crossing(Vector2 From, Vector2 To)
{
    public const float Width = 17;

    /// <summary>Height of a bridge's deck at both ends.</summary>
    public const float Foot = Terrain.Plain + 0.6f;

    private const float LongestBridge = 104;

    public Vector2 Middle => (From + To) / 2;

    public Vector2 Way => Vector2.Normalize(To - From);

    public float Length => Vector2.Distance(From, To);

    public bool IsFerry => Length > LongestBridge;

    /// <summary>Height of the deck in the middle.</summary>
    public float Top => Foot + Length * 0.12f;

    /// <summary>Direction in degrees, for building the bridge as a solid.</summary>
    public float Turn => MathF.Atan2(Way.Y, Way.X) * 180 / MathF.PI;

    /// <summary>Returns all crossings of a road. The points of the road must be close together.</summary>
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

    /// <summary>
    /// Returns a line for each bridge: x and z of its centre, x and z of its direction, length, width, and the height of its ends and of its middle.
    /// </summary>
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

    /// <summary>Returns the height of the deck at a position from -1 (one end) to 1 (the other end).</summary>
    public float DeckAt(float along) => float.Lerp(Top, Foot, along * along);
}
