using Hufu.Engine;

namespace Hufu.Game.Core;

/// <summary>The sounds of one hero on the battlefield: blows, death and what his actions name.</summary>
public sealed class HeroSoundPlayer
{
    private readonly List<Voice> voices = [];
    private string prefix = "";

    /// <summary>He has a sound of his own for a blow that lands.</summary>
    public bool HasHitSound { get; private set; }

    /// <summary>Takes the hero's own copy of his sound groups; their names get the prefix, so that two heroes don't share them.</summary>
    public void Load(string prefix, Node groups)
    {
        this.prefix = prefix;
        foreach (var group in groups.Children)
        {
            HasHitSound |= group.Name == "Hit";
            group.Name = prefix + group.Name;
        }

        groups.GetOrAdd<SoundGroups>().Register();
    }

    /// <summary>Plays a sound that goes with the hero and ends with <see cref="StopAll"/>.</summary>
    public void Play(Node node, string name)
    {
        if (Audio.PlayOn(prefix + name, node) is not { } voice)
            return;
        voices.Add(voice);
        voice.Finished += () => voices.Remove(voice);
    }

    public void PlayAndForgot(Node node, string name, float volume) => Audio.PlayOn(prefix + name, node, volume);

    public void Play2DAndForgot(string name) => Audio.Play(prefix + name);

    public void StopAll()
    {
        foreach (var voice in voices)
            voice.Stop();
        voices.Clear();
    }
}
