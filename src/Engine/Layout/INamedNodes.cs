namespace Hufu.Engine;

/// <summary>A component that wants all names of its scope, to answer for them at run time.</summary>
public interface INamedNodes
{
    void SetNodes(IEnumerable<KeyValuePair<string, Node>> nodes);
}
