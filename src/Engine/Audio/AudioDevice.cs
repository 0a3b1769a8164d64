using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;

namespace Hufu.Engine;

/// <summary>The loudspeaker: asks the mixer for sound whenever it needs some.</summary>
internal sealed unsafe class AudioDevice
{
    private static Mixer? source;
    private static float[] buffer = new float[8192];

    private readonly SDL_AudioStream* stream;

    private AudioDevice(SDL_AudioStream* stream) => this.stream = stream;

    /// <summary>Null when this machine can't play anything.</summary>
    public static AudioDevice? Open(Mixer mixer)
    {
        source = mixer;
        var format = new SDL_AudioSpec { format = SDL3.SDL_AUDIO_F32, channels = 2, freq = Mixer.Rate };
        var stream = SDL3.SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO)
            ? SDL3.SDL_OpenAudioDeviceStream(SDL3.SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, &format, &Fill, 0)
            : null;
        if (stream == null)
        {
            Log.Warning($"No sound: {SDL3.SDL_GetError()}");
            SDL3.SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
            return null;
        }

        SDL3.SDL_ResumeAudioStreamDevice(stream);
        return new AudioDevice(stream);
    }

    public void Close()
    {
        SDL3.SDL_DestroyAudioStream(stream);
        SDL3.SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Fill(nint context, SDL_AudioStream* stream, int needed, int total)
    {
        var count = needed / sizeof(float);
        if (count <= 0)
            return;
        if (buffer.Length < count)
            buffer = new float[count];
        source!.Mix(buffer.AsSpan(0, count));
        fixed (float* samples = buffer)
            SDL3.SDL_PutAudioStreamData(stream, (nint)samples, count * sizeof(float));
    }
}
