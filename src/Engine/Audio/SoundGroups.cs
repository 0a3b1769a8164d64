namespace Hufu.Engine;

/// <summary>
/// Registers the sound groups of its node's child nodes, each under the child's name. Removes them when this component is destroyed. Call <see
/// cref="Register"/> to register them before the first update.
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
