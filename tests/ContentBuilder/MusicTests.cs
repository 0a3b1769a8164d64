/*
 * Tests music at three levels: single instruments played into a buffer, written scores turned into
 * timed tones, and encoded loops played through the game's mixer. Score tests go through Play,
 * which writes the lines to a temporary file and returns the tones ordered by time. Mixer tests
 * start with Hum, a loop whose samples are known, and compare them with what is heard. They change
 * the voice first, then step a frame, then mix.
 */
using Hufu.ContentBuilder.Build;
using Hufu.ContentBuilder.Music;
using Hufu.Engine;

namespace Hufu.ContentBuilder.Tests;

/// <summary>Checks that scores are played as written, that the instruments sound natural, and that pieces loop without a gap.</summary>
public sealed class MusicTests : IDisposable
{
    private const int Rate = 48000;

    private static readonly Orchestra orchestra = Root.Orchestra;

    private readonly string score = Path.GetTempFileName();

    public void Dispose() => File.Delete(score);

    /// <summary>Checks that a note of a string instrument lasts long enough, and that its sound wave is centered at zero.</summary>
    /// <param name="seconds">Minimum time in seconds before the note becomes quieter than a tenth of its greatest volume.</param>
    [Theory]
    [InlineData("zither", 62, 0.7)]
    [InlineData("pipa", 62, 0.7)]
    [InlineData("dulcimer", 62, 0.6)]
    [InlineData("harp", 50, 1)]
    public void The_sound_of_a_string_rings_on_and_is_centred_on_zero(string player, int key, double seconds)
    {
        var sound = new Stereo(Rate, Rate * 3);
        orchestra.Band[player].Play(sound, 0, new Tone(key, 1.2f, 0.6f));
        var loudest = sound.Left.Max(Math.Abs);
        // The last sample above a tenth of the peak marks the end of the ringing. A silent sound
        // gives index -1 and fails, and 3 is the length of the buffer in seconds.
        Assert.InRange(Array.FindLastIndex(sound.Left, sample => Math.Abs(sample) > loudest / 10) / (double)Rate, seconds, 3);
        Assert.InRange(sound.Left.Average() / loudest, -0.002, 0.002);
    }

    [Fact]
    public void A_written_piece_gives_each_instrument_its_notes_at_the_right_times()
    {
        var tones = Play(
            "key D4", "tempo 60", "beats 2", "tune road 1 2_ 3_",
            "part one", "  harp f 1 - | 5,_ {6}1'_ [13]", "  bass 1", "part two as one", "  harp road@2 road@2", "play one two");

        // At tempo 60 a beat lasts one second, and D4 is key 62. The grace note {6} sounds 0.075 s
        // before the 1' at 2.5, and the second note of the chord [13] comes 0.016 s after the
        // first. In part two, road@2 moves the tune up one step of the scale 1 2 3 5 6, so 1 2 3
        // becomes 2 3 5, which is 64, 66, 69.
        Assert.Equal([(0, 62), (2, 57), (2.425, 71), (2.5, 74), (3, 62), (3.016, 66), (4, 64), (5, 66), (5.5, 69), (6, 64), (7, 66), (7.5, 69)],
            tones.Where(tone => tone.Player == "harp").Select(tone => (Math.Round(tone.At, 3), (int)tone.Tone.Key)));
        // The bass has one beat, which is repeated through the four beats of part one. Part two
        // takes it over from part one, which gives 4 + 4 notes.
        Assert.Equal(8, tones.Count(tone => tone.Player == "bass"));
    }

    [Fact]
    public void A_melody_grows_louder_within_each_phrase_while_its_accompaniment_stays_even()
    {
        var tones = Play("tempo 60", "part one", "  flute 3 5 1' 6 | 5 3 2 - | 1 2 5 3 | 2 1 1 -", "  harp 1_ 5_ 1'_ 5_", "play one");
        // Each phrase covers two bars and has seven notes, because the dash lengthens the last
        // note instead of adding one.
        foreach (var phrase in tones.Where(static tone => tone.Player == "flute").Chunk(7))
        {
            var strengths = Array.ConvertAll(phrase, static note => note.Tone.Strength);
            Assert.True(strengths.Max() > 1.1f * Math.Max(strengths[0], strengths[^1]));
            Assert.All(phrase[..^1], static note => Assert.Equal(1, note.Tone.Length));
            // The last note is written with two beats but must end a little early, which leaves a
            // short pause before the next phrase.
            Assert.InRange(phrase[^1].Tone.Length, 1.75f, 1.9f);
        }

        // The harp figure goes round eight times in the 16 beats, and its 32 notes may have only
        // three different strengths.
        Assert.Equal(3, tones.Where(static tone => tone.Player == "harp").DistinctBy(static tone => tone.Tone.Strength).Count());
    }

    [Fact]
    public void The_flute_ornaments_a_part_when_it_is_repeated()
    {
        var tones = Play("key C4", "tempo 60", "part one", "  flute 3_ 2_ 1 5 3 | 1 - - 0", "  harp 1_ 2_ 3 5 -", "  bass 1 5 3 -", "play one one");
        // The first six keys are the part as written. The repeat has seven, with an extra 64
        // between 60 and 67.
        Assert.Equal([64, 62, 60, 67, 64, 60, 64, 62, 60, 64, 67, 64, 60], tones.Where(static tone => tone.Player == "flute").Select(static tone => (int)tone.Tone.Key));
        // The accompaniment gets no extra notes: in two bars played twice, the harp has 4 * 4
        // notes and the bass 3 * 4.
        Assert.Equal((16, 12), (tones.Count(static tone => tone.Player == "harp"), tones.Count(static tone => tone.Player == "bass")));
    }

