using Hufu.ContentBuilder.Music;
using Hufu.ContentBuilder.Sheets;

namespace Hufu.ContentBuilder.Sounds;

/// <summary>
/// Creates short sounds, such as clicks, hoofbeats and battle cries. Each sound consists of notes and noises, which are listed in a text file.
/// </summary>
public sealed class Effects(IReadOnlyDictionary<string, Player> band)
{
    private const int Rate = 32000;

    /// <summary>Maximum number of seconds that an instrument keeps ringing after the end of a note.</summary>
    private const float LongestEcho = 2.5f;

    private static readonly Matter matter = new(Rate);
    private static readonly Throat throat = new(Rate);

    /// <summary>All noises by name, each with its default length in seconds and the function that creates it.</summary>
    private static readonly Dictionary<string, (float Length, Play Play)> things = new()
    {
        ["hoof"] = (0.12f, matter.Hoof),
        ["step"] = (0.14f, matter.Step),
        ["edge"] = (0.5f, matter.Edge),
        ["air"] = (0.3f, matter.Air),
        ["rush"] = (2, matter.Rush),
        ["drop"] = (0.08f, matter.Drop),
        ["fire"] = (1.2f, matter.Fire),
        ["thunder"] = (2, matter.Thunder),
        ["chirp"] = (0.12f, matter.Chirp),
        ["ha"] = (0.35f, throat.Ha),
        ["hey"] = (0.4f, throat.Hey),
        ["ho"] = (0.45f, throat.Ho),
        ["groan"] = (0.5f, throat.Groan),
        ["neigh"] = (1.1f, throat.Neigh),
        ["trumpet"] = (1.2f, throat.Trumpet),
        ["growl"] = (0.8f, throat.Growl),
    };

    private delegate void Play(float[] to, float at, float pitch, float length, float volume);

    /// <summary>
    /// Creates the sound that a row describes. The format is "LOUDNESS [loop=SECONDS] NOTE + NOTE ...". With "loop", the sound has exactly this
    /// length and can be repeated without a gap. The format of a note is described at <see cref="Read"/>.
    /// </summary>
    public byte[] Make(Row row)
    {
        var notes = row.Value.Split(" + ").Select(text => new Words(text, row.File, row.Line)).ToArray();
        var loudness = notes[0].Number(-24);
        var loop = notes[0].Number("loop", 0);
        var played = notes.SelectMany(Read).ToArray();
        var sound = new Stereo(Rate, (int)((played.Max(static note => note.End) + 0.02f) * Rate));
        foreach (var note in played)
            note.Play(sound);
        sound = loop > 0 ? sound.Fold((int)(loop * Rate)) : Trim(sound);
        return Wave.Write(sound, loudness);
    }

    /// <summary>
    /// Reads a note and returns its sounds. The format is "INSTRUMENT PITCH [START] [VOLUME] [LENGTH] [times=COUNT] [every=SECONDS] [loose=AMOUNT]".
    /// PITCH is the name of a note or a frequency in Hz. For drums, PITCH is the number of half-tones above the drum's normal pitch. START and LENGTH
    /// are in seconds. COUNT is how many times the note is played. SECONDS is the time from one repetition to the next. AMOUNT is how irregular the
    /// repetitions are; 0 is regular.
    /// </summary>
    private IEnumerable<Heard> Read(Words words)
    {
        var name = words.Next();
        var player = band.GetValueOrDefault(name);
        if (player == null && !things.ContainsKey(name))
            throw words.Fault($"there is no instrument '{name}'");
        var pitch = player?.Key == null ? words.Pitch() : words.Number(0);
        var at = words.Number(0);
        var volume = words.Number(1);
        var length = words.Number(player == null ? things[name].Length : 0.3f);
        var times = words.Number("times", 1);
        var every = words.Number("every", 0.25f);
        var loose = words.Number("loose", 0.2f);
        words.End();

        var chance = new Hiss((int)(pitch * 7) + (int)(every * 1000));
        for (var i = 0; i < times; i++)
        {
            var start = i == 0 ? at : Math.Max(0, at + every * (i + chance.Next() * loose));
            var force = i == 0 ? volume : volume * chance.Near(loose);
            var bend = i == 0 ? 1 : chance.Near(loose * 0.3f);
            yield return player == null ? new Thing(things[name].Play, start, pitch * bend, length, force) : new Struck(player, start, pitch, length, force);
        }
    }

    /// <summary>Shortens a sound: removes the inaudible part at its end, and adds a short fade-out.</summary>
    private static Stereo Trim(Stereo sound)
    {
        const float Unheard = 0.008f;
        const int FadeFrames = Rate / 50;
        var peak = Math.Max(sound.Left.Max(MathF.Abs), sound.Right.Max(MathF.Abs));
        var last = sound.Frames - 1;
        while (last > FadeFrames && Math.Max(MathF.Abs(sound.Left[last]), MathF.Abs(sound.Right[last])) < peak * Unheard)
            last--;
        var trimmed = sound.First(last + 1);
        for (var i = 0; i < FadeFrames && i < last; i++)
        {
            trimmed.Left[last - i] *= (float)i / FadeFrames;
            trimmed.Right[last - i] *= (float)i / FadeFrames;
        }

        return trimmed;
    }

    /// <summary>One sound of an effect: a note or a noise, with its time, pitch, length and volume.</summary>
    /// <param name="End">Time in seconds at which the sound can no longer be heard.</param>
    private abstract record Heard(float End)
    {
        public abstract void Play(Stereo to);
    }

    private sealed record Thing(Play How, float At, float Pitch, float Length, float Volume) : Heard(At + Length)
    {
        public override void Play(Stereo to)
        {
            How(to.Left, At, Pitch, Length, Volume);
            How(to.Right, At, Pitch, Length, Volume);
        }
    }

    private sealed record Struck(Player Player, float At, float Pitch, float Length, float Volume) : Heard(At + Length + LongestEcho)
    {
        public override void Play(Stereo to)
        {
            var key = Player.Key == null ? Music.Pitch.KeyOf(Pitch) : Pitch;
            Player.Play(to, At, new Tone(key, Length, MathF.Sqrt(Math.Clamp(Volume, 0, 1))));
        }
    }
}
