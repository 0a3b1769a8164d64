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
        // Set this to false before destroying the nodes. While a node is being destroyed, its components may create new nodes at the top of the
        // scene. These new nodes would become active if the scene were still live.
        IsLive = false;
        while (RootList.Count > 0)
            RootList[^1].DestroyNow();
    }
}
