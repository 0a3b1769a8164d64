using System.Numerics;
using Hufu.Engine;

namespace Hufu.Game.Tutorial;

/// <summary>How the guide's hand points at a thing: where its finger ends, and from which side it comes.</summary>
/// <param name="Tip">In the space of the hand's page.</param>
/// <param name="Side">Left or right and above or below, as the scale of the hand, which is drawn to the lower right of its finger.</param>
internal readonly record struct FingerPose(Vector2 Tip, Vector2 Side)
{
    /// <summary>The hand stands beside the thing, and its finger well on it.</summary>
    private const float OffMiddle = 0.3f;

    /// <summary>So much of what is to be seen it may cover before it points in another way than usual.</summary>
    private const float Habit = 300;

    /// <summary>Its cuff may lie beyond the screen rather than on what is to be seen.</summary>
    private const float CuffWeight = 0.6f;

    private static readonly Vector2 hand = new(120);

    /// <summary>So much around its middle is on the screen in any case.</summary>
    private static readonly Vector2 leastOfHand = new(30);

    private static readonly Vector2 handFromTip = new(58, -45);
    private static readonly Vector2[] sides = [new(1, 1), new(-1, 1), new(1, -1), new(-1, -1)];

    /// <summary>How far from the middle the finger may end, as parts of the thing's size: also near its rim, on its middle line or in the middle.</summary>
    private static readonly Vector2[] ends = [new(OffMiddle), new(0.44f, OffMiddle), new(0.44f, 0), new(OffMiddle, 0.44f), new(0, 0.44f), Vector2.Zero];

    private static Rect WholeScreen => Rect.Around(Vector2.Zero, new Vector2(Screen.Width, Screen.Height));

    private Rect Hand => Rect.Around(Tip + handFromTip * Side, hand);

    private float BeyondScreen => hand.X * hand.Y - Hand.Shared(WholeScreen);

    /// <summary>As a rule it comes from the middle of the screen, where there is room for it.</summary>
    /// <param name="present">How it points now: it stays so unless another way hides less.</param>
    public static FingerPose Best(Widget thing, Node space, ScreenGround ground, FingerPose? present = null)
    {
        var area = Bounds.Of(thing, space);
        var touched = TouchedAt(area.Center);

        // A name on a map is no button: what a touch beside it means depends on what lies there.
        var isButton = touched != null && touched == (thing.Node.GetInParents<HitArea>() ?? thing.Node.GetInChildren<HitArea>())?.Node;
        Vector2[] places = isButton ? ends : [Vector2.Zero];
        var smaller = thing.Node.AllBelow<Button>().FindAll(button => button.Node != touched).ConvertAll(button => Bounds.Below(button.Node, space));
        var sideX = area.Center.X > 0 ? -1 : 1;
        var sideY = area.Center.Y < 0 ? -1 : 1;
        var usual = present is { } now && area.Contains(now.Tip) ? now : PoseFrom(new Vector2(sideX, sideY), places[0]);
        var others = sides.SelectMany(side => places.Select(end => PoseFrom(side, end))).Where(pose => pose.IsOnScreen && TouchedAt(pose.Tip) == touched);
        return others.Prepend(usual)
            .MinBy(pose => (smaller.Exists(inner => inner.Contains(pose.Tip)), ground.SightsBelowHand(pose.Hand, area) + CuffWeight * pose.BeyondScreen + (pose == usual ? 0 : Habit)));

        FingerPose PoseFrom(Vector2 side, Vector2 end) => new(area.Center + area.Size * end * side * new Vector2(1, -1), side);

        Node? TouchedAt(Vector2 place) => HitTest.At(space.ToWorld(new Vector3(place, 0)).AsVector2());
    }

    public void Take(Node finger)
    {
        finger.LocalPosition = new Vector3(Tip, 0);
        finger.LocalScale = new Vector3(Side, 1);
    }

    /// <summary>The hand still points in this way.</summary>
    public bool IsOf(Node finger) => finger.LocalPosition == new Vector3(Tip, 0) && finger.LocalScale == new Vector3(Side, 1);

    private bool IsOnScreen => Rect.Around(Vector2.Zero, new Vector2(Screen.Width, Screen.Height) - leastOfHand).Contains(Hand.Center);
}
