using System.Globalization;
using Hufu.Engine;

namespace Hufu.Game.Ui;

/// <summary>
/// Gives code access to nodes, numbers and texts of a layout by their names. In the layout, values are written like <c>Speed=0.4</c>, and lists like
/// <c>Steps=1|2|3</c>.
/// </summary>
public sealed class BindingData : Component, INamedNodes
{
    private readonly Dictionary<string, List<Node>> nodes = [];
    private readonly Dictionary<string, string> values = [];

    public static BindingData? Get(Node go, bool createNew) => createNew ? go.GetOrAdd<BindingData>() : go.Get<BindingData>();

    public int GetInt(string name, int defVal = 0) => Read(name, defVal);

    public float GetFloat(string name, float defVal = 0) => Read(name, defVal);

    public string GetString(string name, string defVal = "") => values.GetValueOrDefault(name, defVal);

    public Node? GetObject(string name) => nodes.GetValueOrDefault(name)?[0];

    public T? GetObject<T>(string name)
        where T : Component => GetObject(name)?.Get<T>();

    public List<int>? GetIntList(string name) => ReadList<int>(name);

    public List<float>? GetFloatList(string name) => ReadList<float>(name);

    public List<string>? GetStringList(string name) => values.GetValueOrDefault(name)?.Split('|').ToList();

    public List<Node>? GetObjectList(string name) => nodes.GetValueOrDefault(name);

    void INamedNodes.SetNodes(IEnumerable<KeyValuePair<string, Node>> named)
    {
        foreach (var (name, node) in named)
        {
            if (!nodes.TryGetValue(name, out var list))
                nodes[name] = list = [];
            list.Add(node);
        }
    }

    void INamedNodes.SetValue(string name, string text) => values.TryAdd(name, text);

    protected override void OnCloned(Component original)
    {
        var other = (BindingData)original;
        foreach (var (name, text) in other.values)
            values[name] = text;
        foreach (var (name, list) in other.nodes)
            nodes[name] = [.. list.Select(node => Twin(node, other.Node))];
    }

    private T Read<T>(string name, T otherwise)
        where T : IParsable<T> => values.TryGetValue(name, out var text) && T.TryParse(text, CultureInfo.InvariantCulture, out var value) ? value : otherwise;

    private List<T>? ReadList<T>(string name)
        where T : IParsable<T> => values.GetValueOrDefault(name)?.Split('|').Select(static text => T.Parse(text, CultureInfo.InvariantCulture)).ToList();

    /// <summary>If the node belongs to the original layout, returns its copy in the new layout. Otherwise returns the node itself.</summary>
    /// <param name="top">The top node of the original layout.</param>
    private Node Twin(Node node, Node top)
    {
        var places = new Stack<int>();
        for (var above = node; above != top; above = above.Parent)
        {
            if (above.Parent == null)
                return node;
            places.Push(above.SiblingIndex);
        }

        return places.Aggregate(Node, static (parent, place) => parent.Children[place]);
    }
}
