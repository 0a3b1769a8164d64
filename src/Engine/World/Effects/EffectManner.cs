using System.Numerics;

namespace Hufu.Engine;

/// <summary>How an effect is shown as part of another effect: its size, position, timing and color.</summary>
internal readonly record struct EffectManner(float Size, Vector3 At, float Angle, float Delay, float Pace, float? Seconds, float? Every, Color? Color)
{
    private static readonly string[] keys = ["size", "at", "angle", "delay", "pace", "seconds", "every", "color", "length"];

    public static EffectManner Plain => new(1, Vector3.Zero, 0, 0, 1, null, null, null);

    /// <summary>
    /// Returns these values, changed by a line of an effect file. The size, position, angle, delay and pace in the line are relative to the current
    /// ones. For example, a size of 2 doubles the current size.
    /// </summary>
    /// <param name="isDefinition">True if the line defines an effect. False if the line adds an existing effect to another effect. Only in the second
    /// case can the line's color replace a color that is already set.</param>
    public EffectManner With(LayoutLine line, bool isDefinition)
    {
        if (line.Values.Find(static pair => !keys.Contains(pair.Key)).Key is { } unknown)
            throw line.Fault($"An effect has no value '{unknown}'.");
        var color = line.Value("color") is { } text ? (Color?)LayoutValues.Read(typeof(Color), text, line) : null;

        // Choose the effect's color. If the effect is part of another effect, there can be several colors. The first one that is set is used, in this
        // order: the color in the line that adds the effect to the other effect, the color of the other effect, the color in the effect's own
        // definition.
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
