using SDL;

namespace Hufu.Engine;

/// <summary>
/// Plays the mixed sound on the speakers. A separate thread mixes slightly ahead, so that short stalls of the program can't be heard.
/// </summary>
internal sealed unsafe class AudioDevice
{
    /// <summary>Number of sound frames that are normally buffered ahead. With more, button sounds would be noticeably late.</summary>
    private const int UsualFramesAhead = Mixer.Rate / 20;

    /// <summary>
    /// Maximum number of sound frames that are buffered ahead. The buffer grows each time the device runs out of sound, but not beyond this number.
    /// </summary>
    private const int MostFramesAhead = Mixer.Rate / 8;

    private const int FramesMoreAfterSilence = Mixer.Rate / 40;

    private const int FramesFarAhead = Mixer.Rate * 2 / 5;

    /// <summary>Number of sound frames in reserve. They keep the buffer from being empty after the device has taken sound from it.</summary>
    private const int SpareFrames = Mixer.Rate / 50;

    private const int FramesAtOnce = Mixer.Rate / 100;
    private const int FrameSize = 2 * sizeof(float);
    private const int PauseMilliseconds = 5;

    private readonly SDL_AudioStream* stream;
    private readonly Mixer mixer;
    private readonly Thread feeder;
    private int framesAhead;
    private volatile bool isClosing;

    private AudioDevice(SDL_AudioStream* stream, Mixer mixer)
    {
        this.stream = stream;
        this.mixer = mixer;
        framesAhead = Math.Max(UsualFramesAhead, FramesTakenAtOnce(stream) + SpareFrames);
        feeder = new Thread(Feed) { IsBackground = true, Name = "Sound" };
        feeder.Start();
    }

    private int FramesWanted => Audio.IsFarAhead ? Math.Max(FramesFarAhead, framesAhead) : framesAhead;

    private int FramesQueued => SDL3.SDL_GetAudioStreamQueued(stream) / FrameSize;

    /// <summary>Opens the default device. Returns null if this machine can't play sound.</summary>
    public static AudioDevice? Open(Mixer mixer)
    {
        var format = new SDL_AudioSpec { format = SDL3.SDL_AUDIO_F32, channels = 2, freq = Mixer.Rate };
        var stream = SDL3.SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO)
            ? SDL3.SDL_OpenAudioDeviceStream(SDL3.SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, &format, null, 0)
            : null;
        if (stream == null)
        {
            Log.Warning($"No sound: {SDL3.SDL_GetError()}");
            SDL3.SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
            return null;
        }

        SDL3.SDL_ResumeAudioStreamDevice(stream);
        return new AudioDevice(stream, mixer);
    }

    public void Close()
    {
        isClosing = true;
        feeder.Join();
        SDL3.SDL_DestroyAudioStream(stream);
        SDL3.SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
    }

    private static int FramesTakenAtOnce(SDL_AudioStream* stream)
    {
        var format = default(SDL_AudioSpec);
        var frames = 0;
        var isKnown = SDL3.SDL_GetAudioDeviceFormat(SDL3.SDL_GetAudioStreamDevice(stream), &format, &frames);
        return isKnown && format.freq > 0 ? (int)((long)frames * Mixer.Rate / format.freq) : 0;
    }

    private void Feed()
    {
        SDL3.SDL_SetCurrentThreadPriority(SDL_ThreadPriority.SDL_THREAD_PRIORITY_TIME_CRITICAL);
        var buffer = new float[FramesAtOnce * 2];
        Put(buffer);
        while (!isClosing)
        {
            if (FramesQueued == 0 && framesAhead < MostFramesAhead)
                framesAhead += FramesMoreAfterSilence;
            while (FramesQueued < FramesWanted && Put(buffer))
            {
            }

            Thread.Sleep(PauseMilliseconds);
        }
    }

    /// <summary>Mixes the next part of the sound and passes it to the device. Returns false if the device doesn't accept it.</summary>
    private bool Put(float[] buffer)
    {
        mixer.Mix(buffer);
        fixed (float* samples = buffer)
            return SDL3.SDL_PutAudioStreamData(stream, (nint)samples, buffer.Length * sizeof(float));
    }
}
