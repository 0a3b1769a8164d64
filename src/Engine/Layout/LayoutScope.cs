namespace Hufu.Engine;

/// <summary>The authored names that the components of one scope can bind to. A name may stand twice as long as nobody asks for it.</summary>
internal sealed class LayoutScope
{
    private readonly Dictionary<string, List<Entry>> entries = [];

    public IEnumerable<KeyValuePair<string, Node>> Names =>
        entries.SelectMany(pair => pair.Value.Select(entry => new KeyValuePair<string, Node>(pair.Key, entry.Node)));

    public void Add(string name, Node node, LayoutLine line, int index)
    {
        if (!entries.TryGetValue(name, out var list))
            entries[name] = list = [];
        list.Add(new Entry(node, line, index));
    }

    public Node? Single(string name, LayoutLine asker)
    {
        if (!entries.TryGetValue(name, out var list))
            return null;
        return list.Count == 1 ? list[0].Node : throw list[1].Line.Fault($"'{name}' stands twice, and the class of line {asker.Number} asks for it.");
    }

    /// <summary>The elements of an array in the order of their places.</summary>
    public Node[] All(string name) =>
        entries.TryGetValue(name, out var list) ? [.. list.OrderBy(entry => entry.Index).Select(entry => entry.Node)] : [];

    private readonly record struct Entry(Node Node, LayoutLine Line, int Index);
}
