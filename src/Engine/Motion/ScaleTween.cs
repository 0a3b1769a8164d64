/*
 * Interpolates a node's local scale linearly; Begin goes through Start, which reuses the tween
 * already on the node, so a second call replaces the running change instead of competing with it.
 */
using System.Numerics;

namespace Hufu.Engine;

public sealed class ScaleTween : WidgetTween
{
    public Vector3 From { get; set; }

    public Vector3 To { get; set; }

    /// <summary>Starts scaling from the current size.</summary>
    public static ScaleTween Begin(Node node, float seconds, Vector3 to)
    {
        var tween = Start<ScaleTween>(node, seconds);
        tween.From = node.LocalScale;
        tween.To = to;
        return tween;
    }

    protected override void Apply(float share) => Node.LocalScale = Vector3.Lerp(From, To, share);
}
