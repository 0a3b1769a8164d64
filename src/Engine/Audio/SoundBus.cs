namespace Hufu.Engine;

/// <summary>Sounds that get louder and quieter together: those of one part of the game.</summary>
public sealed class SoundBus(string name)
{
    private Fader volume = new(1);

    public string Name { get; } = name;

    /// <summary>The volume now; setting it ends a fade.</summary>
    public float Volume
    {
        get => volume.Value;
        set => volume.Set(value);
    }

    public void FadeTo(float target, float seconds) => volume.Move(target, seconds);

    internal void Step(float seconds) => volume.Step(seconds);
}
