using System.Numerics;

namespace Hufu.Engine;

/// <summary>Lets the scroll view around it come to rest only with one of its children in the middle, and tells which.</summary>
public class CenterOnChild : Component
{
    /// <summary>How far ahead a view that is let go in motion looks for its child, in seconds.</summary>
    private const float Glide = 0.25f;

    private Vector2 seenOffset;

    /// <summary>Raised with the child when another one has come to the middle, and whenever somebody asks for one.</summary>
    public Signal Centered { get; } = new();

    /// <summary>The child in the middle.</summary>
    public Node? Target { get; private set; }

    private ScrollView View => field ??= Node.GetInParents<ScrollView>()!;

    /// <summary>A child that stands in the middle already is told again: it may mean more now than when it came there.</summary>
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

    /// <summary>The mouse wheel lets the view stop anywhere.</summary>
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
