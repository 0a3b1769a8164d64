namespace Hufu.Engine;

/// <summary>A component that answers at run time for the names of its scope and for the values on its line that nothing else takes.</summary>
public interface INamedNodes
{
    void SetNodes(IEnumerable<KeyValuePair<string, Node>> named);

    void SetValue(string name, string text);
}
