namespace Hufu.Engine;

/// <summary>The player's ears: sounds in the world are heard from its node while it is enabled.</summary>
public sealed class AudioListener : Component
{
    internal static AudioListener? Current { get; private set; }

    protected internal override void OnEnable() => Current = this;

    protected internal override void OnDisable()
    {
        if (Current == this)
            Current = null;
    }
}
