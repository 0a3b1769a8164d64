namespace Hufu.Engine;

/// <summary>
/// A component that gives code access to nodes and values of a layout by their names. If a line of the layout contains <c>key=value</c> and no
/// component has a property with this key, the value is stored here.
/// </summary>
public interface INamedNodes
{
    void SetNodes(IEnumerable<KeyValuePair<string, Node>> named);

    void SetValue(string name, string text);
}
