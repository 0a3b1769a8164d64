using System.Globalization;
using System.Numerics;
using System.Text;

namespace Hufu.ContentBuilder.World;

/// <summary>
/// A place where a road crosses water. <c>From</c> and <c>To</c> are the tops of the two banks. Short crossings have a bridge, long ones a ferry.
/// </summary>
public sealed record Crossing(Vector2 From, Vector2 To)
{
    public const float Width = 17;

    /// <summary>Height of the roadway at both ends of a bridge.</summary>
    public const float Foot = Terrain.Plain + 0.6f;

    private const float LongestBridge = 104;

    public Vector2 Middle => (From + To) / 2;

    public Vector2 Way => Vector2.Normalize(To - From);

    public float Length => Vector2.Distance(From, To);

    public bool IsFerry => Length > LongestBridge;

    /// <summary>Height of the bridge's roadway in the middle.</summary>
    public float Top => Foot + Length * 0.12f;

    /// <summary>Angle in degrees by which the model of the bridge must be rotated.</summary>
    public float Turn => MathF.Atan2(Way.Y, Way.X) * 180 / MathF.PI;

    /// <summary>Finds all places where a road crosses water.</summary>
    /// <param name="road">Points along the road. They must be close together, so that no water between two points is missed.</param>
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
    /// Returns a text file with a line for each bridge: x and z of its centre, x and z of its direction, its length, its width, and the height of the
    /// roadway at the ends and in the middle.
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

    /// <summary>Returns the height of the bridge's roadway.</summary>
    /// <param name="along">Position on the bridge: -1 and 1 are its ends, 0 is its middle.</param>
    public float DeckAt(float along) => float.Lerp(Top, Foot, along * along);
}
