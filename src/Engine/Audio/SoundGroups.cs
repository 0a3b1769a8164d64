namespace Hufu.Engine;

/// <summary>
/// Registers the sound groups of its node's child nodes, each under the child's name, and removes them when this component is destroyed. This happens
/// automatically before the first update. If the children are created or renamed later, call <see cref="Register"/> afterwards.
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
