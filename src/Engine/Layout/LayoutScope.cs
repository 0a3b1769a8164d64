using System.Reflection;

namespace Hufu.Engine;

/// <summary>The authored names that the classes of one scope can bind to. A name may stand twice as long as nobody asks for it.</summary>
internal sealed class LayoutScope
{
    private readonly Dictionary<string, List<Entry>> entries = [];
    private readonly List<(Node Node, string Method, LayoutLine Line)> clicks = [];

    public IEnumerable<KeyValuePair<string, Node>> Names =>
        entries.SelectMany(pair => pair.Value.Select(entry => new KeyValuePair<string, Node>(pair.Key, entry.Node)));

    public void Add(string name, Node node, LayoutLine line, int index)
    {
        if (!entries.TryGetValue(name, out var list))
            entries[name] = list = [];
        list.Add(new Entry(node, line, index));
    }

    public void AddClick(Node node, string method, LayoutLine line) => clicks.Add((node, method, line));

    public Node? Single(string name)
    {
        if (!entries.TryGetValue(name, out var list))
            return null;
        return list.Count == 1 ? list[0].Node : throw list[1].Line.Fault($"'{name}' stands twice, and a class asks for it.");
    }

    /// <summary>The elements of an array in the order of their places.</summary>
    public Node[] All(string name) =>
        entries.TryGetValue(name, out var list) ? [.. list.OrderBy(entry => entry.Index).Select(entry => entry.Node)] : [];

    /// <summary>Fills the fields of the classes and connects the clicks that name a method of theirs.</summary>
    public void Bind(IReadOnlyList<Component> owners, LayoutLine line)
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
            var found = owner.GetType().GetMethod(method, BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.FlattenHierarchy);
            if (found == null)
                continue;
            if (found.GetParameters().Length == 0)
                Events.Of(node).Click.Add(found.CreateDelegate<Action>(owner));
            else
                Events.Of(node).Click.Add(found.CreateDelegate<Action<Node>>(owner));
            return;
        }

        throw line.Fault($"No class of this scope has a method '{method}'.");
    }

    private readonly record struct Entry(Node Node, LayoutLine Line, int Index);
}