    /// <summary>
    /// Each case follows the lines "beats 2" and "part one". A line break within a case adds a
    /// second line to the score.
    /// </summary>
    [Theory]
    [InlineData("  harp 1 1 1 | 1", "bar 1 has 3 beats, not 2")]
    [InlineData("  harp 1 9", "'9' is no note")]
    [InlineData("  harp street", "there is no tune 'street'")]
    [InlineData("  banjo 1 1", "there is no player 'banjo'")]
    [InlineData("  harp 1 1 | 1 1\n  bass 1 1 1", "3 beats don't go round in a part of 4")]
    [InlineData("play two", "there is no part 'two'")]
    [InlineData("play one", "a part has no players")]
    [InlineData("  harp 1 1", "no part is played")]
    public void A_mistake_in_a_written_piece_is_reported_with_its_reason(string line, string fault) =>
        Assert.Equal(fault, Assert.Throws<FaultException>(() => Play("beats 2", "part one", line)).Message);

    /// <summary>
    /// Checks that no piece sounds harsh and that each piece is long enough. Two notes sound harsh together if they are 1, 11 or 13 semitones apart,
    /// unless they overlap only briefly.
    /// </summary>
    [Fact]
    public void No_piece_of_music_sounds_harsh_or_is_too_short()
    {
        foreach (var piece in orchestra.Pieces)
        {
            var performance = orchestra.Read(piece);
            var notes = performance.Tones().Where(note => note.Tone.Length > 0.15 && !orchestra.Band[note.Player].IsDrum)
                .Select(note => (Key: orchestra.Band[note.Player].Sounding(note.Tone.Key), note.At, End: note.At + note.Tone.Length)).ToArray();
            foreach (var one in notes)
            {
                // Notes that don't overlap give a negative difference here, so they never count.
                // An octave, 12 semitones, is allowed.
                Assert.DoesNotContain(notes, other => Math.Abs(one.Key - other.Key) is 1 or 11 or 13
                    && Math.Min(one.End, other.End) - Math.Max(one.At, other.At) > 0.15);
            }

            var least = piece.StartsWith("BgmWorld") ? 120 : 80;
            if (performance.IsOnce)
                least = 4;
            Assert.True(performance.Length >= least, $"{piece} lasts {performance.Length:0} s");
        }
    }

    [Fact]
    public void The_game_plays_a_loop_without_a_seam()
    {
        var loop = Hum();
        var sound = Sound.Read(OpusFile.Write(loop));
        // The number of frames must be exactly that of the loop, since any additional frame would
        // be heard as a gap at every repetition.
        Assert.Equal((2, Rate, Rate), (sound.Channels, sound.Rate, sound.Frames));

        var voice = Audio.Play(sound);
        voice.Loops = true;
        Frame.Step(0);
        // Samples for left and right alternate, so this is 2.5 seconds of sound, and it passes the
        // seam of the one-second loop twice.
        var heard = new float[Rate * 5];
        Audio.Mix(heard);
        voice.Stop();
        for (var i = 0; i < heard.Length / 2; i++)
        {
            Assert.Equal(loop.Left[i % Rate], heard[i * 2], 0.05f);
            Assert.Equal(0, heard[i * 2 + 1], 0.05f);
        }
    }

    [Fact]
    public void Muted_music_goes_on_without_being_unpacked()
    {
        var loop = Hum();
        var voice = Audio.Play(Sound.Read(OpusFile.Write(loop)), volume: 0);
        voice.Loops = true;
        Frame.Step(0);
        var heard = new float[Rate / 2];
        Audio.Mix(heard);
        // Counting starts after a first mix, so that allocations made only once, at the start,
        // don't matter.
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < 5; i++)
            Audio.Mix(heard);
        Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());
        Assert.All(heard, static sample => Assert.Equal(0, sample));

        voice.Volume = 1;
        Frame.Step(0);
        Audio.Mix(heard);
        Audio.Mix(heard);
        voice.Stop();
        // Seven buffers of 12000 frames came before this one: one, then five, then one with the
        // volume on. The loop must thus continue at frame 84000 % 48000 = 36000, which shows that
        // it moved on while muted.
        for (var i = 0; i < heard.Length / 2; i++)
            Assert.Equal(loop.Left[(i + 7 * heard.Length / 2) % Rate], heard[i * 2], 0.05f);
    }

    [Fact]
    public void A_damaged_piece_is_refused()
    {
        var file = OpusFile.Write(Hum());
        Assert.Throws<InvalidDataException>(() => Sound.Read(file[..^1]));
        // The range above made a copy, so the file is still complete here and differs by a single
        // bit.
        file[file.Length / 2] ^= 1;
        Assert.Throws<InvalidDataException>(() => Sound.Read(file));
    }

    private static Stereo Hum()
    {
        const int pitch = 300;
        var loop = new Stereo(Rate, Rate);
        // The loop holds exactly 300 vibrations, so its end runs smoothly into its start. The
        // right channel stays silent, which reveals any mix-up of channels.
        for (var i = 0; i < Rate; i++)
            loop.Left[i] = MathF.Cos(MathF.Tau * pitch * i / Rate) / 2;
        return loop;
    }

    private (string Player, double At, Tone Tone)[] Play(params string[] lines)
    {
        File.WriteAllLines(score, lines);
        return [.. orchestra.ReadScore(score).Tones().OrderBy(tone => tone.At)];
    }
}
