namespace Hufu.Engine;

/// <summary>The player's ears: sounds in the world are heard from its node. Of several the one switched on last hears.</summary>
public sealed class AudioListener : Component
{
    private static readonly List<AudioListener> running = [];

    internal static AudioListener? Current => running.Count > 0 ? running[^1] : null;

    protected internal override void OnEnable() => running.Add(this);

    protected internal override void OnDisable() => running.Remove(this);
}
