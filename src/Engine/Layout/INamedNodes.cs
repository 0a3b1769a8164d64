namespace Hufu.Engine;

/// <summary>
/// A component that finds the nodes of its scope by name at run time. It also receives all <c>key=value</c> words of its layout line that match no
/// property of another component.
/// </summary>
public interface INamedNodes
{
    void SetNodes(IEnumerable<KeyValuePair<string, Node>> named);

    void SetValue(string name, string text);
}
