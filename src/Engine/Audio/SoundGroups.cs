namespace Hufu.Engine;

/// <summary>
/// Makes the sounds of the child nodes available. Each child with a <see cref="SoundGroup"/> is a sound. The game plays the sound by the name of the
/// child. The sounds are available from the first update. Call <see cref="Register"/> if they are needed earlier.
/// </summary>
public sealed class SoundGroups : Component
{
    private readonly List<string> names = [];

    public void Register()
    {
        if (names.Count > 0)
            return;
        foreach (var child in Node.Children)
        {
            if (child.Get<SoundGroup>() is not { } group)
                continue;
            Audio.Add(child.Name, group);
            names.Add(child.Name);
        }
    }

    protected internal override void OnStart() => Register();

    protected internal override void OnDestroy()
    {
        foreach (var name in names)
            Audio.Remove(name);
    }
}
