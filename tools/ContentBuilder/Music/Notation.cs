using System.Text.RegularExpressions;
using Hufu.ContentBuilder.Build;

namespace Hufu.ContentBuilder.Music;

/// <summary>Parses a line of numbered musical notation. The first lines of content/sounds/tunes.score explain the format.</summary>
public sealed partial class Notation(string file, int line, int beats, IReadOnlyDictionary<string, Note[]> tunes)
{
    private const float Usual = 0.55f;

    private static readonly int[] sevenTones = [0, 2, 4, 5, 7, 9, 11];
    private static readonly int[] fiveTones = [0, 2, 4, 7, 9];

    private static readonly Dictionary<string, float> strengths = new()
    {
        ["pp"] = 0.34f, ["p"] = 0.43f, ["mp"] = 0.51f, ["mf"] = 0.6f, ["f"] = 0.73f, ["ff"] = 0.88f,
    };

    private readonly List<Note> notes = [];
    private float strength = Usual;
    private int octave;
    private int bars;
    private float barStart;

    /// <summary>If the music is getting gradually louder or softer: the index of the note at which this began. Null otherwise.</summary>
    private int? swell;

    private float Place => notes.Sum(static note => note.Beats);

    /// <summary>Moves a pitch up or down by some steps of the pentatonic scale.</summary>
    public static int Move(int pitch, int steps)
    {
        var (place, above) = PlaceOf(pitch);
        place += steps;
        var octave = (int)MathF.Floor(place / 5f);
        return fiveTones[place - octave * 5] + octave * 12 + above;
    }

    public Note[] Read(string text)
    {
        foreach (var word in text.Split(' ', StringSplitOptions.RemoveEmptyEntries))
            Take(word);
        return [.. notes];
    }

    private void Take(string word)
    {
        if (strengths.TryGetValue(word, out var next))
            Turn(next);
        else if (word is "<" or ">")
            swell = notes.Count;
        else if (word == "up")
            octave += 12;
        else if (word == "down")
            octave -= 12;
        else if (word == "|")
            CloseBar();
        else if (word == "-")
            Prolong();
        else if (TuneWord().Match(word) is { Success: true } tune)
            Insert(tune);
        else if (NoteWord().Match(word) is { Success: true } note)
            notes.Add(ReadNote(note));
        else
            throw Fault($"'{word}' is no note");
    }

    private void Turn(float next)
    {
        if (swell is { } first)
        {
            for (var i = first; i < notes.Count; i++)
                notes[i] = notes[i] with { Strength = notes[i].Strength + (next - notes[i].Strength) * (i - first) / (notes.Count - first) };
        }

        swell = null;
        strength = next;
    }

    /// <summary>
    /// Handles the sign "|", which ends a bar. Throws an exception unless the notes since the last "|" fill one or more whole bars. More than one bar
    /// is allowed, because an inserted tune can be longer than a bar.
    /// </summary>
    private void CloseBar()
    {
        bars++;
        var inside = Place - barStart;
        if (inside < beats || Math.Abs(inside / beats - MathF.Round(inside / beats)) > 0.01f)
            throw Fault($"bar {bars} has {inside:0.##} beats, not {beats}");
        barStart = Place;
    }

    private void Prolong()
    {
        if (notes.Count == 0)
            throw Fault("there is no note to make longer");
        notes[^1] = notes[^1] with { Beats = notes[^1].Beats + 1 };
    }

    private void Insert(Match word)
    {
        if (!tunes.TryGetValue(word.Groups["name"].Value, out var tune))
            throw Fault($"there is no tune '{word.Groups["name"].Value}'");
        if (word.Groups["way"].Value.Contains("bare"))
            tune = Bare(tune);
        if (word.Groups["way"].Value.Contains("busy"))
            tune = Busy(tune);
        var steps = word.Groups["on"].Success ? StepsTo(tune, word.Groups["on"].Value) : 0;
        notes.AddRange(tune.Select(note => note with
        {
            Pitches = [.. note.Pitches.Select(pitch => Move(pitch, steps) + octave)],
            Graces = [.. note.Graces.Select(pitch => Move(pitch, steps) + octave)],
            Strength = note.Strength * strength / Usual,
        }));
    }

    private FaultException Fault(string message) => new(file, line, message);

