namespace Hufu.ContentBuilder.Music;

/// <summary>Names of notes.</summary>
public static class Pitch
{
    private const string Names = "C D EF G A B";

    /// <summary>"A4" is 440; null when the text names no note.</summary>
    public static float? Of(string note) => KeyOf(note) is { } key ? 440 * MathF.Pow(2, (key - 69) / 12f) : null;

    /// <summary>The number of a key: "C4" is 60; null when the text names no note.</summary>
    public static int? KeyOf(string note)
    {
        var sharp = note.Contains('#');
        if (note.Length != (sharp ? 3 : 2) || note[^1] is < '0' or > '8')
            return null;
        var step = Names.IndexOf(note[0]);
        if (note[0] == ' ' || step < 0)
            return null;
        return step + (sharp ? 1 : 0) + (note[^1] - '0' + 1) * 12;
    }

    /// <summary>The key of so many waves a second.</summary>
    public static float KeyOf(float pitch) => 69 + 12 * MathF.Log2(pitch / 440);
}
