using System.Numerics;

namespace Hufu.Engine;

/// <summary>Makes a scroll view always stop with one of this node's children in its center.</summary>
public class CenterOnChild : Component
{
    /// <summary>The higher this value, the farther the view scrolls after a swipe.</summary>
    private const float Glide = 0.25f;

    private Vector2 seenOffset;

    /// <summary>
    /// Raised when the view starts to move another child to the center. Also raised by each call of <see cref="CenterOn"/>, even if the child is
    /// already in the center. Handlers receive the child.
    /// </summary>
    public Signal Centered { get; } = new();

    /// <summary>The child in the center.</summary>
    public Node? Target { get; private set; }

    private ScrollView View => field ??= Node.GetInParents<ScrollView>()!;

    /// <summary>
    /// Scrolls to a child. Raises <see cref="Centered"/> even if the child is already in the center, because the child may show other data now.
    /// </summary>
    public void CenterOn(Node child)
    {
        View.CenterOn(child);
        Target = child;
        Centered.Raise(child);
    }

    protected internal override void OnWake()
    {
        View.RestrictWithinPanel = false;
        View.DragFinished.Add(() => Rest(View.Momentum * Glide));
    }

    /// <summary>Centers the nearest child after scrolling with the mouse wheel. Otherwise, the view could stop between two children.</summary>
    protected internal override void OnLateUpdate()
    {
        if (View.IsMoving || View.Panel.ClipOffset == seenOffset)
            return;
        seenOffset = View.Panel.ClipOffset;
        Rest(Vector2.Zero);
    }

    private void Rest(Vector2 way)
    {
        var middle = View.Panel.FinalClip.Center - way;
        var best = float.MaxValue;
        var nearest = (Node?)null;
        foreach (var child in Node.Children)
        {
            var place = Bounds.Of(default, child, View.Node);
            var distance = Vector2.Distance(new Vector2(place.X, place.Y), middle);
            if (child.Active && distance < best)
            {
                best = distance;
                nearest = child;
            }
        }

        if (nearest == null)
            return;
        if (nearest == Target)
            View.CenterOn(nearest);
        else
            CenterOn(nearest);
    }
}
