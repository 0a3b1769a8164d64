namespace Hufu.Engine;

/// <summary>The position from which sounds in the world are heard. If there are several, the one that was enabled last is used.</summary>
public sealed class AudioListener : Component
{
    private static readonly List<AudioListener> running = [];

    internal static AudioListener? Current => running.Count > 0 ? running[^1] : null;

    protected internal override void OnEnable() => running.Add(this);

    protected internal override void OnDisable() => running.Remove(this);
}
