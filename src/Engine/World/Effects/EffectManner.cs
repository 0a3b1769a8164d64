using System.Numerics;

namespace Hufu.Engine;

/// <summary>What the lines that use an effect have changed about it, gathered on the way down to its layers.</summary>
internal readonly record struct EffectManner(float Size, Vector3 At, float Angle, float Delay, float Pace, float? Seconds, float? Every, Color? Color)
{
    private static readonly string[] keys = ["size", "at", "angle", "delay", "pace", "seconds", "every", "color", "length"];

    public static EffectManner Plain => new(1, Vector3.Zero, 0, 0, 1, null, null, null);

    /// <summary>This manner with the values of a line. The color of a definition gives way to that of its user; that of a line below one does not.</summary>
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

    /// <summary>Where a line stands: its <c>at=x,y,z</c> counts in sizes of the effect around it.</summary>
    public Vector3 Place(LayoutLine line) => line.Value("at") is { } at ? At + (Vector3)LayoutValues.Read(typeof(Vector3), at, line)! * Size : At;
}
