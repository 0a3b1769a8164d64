using System.Numerics;

namespace Hufu.Engine;

/// <summary>Rotates a node. Angles are in degrees around each axis.</summary>
public sealed class RotationTween : WidgetTween
{
    public Vector3 From { get; set; }

    public Vector3 To { get; set; }

    /// <summary>Starts a rotation from the current angles.</summary>
    public static RotationTween Begin(Node node, float seconds, Vector3 to)
    {
        var tween = Start<RotationTween>(node, seconds);
        tween.From = Turns.ToDegrees(node.LocalRotation);
        tween.To = to;
        return tween;
    }

    protected override void Apply(float share) => Node.LocalRotation = Turns.FromDegrees(Vector3.Lerp(From, To, share));
}
