namespace Hufu.ContentBuilder.Music;

/// <summary>Converts between names, key numbers and frequencies of notes.</summary>
public static class Pitch
{
    private const string Names = "C D EF G A B";

    /// <summary>Returns the frequency of a note in Hz, for example 440 for "A4". Returns null if the text isn't the name of a note.</summary>
    public static float? Of(string note) => KeyOf(note) is { } key ? 440 * MathF.Pow(2, (key - 69) / 12f) : null;

    /// <summary>Returns the key number of a note, for example 60 for "C4". Returns null if the text isn't the name of a note.</summary>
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

    /// <summary>Returns the key number for a frequency in Hz. The result may lie between two keys.</summary>
    public static float KeyOf(float pitch) => 69 + 12 * MathF.Log2(pitch / 440);
}
