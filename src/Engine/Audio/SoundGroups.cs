namespace Hufu.Engine;

/// <summary>
/// Lets the game play the sounds of the child nodes by name. Each child with a <see cref="SoundGroup"/> is a sound, and the child's name is the name
/// of the sound. The sounds can be played from the first update on. To play them earlier, call <see cref="Register"/>.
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
