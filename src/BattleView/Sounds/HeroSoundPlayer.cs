using Hufu.Engine;

namespace Hufu.BattleView;

/// <summary>Plays the sounds of a single hero in a battle, for example when they hit someone or die.</summary>
internal sealed class HeroSoundPlayer(BattleSoundController controller)
{
    private readonly List<Voice> voices = [];

    /// <summary>
    /// The full names of the hero's sounds. The key is the short name of a sound, such as "Hit". Different heroes can have sounds with the same short
    /// name, so each full name begins with a prefix for the hero.
    /// </summary>
    private readonly Dictionary<string, string> names = [];

    /// <summary>Whether the hero has a special sound for hitting someone.</summary>
    public bool HasHitSound => names.ContainsKey("Hit");

    /// <summary>Loads the hero's sounds.</summary>
    /// <param name="prefix">Added to the names of the sounds, to distinguish them from those of other heroes.</param>
    /// <param name="soundGroup">Name of the folder that contains the sounds.</param>
    public void Load(string prefix, string soundGroup)
    {
        if (controller.LoadHeroSoundGroup(soundGroup) is not { } groups)
            return;
        foreach (var group in groups.Children)
            group.Name = names[group.Name] = prefix + group.Name;
        groups.GetOrAdd<SoundGroups>().Register();
    }

    /// <summary>Plays a sound that moves with the hero. <see cref="StopAll"/> can stop it.</summary>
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
