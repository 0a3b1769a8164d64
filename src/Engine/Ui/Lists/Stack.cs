namespace Hufu.Engine;

/// <summary>Puts children of different size one below (or beside) the other, when asked.</summary>
public class Stack : Component
{
    private bool isDue;

    /// <summary>Free room between two children.</summary>
    public float Gap { get; set; }

    /// <summary>Down, or to the right.</summary>
    public Arrangement Arrangement { get; set; } = Arrangement.Vertical;

    public Sorting Sorting { get; set; }

    /// <summary>The order for <see cref="Sorting.Custom"/>.</summary>
    public Comparison<Node>? Order { get; set; }

    /// <summary>Length of all children with the gaps, after the last <see cref="Reposition"/>.</summary>
    public float Length { get; private set; }

    /// <summary>Places the children now: the first one begins at this object.</summary>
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

    /// <summary>Places the children at the end of this frame, once for any number of calls.</summary>
    public void RepositionLater() => isDue = true;

    protected internal override void OnLateUpdate()
    {
        if (isDue)
            Reposition();
    }
}
