using System.Globalization;
using System.Numerics;
using System.Text;

namespace Hufu.ContentBuilder.World;

/// <summary>A bridge where a road goes through water and comes out again.</summary>
public sealed record Bridge(Vector2 From, Vector2 To)
{
    public const float Width = 9;
    public const float Scale = 2.2f;

    /// <summary>Height of its feet.</summary>
    public const float Base = 0.2f;

    /// <summary>How far it reaches over each bank.</summary>
    private const float Landing = 5;

    public Vector2 Middle => (From + To) / 2;

    public float Length => Vector2.Distance(From, To) + 2 * Landing;

    /// <summary>Degrees, as solids count them.</summary>
    public float Turn => MathF.Atan2(To.Y - From.Y, To.X - From.X) * 180 / MathF.PI;

    /// <summary>All bridges of a road, whose points lie near each other.</summary>
    public static IEnumerable<Bridge> Over(Vector2[] road, Func<Vector2, float> height)
    {
        var dry = 0;
        for (var i = 0; i < road.Length; i++)
        {
            if (height(road[i]) < Terrain.WaterLevel) continue;
            if (i > dry + 1) yield return new Bridge(road[dry], road[i]);
            dry = i;
        }
    }

    /// <summary>A line for each: x and z of its middle, x and z of the way along it, length and width, height of its feet and its top.</summary>
    public static string Write(IEnumerable<Bridge> bridges)
    {
        var text = new StringBuilder();
        foreach (var bridge in bridges)
        {
            var way = Vector2.Normalize(bridge.To - bridge.From);
            var (middle, foot) = (bridge.Middle, Base + 0.6f * Scale);
            text.Append(CultureInfo.InvariantCulture, $"{middle.X} {middle.Y} {way.X} {way.Y} {bridge.Length} {Width} {foot} {foot + bridge.Length * Solids.Houses.BridgeRise}\n");
        }
        return text.ToString();
    }
}
