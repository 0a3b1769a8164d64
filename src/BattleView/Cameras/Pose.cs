using System.Numerics;
using Hufu.Engine;

namespace Hufu.BattleView;

/// <summary>Position and direction of a camera.</summary>
internal readonly record struct Pose(Vector3 Position, Quaternion Rotation)
{
    public static Pose Of(Node node) => new(node.Position, node.Rotation);

    public static Pose Lerp(Pose from, Pose to, float share) =>
        share >= 1 ? to : new(Vector3.Lerp(from.Position, to.Position, share), Quaternion.Lerp(from.Rotation, to.Rotation, share));

    public void Put(Node node)
    {
        node.Position = Position;
        node.Rotation = Rotation;
    }

    /// <summary>Moves a node smoothly from where it is to this position and direction.</summary>
    public Tween Draw(Node node, float seconds, Easing easing)
    {
        var (from, to) = (Of(node), this);
        return Tween.Value(0, 1, seconds, share => Lerp(from, to, share).Put(node), node).Ease(easing);
    }
}
