using Hufu.Engine;

namespace Hufu.Play.Tests.Teams;

internal static class NodeSearch
{
    /// <summary>All components of a kind on the active objects below a node.</summary>
    public static List<T> AllBelow<T>(this Node node)
        where T : Component
    {
        var found = new List<T>();
        node.CollectInChildren(found);
        return found;
    }
}
