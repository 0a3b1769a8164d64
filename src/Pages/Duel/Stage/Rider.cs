using System.Numerics;
using Hufu.Engine;

namespace Hufu.Pages.Duel;

/// <summary>
/// The body of a hero. The pose defines the positions of the trunk and the weapon. The positions of the arms are calculated from them.
/// </summary>
internal sealed class Rider : Puppet
{
    private const string DEFAULT_MODEL = "MrWuGuanNan";
    private const float Bone = 0.37f;
    private const int CapeLinks = 3;

    private static readonly Vector3 shoulder = new(0.33f, 0.54f, 0);
    private static readonly Vector3 reins = new(-0.2f, 0.28f, 0.42f);

    private readonly Node trunk;
    private readonly Node head;
    private readonly Node[] cape = new Node[CapeLinks];
    private readonly (Node Arm, Node Forearm) left;
    private readonly (Node Arm, Node Forearm) right;

    public Rider(string name, Node saddle)
        : base(name, DEFAULT_MODEL, "Legs")
    {
        Node = Join("Legs", saddle);
        trunk = Join("Trunk", Node, new(0, 0.1f, 0));
        head = Join("Head", trunk, new(0, 0.68f, 0.01f));
        for (var i = 0; i < CapeLinks; i++)
        {
            cape[i] = i == 0 ? Join("Cape", trunk, new(0, 0.6f, -0.2f)) : Join("Cape", cape[i - 1], new(0, -0.37f, 0));
            cape[i].LocalScale = i == 0 ? Vector3.One : new Vector3(1.16f, 1, 1);
        }

        (left, right) = ((Join("Arm", Node), Join("Forearm", Node)), (Join("Arm", Node), Join("Forearm", Node)));
        WeaponRoot = new Node(nameof(WeaponRoot), Node);
    }

    public Node Node { get; }

    /// <summary>The right hand, which holds the weapon.</summary>
    public Node WeaponRoot { get; }

    /// <param name="hasShaft">Whether the weapon is long enough to be held with both hands.</param>
    public void Show(RiderPose pose, VSHeroHorse horse, bool hasShaft)
    {
        trunk.LocalRotation = Turned(horse.Rise * 0.7f, left: pose.Trunk.Z) * Turned(pose.Trunk.Y, pose.Trunk.X);
        head.LocalRotation = Turned(pose.Trunk.Y > 30 ? (pose.Trunk.Y - 30) * 2 - 12 : -pose.Trunk.Y * 0.4f, pose.Look);
        for (var i = 0; i < CapeLinks; i++)
        {
            var flutter = MathF.Sin(horse.Phase * 1.5f - i * 1.4f) * (2 + 13 * horse.Effort);
            var lift = i == 0 ? 20 + 24 * horse.Effort - pose.Trunk.Y * 0.4f : 16 - 6 * horse.Effort;

            // The cape is attached to the upper body and turns with it. Undo most of this turn, so that the cape still blows backwards.
            cape[i].LocalRotation = Turned(lift + flutter, i == 0 ? -pose.Trunk.X * 0.6f : 0);
        }

        var hand = Reach(right, 1, pose.Hand);
        WeaponRoot.LocalPosition = hand;
        WeaponRoot.LocalRotation = pose.Weapon;
        Reach(left, -1, hasShaft ? Vector3.Lerp(reins, OnShaft(hand, Vector3.Transform(Vector3.UnitZ, pose.Weapon)), pose.Grip) : reins);
    }

    private Vector3 Shoulder(int side) => trunk.LocalPosition + Vector3.Transform(shoulder with { X = side * shoulder.X }, trunk.LocalRotation);

    /// <summary>
    /// Returns the position of the left hand on the weapon's shaft. The hand holds the shaft as close to the left shoulder as possible.
    /// </summary>
    /// <param name="hand">Position of the right hand.</param>
    /// <param name="way">Direction of the shaft.</param>
    private Vector3 OnShaft(Vector3 hand, Vector3 way) => hand + way * Math.Clamp(Vector3.Dot(Shoulder(-1) - hand, way), -0.9f, 0.7f);

    /// <summary>Bends an arm so that the hand reaches for a target. The elbow points outwards and down.</summary>
    /// <returns>The position of the hand. If the target is too far away, the arm is stretched towards it.</returns>
    private Vector3 Reach((Node Arm, Node Forearm) limb, int side, Vector3 target)
    {
        var from = Shoulder(side);
        var way = Vector3.Normalize(target - from);
        var half = MathF.Min(Vector3.Distance(target, from), 1.98f * Bone) / 2;
        var outwards = Vector3.Transform(new Vector3(side, -0.8f, -0.5f), trunk.LocalRotation);
        var elbow = from + way * half + Vector3.Normalize(outwards - way * Vector3.Dot(outwards, way)) * MathF.Sqrt(Bone * Bone - half * half);
        var hand = from + way * (2 * half);
        limb.Arm.LocalPosition = from;
        limb.Arm.LocalRotation = Turns.Towards(elbow - from);
        limb.Forearm.LocalPosition = elbow;
        limb.Forearm.LocalRotation = Turns.Towards(hand - elbow);
        return hand;
    }
}
