namespace Hufu.Engine;

/// <summary>
/// Makes the sound groups on the nodes right below it known under the names of their nodes, as long as it lives. It does so by
/// itself before its first update; who renames the nodes first calls <see cref="Register"/> when that is done.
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
