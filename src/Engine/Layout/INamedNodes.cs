namespace Hufu.Engine;

/// <summary>
/// A component that gives code access to nodes and values of a layout by their names. Its values are the <c>key=value</c> pairs in its layout line
/// that don't set a property of any component.
/// </summary>
public interface INamedNodes
{
    void SetNodes(IEnumerable<KeyValuePair<string, Node>> named);

    void SetValue(string name, string text);
}
