using System.Numerics;

namespace Hufu.Engine;

/// <summary>Moves a node relative to its parent.</summary>
public sealed class PositionTween : WidgetTween
{
    public Vector3 From { get; set; }

    public Vector3 To { get; set; }

    /// <summary>Starts a move from the current position.</summary>
    public static PositionTween Begin(Node node, float seconds, Vector3 to)
    {
        var tween = Start<PositionTween>(node, seconds);
        tween.From = node.LocalPosition;
        tween.To = to;
        return tween;
    }

    protected override void Apply(float share) => Node.LocalPosition = Vector3.Lerp(From, To, share);
}
