namespace Hufu.Engine;

/// <summary>
/// A sound that the game asks for by name, with the clips it chooses from and how they are played. In a template it sits on
/// the node that carries its name; see <see cref="SoundGroups"/>.
/// </summary>
public sealed class SoundGroup : Component
{
    /// <summary>Names of the clips; each time one of them, or of their other kinds, is taken by chance.</summary>
    public List<string> Clips = [];

    public float Volume = 1;

    public float Pitch = 1;

    /// <summary>How much higher or lower than its pitch it may sound by chance, so that repeats don't tire.</summary>
    public float PitchSpread;

    public string Bus = "";

    public bool Loops;

    /// <summary>How many of it sound at the same time; the oldest one gives way.</summary>
    public int Limit = 8;

    public float Near = 50;

    public float Far = 1500;

    private Loading<Sound>[]? loads;

    internal SoundReach Reach => new(Near, Far);

    /// <summary>One that plays clips which are loading already, as they are.</summary>
    internal static SoundGroup Of(Loading<Sound>[] clips) => new() { loads = clips };

    /// <summary>Begins to load the clips, so that the first time it sounds there is no wait.</summary>
    internal void Prepare() => loads ??= [.. Clips.SelectMany(Audio.KindsOf)];

    internal Sound? Choose()
    {
        Prepare();
        return loads!.Length == 0 ? null : loads[Chance.Any.Next(loads.Length)].Take();
    }
}
