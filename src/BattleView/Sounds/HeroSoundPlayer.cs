using Hufu.Engine;

namespace Hufu.BattleView;

/// <summary>Plays the sounds of one hero on the battlefield: hits, death, and the sounds of their actions.</summary>
internal sealed class HeroSoundPlayer(BattleSoundController controller)
{
    private readonly List<Voice> voices = [];

    /// <summary>The registered name for each of the hero's sounds.</summary>
    private readonly Dictionary<string, string> names = [];

    /// <summary>Whether the hero has their own sound for a hit.</summary>
    public bool HasHitSound => names.ContainsKey("Hit");

    /// <summary>
    /// Loads a copy of a sound group for this hero. The prefix makes the names of its sounds unique, so that two heroes don't share them.
    /// </summary>
    public void Load(string prefix, string soundGroup)
    {
        if (controller.LoadHeroSoundGroup(soundGroup) is not { } groups)
            return;
        foreach (var group in groups.Children)
            group.Name = names[group.Name] = prefix + group.Name;
        groups.GetOrAdd<SoundGroups>().Register();
    }

    /// <summary>Plays a sound that follows the hero and is stopped by <see cref="StopAll"/>.</summary>
    public void Play(Node node, string name)
    {
        if (!names.TryGetValue(name, out var own) || Audio.PlayOn(own, node) is not { } voice)
            return;
        voices.Add(voice);
        voice.Finished += () => voices.Remove(voice);
    }

    public void PlayAndForgot(Node? node, string name, float volume)
    {
        if (names.TryGetValue(name, out var own))
            Audio.PlayAndForget(own, node, volume: volume);
    }

    public void Play2DAndForgot(string name) => PlayAndForgot(null, name, volume: 1);

    public void StopAll()
    {
        foreach (var voice in voices)
            voice.Stop();
        voices.Clear();
    }
}
