using System.Numerics;

namespace Hufu.Engine;

/// <summary>Values such as size and color with which one effect uses another. If effects are nested, the values of all levels are combined.</summary>
internal readonly record struct EffectManner(float Size, Vector3 At, float Angle, float Delay, float Pace, float? Seconds, float? Every, Color? Color)
{
    private static readonly string[] keys = ["size", "at", "angle", "delay", "pace", "seconds", "every", "color", "length"];

    public static EffectManner Plain => new(1, Vector3.Zero, 0, 0, 1, null, null, null);

    /// <summary>
    /// Combines these values with those of a line. The line is either the definition of an effect or uses an effect inside another one. The color in
    /// a definition is only used if the outer values have none. The color of a line that uses an effect replaces the outer one.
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

    /// <summary>
    /// Returns the position at which a line places its layer or effect. The line's <c>at=x,y,z</c> is relative to the size of the effect that
    /// contains it.
    /// </summary>
    public Vector3 Place(LayoutLine line) => line.Value("at") is { } at ? At + (Vector3)LayoutValues.Read(typeof(Vector3), at, line)! * Size : At;
}
