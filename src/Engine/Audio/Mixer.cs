namespace Hufu.Engine;

/// <summary>
/// Mixes all sounds that are playing. The sound device calls <see cref="Mix(Span{float})"/> on its own thread. If there is no device, call <see
/// cref="Skip"/> instead, so that the sounds still end after their normal time.
/// </summary>
internal sealed class Mixer
{
    public const int Rate = 48000;

    private const float LoudestStraight = 0.7f;

    private readonly Lock gate = new();
    private readonly List<Voice> voices = new(Audio.MostVoices);

    public void Add(Voice voice)
    {
        lock (gate)
        {
            var track = voice.Track;
            (track.Left, track.Right) = (track.TargetLeft, track.TargetRight);
            voices.Add(voice);
        }
    }

    /// <summary>Removes a voice. When this returns, the device's thread no longer uses it.</summary>
    public void Remove(Voice voice)
    {
        lock (gate)
            voices.Remove(voice);
    }

    /// <summary>Fills the target with the sound that is played next, as interleaved stereo samples.</summary>
    public void Mix(Span<float> target)
    {
        target.Clear();
        lock (gate)
        {
            for (var i = voices.Count - 1; i >= 0; i--)
            {
                var track = voices[i].Track;
                if (track.IsSilent)
                    Pass(voices[i].Sound, track, target.Length / 2);
                else
                    Mix(voices[i].Sound, track, target);
                if (track.IsOver)
                    voices.RemoveAt(i);
            }
        }

        foreach (ref var sample in target)
            sample = Soften(sample);
    }

    /// <summary>Advances all voices without producing sound.</summary>
    public void Skip(long frames)
    {
        lock (gate)
        {
            for (var i = voices.Count - 1; i >= 0; i--)
            {
                Pass(voices[i].Sound, voices[i].Track, frames);
                if (voices[i].Track.IsOver)
                    voices.RemoveAt(i);
            }
        }
    }

    /// <summary>Advances a voice that can't be heard, without decoding its sound.</summary>
    private static void Pass(Sound sound, VoiceTrack track, long frames)
    {
        var heard = Math.Max(0, frames - track.Delay);
        track.Delay = Math.Max(0, track.Delay - frames);
        track.Position += heard * track.Step;
        if (track.Position >= sound.Frames)
            Wrap(track, sound.Frames);
        track.IsOver |= track.IsEnding;
    }

    private static void Mix(Sound sound, VoiceTrack track, Span<float> target)
    {
        var frames = target.Length / 2;
        var first = (int)Math.Min(track.Delay, frames);
        track.Delay -= first;
        // Volumes change gradually over the whole buffer, because a jump would be heard as a click.
        var stepLeft = (track.TargetLeft - track.Left) / frames;
        var stepRight = (track.TargetRight - track.Right) / frames;
        if (track.IsEnding)
        {
            stepLeft = -track.Left / frames;
            stepRight = -track.Right / frames;
        }

        var samples = sound.Samples;
        var channels = sound.Channels;
        var last = sound.Frames - 1;
        var second = channels - 1;
        for (var frame = first; frame < frames; frame++)
        {
            if (track.Position > last)
            {
                Wrap(track, sound.Frames);
                if (track.IsOver)
                    return;
            }

            var at = (int)track.Position;
            if (track.Reader != null)
            {
                var (left, right) = track.Reader.At(at);
                target[frame * 2] += track.Left * left / short.MaxValue;
                target[frame * 2 + 1] += track.Right * right / short.MaxValue;
            }
            else
            {
                var part = (float)(track.Position - at);
                var here = at * channels;
                var next = here + channels;
                if (at >= last)
                    next = track.Loops ? 0 : here;
                target[frame * 2] += track.Left * (samples[here] + (samples[next] - samples[here]) * part) / short.MaxValue;
                target[frame * 2 + 1] += track.Right * (samples[here + second] + (samples[next + second] - samples[here + second]) * part) / short.MaxValue;
            }

            track.Position += track.Step;
            track.Left += stepLeft;
            track.Right += stepRight;
        }

        // Set the exact target volume. Because of rounding errors, the steps above don't quite reach it, and a muted loop would stay slightly
        // audible.
        (track.Left, track.Right) = (track.TargetLeft, track.TargetRight);
        track.IsOver |= track.IsEnding;
    }

    private static void Wrap(VoiceTrack track, int frames)
    {
        if (!track.Loops)
        {
            track.IsOver = true;
        }
        else if (track.Position >= frames)
        {
            track.Position %= frames;
            track.Passes++;
        }
    }

    /// <summary>Compresses samples that are too loud, because clipping them would crackle.</summary>
    private static float Soften(float sample)
    {
        var loud = Math.Abs(sample) - LoudestStraight;
        return loud <= 0 ? sample : Math.Sign(sample) * (LoudestStraight + loud / (1 + loud / (1 - LoudestStraight)));
    }
}
