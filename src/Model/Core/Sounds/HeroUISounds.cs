using Hufu.Engine;
using Hufu.Tables;

namespace Hufu.Game.Core;

/// <summary>Plays the voice lines of heroes, one at a time. All other sounds are quieter meanwhile.</summary>
public sealed class HeroUISounds : GoSingleton2<HeroUISounds>
{
    private const float OtherVolume = 0.5f;

    private readonly Dictionary<string, Sound?> preloaded = [];
    private Voice? voice;
    private float? volume;
    private float? otherVolume;

    /// <summary>Plays what a hero says on an occasion, for example at the start of a battle.</summary>
    /// <param name="is3D">Makes no audible difference. If true, the sound has a position in the world, but this is always the position of the
    /// listener.</param>
    public static void Play(int heroClass, string occasion, bool is3D)
    {
        Log.Info($"Play herosound by hero classId:{heroClass}");
        if (Find(heroClass, occasion) is { } line)
            Instance.Say(line, is3D);
    }

    /// <summary>Loads a voice line of a hero in advance, so that it starts without delay.</summary>
    public static void Preload(int heroClass, string occasion)
    {
        if (NameOf(heroClass, occasion) is { Length: > 0 } name)
            Instance.preloaded[name] = Load(name);
    }

    public static bool IsPlaying(int heroClass, string occasion) =>
        Instance.voice is { IsPlaying: true } voice && voice.Sound == Find(heroClass, occasion);

    public static void StopAll() => Instance.voice?.Stop();

    /// <summary>Sets the volume of the next voice line, and the volume of all other sounds while that line plays. Both are from 0 to 1.</summary>
    public static void SetAudioVolume(float volume, float otherVolume)
    {
        Instance.volume = Math.Clamp(volume, 0, 1);
        Instance.otherVolume = Math.Clamp(otherVolume, 0, 1);
    }

    protected override void _release()
    {
        voice?.Stop();
        SetOthers(1);
    }

    private static string? NameOf(int heroClass, string occasion) =>
        HeroSoundUISoundTable.Instance.find(row => row.HeroID == heroClass && row.Type == occasion)?.Sound;

    private static Sound? Find(int heroClass, string occasion)
    {
        if (NameOf(heroClass, occasion) is not { Length: > 0 } name)
            return null;
        return Instance.preloaded.GetValueOrDefault(name) ?? Load(name);
    }

    private static Sound? Load(string name) => ResourceManager.getResource<Sound>($"HeroUISounds/{name}");

    private static void SetOthers(float volume) => Audio.Volume = MusicPlayer.MasterVolume = volume;

    private void Say(Sound line, bool is3D)
    {
        voice?.Stop();
        SetOthers(otherVolume ?? OtherVolume);
        var started = voice = Audio.Play(line, volume ?? 1, is3D ? AudioManager.Instance.Node : null);
        started.Finished += () =>
        {
            if (voice != started)
                return;
            voice = null;
            volume = otherVolume = null;
            SetOthers(1);
        };
    }
}
