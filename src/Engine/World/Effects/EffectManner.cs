using System.Numerics;

namespace Hufu.Engine;

/// <summary>How an effect is shown as part of another effect: its size, position, timing and color.</summary>
internal readonly record struct EffectManner(float Size, Vector3 At, float Angle, float Delay, float Pace, float? Seconds, float? Every, Color? Color)
{
    private static readonly string[] keys = ["size", "at", "angle", "delay", "pace", "seconds", "every", "color", "length"];

    public static EffectManner Plain => new(1, Vector3.Zero, 0, 0, 1, null, null, null);

    /// <summary>
    /// Returns a copy of these values, changed by a line of an effect file. The size, position, angle, delay and pace in the line are relative to the
    /// current ones. For example, a size of 2 doubles the current size.
    /// </summary>
    /// <param name="isDefinition">True if the line defines an effect. False if the line adds an existing effect to another effect. A color in a
    /// definition is only used if no color is set yet. A color in a line that adds an effect replaces the current color.</param>
    public EffectManner With(LayoutLine line, bool isDefinition)
    {
        if (line.Values.Find(static pair => !keys.Contains(pair.Key)).Key is { } unknown)
            throw line.Fault($"An effect has no value '{unknown}'.");
        var color = line.Value("color") is { } text ? (Color?)LayoutValues.Read(typeof(Color), text, line) : null;

        // Choose between the color in the line and the color that was set before, for example by a surrounding effect. If the line defines an effect,
        // the earlier color is preferred. If the line adds an existing effect to another effect, the line's color is preferred.
        var shownColor = isDefinition ? Color ?? color : color ?? Color;
        return new EffectManner(
            Size * (Number("size") ?? 1),
            Place(line),
            Angle + (Number("angle") ?? 0),
            Delay + (Number("delay") ?? 0) / Pace,
            Pace * (Number("pace") ?? 1),
            Seconds ?? Number("seconds"),
            Every ?? Number("every"),
            shownColor);

        float? Number(string key) => line.Value(key) is { } value ? LayoutValues.Number(value, line) : null;
    }

    /// <summary>Returns the position of one part of an effect, relative to the whole effect.</summary>
    /// <param name="line">The line in the effect file that describes this part.</param>
    public Vector3 Place(LayoutLine line)
    {
        if (line.Value("at") is not { } at)
            return At;
        var offset = (Vector3)LayoutValues.Read(typeof(Vector3), at, line)!;
        return At + offset * Size;
    }
}
