namespace Hufu.Engine;

/// <summary>A group of sounds whose volume is changed together, for example all sounds of one part of the game.</summary>
public sealed class SoundBus(string name)
{
    private Fader volume = new(1);

    public string Name { get; } = name;

    /// <summary>The current volume. Setting it cancels a fade.</summary>
    public float Volume
    {
        get => volume.Value;
        set => volume.Set(value);
    }

    public void FadeTo(float target, float seconds) => volume.Move(target, seconds);

    internal void Step(float seconds) => volume.Step(seconds);
}