    private Note ReadNote(Match word)
    {
        var marks = word.Groups["marks"].Value;
        var length = 1f;
        foreach (var mark in marks)
            length *= mark switch { '_' => 0.5f, '.' => 1.5f, ':' => 2 / 3f, _ => 1 };
        return new Note(length, PitchesOf(word.Groups["pitches"].Value))
        {
            Strength = strength,
            Graces = PitchesOf(word.Groups["graces"].Value),
            Slide = word.Groups["slide"].Value switch { "/" => 1, "\\" => -1, _ => 0 },
            IsAccented = marks.Contains('^'),
            IsShort = marks.Contains('!'),
            IsRolled = marks.Contains('~'),
        };
    }

    private int[] PitchesOf(string text) =>
        [.. PitchWord().Matches(text).Where(pitch => pitch.Value[0] != '0').Select(pitch => PitchOf(pitch.Value) + octave)];

    /// <summary>
    /// Returns the pitch of a written note, in half-tones above the note "1". The notes "1" to "7" are a major scale. "#" adds a half-tone, and "b"
    /// subtracts a half-tone. "'" adds an octave, and "," subtracts an octave.
    /// </summary>
    private static int PitchOf(string word)
    {
        var pitch = 0;
        foreach (var letter in word)
        {
            pitch += letter switch
            {
                '#' => 1,
                'b' => -1,
                '\'' => 12,
                ',' => -12,
                'x' => 0,
                _ => sevenTones[letter - '1'],
            };
        }

        return pitch;
    }

    /// <summary>
    /// Returns the number of steps in the pentatonic scale by which a tune must be raised, so that its first note becomes the given tone. The number
    /// is negative if the tune must be lowered. The octave of the first note doesn't matter. The tune is moved to the nearest octave, so the number
    /// is always between -2 and 2.
    /// </summary>
    private static int StepsTo(Note[] tune, string tone)
    {
        var first = tune.FirstOrDefault(static note => !note.IsRest)?.Pitches[0] ?? 0;
        var steps = ((PlaceOf(PitchOf(tone)).Place - PlaceOf(first).Place) % 5 + 5) % 5;
        return steps > 2 ? steps - 5 : steps;
    }

    private static (int Place, int Above) PlaceOf(int pitch)
    {
        var octave = (int)MathF.Floor(pitch / 12f);
        var inside = pitch - octave * 12;
        var step = Array.FindLastIndex(fiveTones, tone => tone <= inside);
        return (step + octave * 5, inside - fiveTones[step]);
    }

    /// <summary>Returns a simplified version of a melody, with only the first note of each beat.</summary>
    private static Note[] Bare(Note[] tune)
    {
        var bones = new List<Note>();
        var place = 0f;
        foreach (var note in tune)
        {
            if (bones.Count > 0 && place % 1 > 0.01f)
                bones[^1] = bones[^1] with { Beats = bones[^1].Beats + note.Beats };
            else
                bones.Add(note with { Graces = [], IsRolled = false });
            place += note.Beats;
        }

        return [.. bones];
    }

    /// <summary>Returns a livelier version of a melody. Notes of one or two beats end half a beat earlier, and an additional note follows.</summary>
    private static Note[] Busy(Note[] tune)
    {
        var flowers = new List<Note>();
        for (var i = 0; i < tune.Length; i++)
        {
            var note = tune[i];
            if (note.IsRest || note.Beats is < 1 or > 2 || note.IsRolled)
            {
                flowers.Add(note);
                continue;
            }

            var next = tune[(i + 1) % tune.Length];
            var falls = !next.IsRest && next.Pitches[0] < note.Pitches[0];
            var turn = Move(note.Pitches[0], falls ? -1 : 1);
            flowers.Add(note with { Beats = note.Beats - 0.5f, Graces = [] });
            flowers.Add(new Note(0.5f, [turn]) { Strength = note.Strength * 0.86f });
        }

        return [.. flowers];
    }

    [GeneratedRegex(@"^(?<name>[a-z][a-z]+)(?<way>(:(bare|busy))*)(@(?<on>[12356]))?$")]
    private static partial Regex TuneWord();

    [GeneratedRegex(@"^(\{(?<graces>[^}]+)\})?(?<slide>[/\\])?(\[(?<pitches>[^\]]+)\]|(?<pitches>[#b]?[0-7x][',]*))(?<marks>[_.:~^!]*)$")]
    private static partial Regex NoteWord();

    [GeneratedRegex("[#b]?[0-7x][',]*")]
    private static partial Regex PitchWord();
}
