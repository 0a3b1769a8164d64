using System.Numerics;

namespace Hufu.Engine;

/// <summary>
/// The changes that the users of an effect make to it, such as its size and color. They are combined on the way down to the effect's layers.
/// </summary>
internal readonly record struct EffectManner(float Size, Vector3 At, float Angle, float Delay, float Pace, float? Seconds, float? Every, Color? Color)
{
    private static readonly string[] keys = ["size", "at", "angle", "delay", "pace", "seconds", "every", "color", "length"];

    public static EffectManner Plain => new(1, Vector3.Zero, 0, 0, 1, null, null, null);

    /// <summary>
    /// Combines these changes with the values of a line. The color in an effect's own definition is only a default, but the color on a line that uses
    /// an effect overrides the outer one.
    /// </summary>
    public EffectManner With(LayoutLine line, bool isDefinition)
    {
        if (line.Values.Find(static pair => !keys.Contains(pair.Key)).Key is { } unknown)
            throw line.Fault($"An effect has no value '{unknown}'.");
        var color = line.Value("color") is { } text ? (Color?)LayoutValues.Read(typeof(Color), text, line) : null;
        return new EffectManner(
            Size * (Number("size") ?? 1),
            Place(line),
            Angle + (Number("angle") ?? 0),
            Delay + (Number("delay") ?? 0) / Pace,
            Pace * (Number("pace") ?? 1),
            Seconds ?? Number("seconds"),
            Every ?? Number("every"),
            isDefinition ? Color ?? color : color ?? Color);

        float? Number(string key) => line.Value(key) is { } value ? LayoutValues.Number(value, line) : null;
    }

    /// <summary>Returns the position of a line. Its <c>at=x,y,z</c> is relative to the size of the effect that contains it.</summary>
    public Vector3 Place(LayoutLine line) => line.Value("at") is { } at ? At + (Vector3)LayoutValues.Read(typeof(Vector3), at, line)! * Size : At;
}
