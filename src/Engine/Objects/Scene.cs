namespace Hufu.Engine;

/// <summary>A loaded scene: the top nodes that came with it. Nothing in it is active before all of it is there.</summary>
public sealed class Scene(string name)
{
    public string Name { get; } = name;

    public IReadOnlyList<Node> Roots => RootList;

    public bool IsLive { get; private set; }

    internal List<Node> RootList { get; } = [];

    internal void GoLive()
    {
        IsLive = true;
        // Some leave for the survivors while they wake.
        foreach (var root in RootList.ToArray())
            root.RefreshActive();
    }

    internal void Clear()
    {
        // What is made by those that go does not begin to live any more.
        IsLive = false;
        while (RootList.Count > 0)
            RootList[^1].DestroyNow();
    }
}
