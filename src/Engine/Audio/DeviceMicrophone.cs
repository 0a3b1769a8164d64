/*
 * Records through an SDL stream that converts the input to 16-bit mono at Rate and queues it until
 * Read fetches it without waiting.
 */
using SDL;

namespace Hufu.Engine;

/// <summary>The system's default microphone.</summary>
internal sealed unsafe class DeviceMicrophone : Microphone
{
    private SDL_AudioStream* stream;

    private DeviceMicrophone(SDL_AudioStream* stream) => this.stream = stream;

    public static DeviceMicrophone? Open()
    {
        var format = new SDL_AudioSpec { format = SDL3.SDL_AUDIO_S16, channels = 1, freq = Rate };
        var stream = SDL3.SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO)
            ? SDL3.SDL_OpenAudioDeviceStream(SDL3.SDL_AUDIO_DEVICE_DEFAULT_RECORDING, &format, null, 0)
            : null;
        if (stream == null || !SDL3.SDL_ResumeAudioStreamDevice(stream))
        {
            // Log before closing, because the SDL calls in Close could replace the error text.
            Log.Warning($"No microphone: {SDL3.SDL_GetError()}");
            Close(stream);
            return null;
        }

        return new DeviceMicrophone(stream);
    }

    public override int Read(Span<short> samples)
    {
        if (stream == null)
            return 0;
        // SDL counts bytes, so 640 bytes are 320 samples. Its error value of -1 becomes 0 samples.
        fixed (short* target = samples)
            return Math.Max(0, SDL3.SDL_GetAudioStreamData(stream, (nint)target, samples.Length * sizeof(short))) / sizeof(short);
    }

    public override void Dispose()
    {
        if (stream != null)
            Close(stream);
        // After this, another Dispose does nothing and Read returns 0.
        stream = null;
    }

    private static void Close(SDL_AudioStream* stream)
    {
        SDL3.SDL_DestroyAudioStream(stream);
        // SDL counts initializations, so an open playback device keeps working.
        SDL3.SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
    }
}
