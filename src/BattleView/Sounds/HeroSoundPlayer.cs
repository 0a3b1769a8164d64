using Hufu.Engine;

namespace Hufu.BattleView;

/// <summary>The sounds of one hero on the battlefield: blows, death and what his actions name.</summary>
internal sealed class HeroSoundPlayer(BattleSoundController controller)
{
    private readonly List<Voice> voices = [];

    /// <summary>For each of his sounds the name under which it is played.</summary>
    private readonly Dictionary<string, string> names = [];

    /// <summary>He has a sound of his own for a blow that lands.</summary>
    public bool HasHitSound => names.ContainsKey("Hit");

    /// <summary>Takes the hero's own copy of his sound groups; their names get the prefix, so that two heroes don't share them.</summary>
    public void Load(string prefix, string soundGroup)
    {
        if (controller.LoadHeroSoundGroup(soundGroup) is not { } groups)
            return;
        foreach (var group in groups.Children)
            group.Name = names[group.Name] = prefix + group.Name;
        groups.GetOrAdd<SoundGroups>().Register();
    }

    /// <summary>Plays a sound that goes with the hero and ends with <see cref="StopAll"/>.</summary>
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
