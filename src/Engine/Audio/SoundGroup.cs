namespace Hufu.Engine;

/// <summary>
/// A sound that the game plays by name: the clips to choose from and how they are played. The sound's name is the name of its node. The node's parent
/// must have a <see cref="SoundGroups"/> component.
/// </summary>
public sealed class SoundGroup : Component
{
    /// <summary>
    /// Names of the clips. Each time the sound is played, one clip is picked at random. Variants of the clips can also be picked, although they
    /// aren't listed here. The variants of "Hit" are named "Hit~2", "Hit~3" and so on.
    /// </summary>
    public List<string> Clips = [];

    public float Volume = 1;

    public float Pitch = 1;

    /// <summary>Largest random deviation from the pitch, as a fraction: 0.1 plays each sound up to 10% higher or lower.</summary>
    public float PitchSpread;

    public string Bus = "";

    public bool Loops;

    /// <summary>How many sounds of this group can play at the same time. If one more starts, the oldest one stops.</summary>
    public int Limit = 8;

    public float Near = 50;

    public float Far = 1500;

    private Loading<Sound>[]? loads;

    internal SoundReach Reach => new(Near, Far);

    /// <summary>Creates a group with default settings from clips that are already loading.</summary>
    internal static SoundGroup Of(Loading<Sound>[] clips) => new() { loads = clips };

    /// <summary>Starts to load the clips, so that the sound plays without delay the first time.</summary>
    internal void Prepare() => loads ??= [.. Clips.SelectMany(Audio.KindsOf)];

    internal Sound? Choose()
    {
        Prepare();
        return loads!.Length == 0 ? null : loads[Chance.Any.Next(loads.Length)].Take();
    }
}
