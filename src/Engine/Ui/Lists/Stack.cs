namespace Hufu.Engine;

/// <summary>
/// Arranges children of different sizes below or beside each other, but only when <see cref="Reposition"/> or <see cref="RepositionLater"/> is
/// called.
/// </summary>
public class Stack : Component
{
    private bool isDue;

    /// <summary>Distance between two children.</summary>
    public float Gap { get; set; }

    /// <summary>Vertical stacks grow down, horizontal ones to the right.</summary>
    public Arrangement Arrangement { get; set; } = Arrangement.Vertical;

    public Sorting Sorting { get; set; }

    /// <summary>The order of the children if <see cref="Sorting"/> is <see cref="Sorting.Custom"/>.</summary>
    public Comparison<Node>? Order { get; set; }

    /// <summary>Total length of the children and gaps after the last call of <see cref="Reposition"/>.</summary>
    public float Length { get; private set; }

    /// <summary>Arranges the children immediately. The first one starts at the position of this node.</summary>
    public void Reposition()
    {
        isDue = false;
        var end = 0f;
        foreach (var child in ChildOrder.Of(Node, Sorting, Order))
        {
            var area = Bounds.Below(child, Node);
            var place = child.LocalPosition;
            if (Arrangement == Arrangement.Vertical)
            {
                child.LocalPosition = place with { Y = place.Y - end - area.Top };
                end += area.Height + Gap;
            }
            else
            {
                child.LocalPosition = place with { X = place.X + end - area.X };
                end += area.Width + Gap;
            }
        }

        Length = Math.Max(0, end - Gap);
        Node.GetInParents<ScrollView>()?.UpdateScrollBars(recalculateBounds: true);
    }

    /// <summary>Arranges the children at the end of this frame, only once even after several calls.</summary>
    public void RepositionLater() => isDue = true;

    protected internal override void OnLateUpdate()
    {
        if (isDue)
            Reposition();
    }
}
