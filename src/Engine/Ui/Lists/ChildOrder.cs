/*
 * Builds a new list on every call, which `Grid` uses to number its cells, so nothing is cached
 * when children change.
 */
namespace Hufu.Engine;

/// <summary>Finds the children that a container arranges, and sorts them. Hidden children are left out.</summary>
internal static class ChildOrder
{
    public static List<Node> Of(Node parent, Sorting sorting, Comparison<Node>? custom)
    {
        var children = new List<Node>(parent.Children.Count);
        foreach (var child in parent.Children)
        {
            if (child.Active)
                children.Add(child);
        }

        // Vertical swaps a and b because Y points up: Y 0 comes before Y -200.
        Comparison<Node>? comparison = sorting switch
        {
            Sorting.Alphabetic => ByName,
            Sorting.Horizontal => static (a, b) => a.LocalPosition.X.CompareTo(b.LocalPosition.X),
            Sorting.Vertical => static (a, b) => b.LocalPosition.Y.CompareTo(a.LocalPosition.Y),
            Sorting.Custom => custom,
            _ => null,
        };
        // `Order` is stable, so ties keep the tree order, as does Custom without a comparison.
        return comparison == null ? children : [.. children.Order(Comparer<Node>.Create(comparison))];
    }

    /// <summary>
    /// Compares character codes, so "item10" comes before "item2".
    /// </summary>
    public static int ByName(Node a, Node b) => string.CompareOrdinal(a.Name, b.Name);
}
