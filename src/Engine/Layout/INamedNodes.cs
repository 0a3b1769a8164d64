namespace Hufu.Engine;

/// <summary>A component that lets code find nodes and values of a layout by their names.</summary>
public interface INamedNodes
{
    void SetNodes(IEnumerable<KeyValuePair<string, Node>> named);

    /// <summary>Stores a value from the layout, for example <c>Speed=0.4</c>.</summary>
    void SetValue(string name, string text);
}
