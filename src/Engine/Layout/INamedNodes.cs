namespace Hufu.Engine;

/// <summary>
/// A component that finds the nodes of its scope by name at run time. It also receives the values on its layout line that no other component has.
/// </summary>
public interface INamedNodes
{
    void SetNodes(IEnumerable<KeyValuePair<string, Node>> named);

    void SetValue(string name, string text);
}
