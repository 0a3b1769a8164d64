namespace Hufu.Engine;

/// <summary>Finds nodes by name within one part of a layout. Other parts can use the same names for their own nodes.</summary>
/// <param name="outer">Scope of the surrounding part of the layout. Null if there is none.</param>
/// <param name="isOpen">Whether the outer scope can also find the nodes of this scope.</param>
internal sealed class LayoutScope(LayoutScope? outer = null, bool isOpen = false)
{
    private readonly Dictionary<string, List<Entry>> entries = [];
    private readonly List<(Node Node, string Method, LayoutLine Line)> clicks = [];

    /// <summary>
    /// Names of nodes that this scope uses from the surrounding scopes. In the layout file, a line such as <c>ref MainCamera</c> adds a name.
    /// </summary>
    private readonly HashSet<string> lent = [];

    /// <summary>
    /// Calls of <see cref="Bind"/> that wait for the end of the layout file, because they may need nodes from further down in the file. <see
    /// cref="Finish"/> completes these calls.
    /// </summary>
    private readonly List<Action> later = outer?.later ?? [];

    public IEnumerable<KeyValuePair<string, Node>> Names =>
        entries.SelectMany(pair => pair.Value.Select(entry => new KeyValuePair<string, Node>(pair.Key, entry.Node)));

    public void Add(Node node, LayoutLine line, int index)
    {
        var scope = this;
        for (var i = 0; i < line.OuterScopes; i++)
            scope = scope.Outer ?? throw line.Fault($"There is no scope outside of '{line.Name}'.");
        scope.Add(line.Name, new Entry(node, line, index));
    }

    public void AddClick(Node node, string method, LayoutLine line)
    {
        if (isOpen)
            Outer!.AddClick(node, method, line);
        else
            clicks.Add((node, method, line));
    }

    public void Lend(string name) => lent.Add(name);

    public Node? Single(string name)
    {
        if (!entries.TryGetValue(name, out var list))
            return lent.Contains(name) ? Outer?.Reach(name) : null;
        return list.Count == 1 ? list[0].Node : throw list[1].Line.Fault($"'{name}' stands twice, and a class asks for it.");
    }

    /// <summary>Returns all nodes with this name, in the order <c>Name[0]</c>, <c>Name[1]</c> and so on.</summary>
    public Node[] All(string name) =>
        entries.TryGetValue(name, out var list) ? [.. list.OrderBy(entry => entry.Index).Select(entry => entry.Node)] : [];

    /// <summary>Stores the named nodes of the layout in the fields of the given components, and connects clicks to the components' methods.</summary>
    public void Bind(IReadOnlyList<Component> owners, LayoutLine line)
    {
        if (lent.Count > 0)
            later.Add(() => BindNow(owners, line));
        else
            BindNow(owners, line);
    }

    /// <summary>
    /// Completes the calls of <see cref="Bind"/> that had to wait for nodes further down in the layout file. Call this when all nodes of the file
    /// exist.
    /// </summary>
    public void Finish()
    {
        foreach (var bind in later)
            bind();
    }

    private LayoutScope? Outer => outer;

    private void Add(string name, Entry entry)
    {
        if (!entries.TryGetValue(name, out var list))
            entries[name] = list = [];
        list.Add(entry);
        if (isOpen)
            Outer!.Add(name, entry);
    }

    private Node? Reach(string name) => entries.ContainsKey(name) ? Single(name) : Outer?.Reach(name);

    private void BindNow(IReadOnlyList<Component> owners, LayoutLine line)
    {
        foreach (var owner in owners)
            FieldBinder.Bind(owner, this, line);
        foreach (var (node, method, clickLine) in clicks)
            Connect(node, method, owners, clickLine);
        clicks.Clear();
    }

    private static void Connect(Node node, string method, IReadOnlyList<Component> owners, LayoutLine line)
    {
        foreach (var owner in owners)
        {
            if (NamedMethods.Find<Action>(owner, method) is { } brief)
                Events.Of(node).Click.Add(brief);
            else if (NamedMethods.Find<Action<Node>>(owner, method) is { } full)
                Events.Of(node).Click.Add(full);
            else
                continue;
            return;
        }

        throw line.Fault($"No class of this scope has a method '{method}'.");
    }

    private readonly record struct Entry(Node Node, LayoutLine Line, int Index);
}
