namespace Hufu.Engine;

/// <summary>A scene and its top nodes. Its nodes only become active when the whole scene is loaded.</summary>
public sealed class Scene(string name)
{
    public string Name { get; } = name;

    public IReadOnlyList<Node> Roots => RootList;

    public bool IsLive { get; private set; }

    internal List<Node> RootList { get; } = [];

    internal void GoLive()
    {
        IsLive = true;
        // Use a copy of the list, because nodes may leave the scene while they wake.
        foreach (var root in RootList.ToArray())
            root.RefreshActive();
    }

    internal void Clear()
    {
        // Do this first, so that new nodes stay inactive. A node's components may create new nodes while the node is being destroyed.
        IsLive = false;
        while (RootList.Count > 0)
            RootList[^1].DestroyNow();
    }
}
