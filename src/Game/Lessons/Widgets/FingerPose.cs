using System.Numerics;
using Hufu.Engine;

namespace Hufu.Game.Tutorial;

/// <summary>How the tutorial's hand points at a widget: the position of the fingertip and the side from which the hand comes.</summary>
/// <param name="Tip">Position of the fingertip in the coordinates of the hand's parent.</param>
/// <param name="Side">Scale of the hand's picture. With (1, 1) the hand is to the lower right of the fingertip. A -1 mirrors the picture along that
/// axis.</param>
internal readonly record struct FingerPose(Vector2 Tip, Vector2 Side)
{
    /// <summary>
    /// Distance from the center of a button to the fingertip, as a fraction of the button's width or height. The button's edge is at 0.5, so the
    /// fingertip is clearly on the button. The rest of the hand is farther from the center, so the center stays visible.
    /// </summary>
    private const float OffMiddle = 0.3f;

    /// <summary>
    /// Extra penalty for every pose except the current one. The hand takes the pose with the lowest penalty, so it only moves if another pose is
    /// clearly better. If the hand isn't on the widget yet, it has no current pose there. In this case, the default pose is the one without the extra
    /// penalty.
    /// </summary>
    private const float MovePenalty = 300;

    private const float OffScreenWeight = 0.6f;

    private static readonly Vector2 hand = new(120);

    /// <summary>Size of the area around the hand's center that must stay on the screen.</summary>
    private static readonly Vector2 leastOfHand = new(30);

    private static readonly Vector2 handFromTip = new(58, -45);
    private static readonly Vector2[] sides = [new(1, 1), new(-1, 1), new(1, -1), new(-1, -1)];

    /// <summary>
    /// Possible positions of the fingertip on a button. The first one is the default. (0, 0) is the button's center. (0.5, 0.5) is the button's
    /// corner that is nearest to the hand.
    /// </summary>
    private static readonly Vector2[] ends = [new(OffMiddle), new(0.44f, OffMiddle), new(0.44f, 0), new(OffMiddle, 0.44f), new(0, 0.44f), Vector2.Zero];

    private static Rect WholeScreen => Rect.Around(Vector2.Zero, new Vector2(Screen.Width, Screen.Height));

    private Rect Hand => Rect.Around(Tip + handFromTip * Side, hand);

    private float BeyondScreen => hand.X * hand.Y - Hand.Shared(WholeScreen);

    /// <summary>Returns the pose in which the hand covers the least of the screen's texts, pictures and buttons.</summary>
    /// <param name="present">The current pose. It is kept unless another pose covers clearly less.</param>
    public static FingerPose Best(Widget thing, Node space, ScreenGround ground, FingerPose? present = null)
    {
        var area = Bounds.Of(thing, space);
        var touched = TouchedAt(area.Center);

        // The finger can point at several places on a button, because the whole button reacts to taps. On any other widget, such as a name on the
        // map, the finger points at the center. A tap beside the center could hit something else.
        var isButton = touched != null && touched == (thing.Node.GetInParents<HitArea>() ?? thing.Node.GetInChildren<HitArea>())?.Node;
        Vector2[] places = isButton ? ends : [Vector2.Zero];
        var smaller = thing.Node.AllBelow<Button>().FindAll(button => button.Node != touched).ConvertAll(button => Bounds.Below(button.Node, space));
        var sideX = area.Center.X > 0 ? -1 : 1;
        var sideY = area.Center.Y < 0 ? -1 : 1;
        var usual = present is { } now && area.Contains(now.Tip) ? now : PoseFrom(new Vector2(sideX, sideY), places[0]);
        var others = sides.SelectMany(side => places.Select(end => PoseFrom(side, end))).Where(pose => pose.IsOnScreen && TouchedAt(pose.Tip) == touched);
        return others.Prepend(usual).MinBy(pose => (smaller.Exists(inner => inner.Contains(pose.Tip)), PenaltyOf(pose)));

        float PenaltyOf(FingerPose pose)
        {
            var penalty = ground.SightsBelowHand(pose.Hand, area) + OffScreenWeight * pose.BeyondScreen;
            return pose == usual ? penalty : penalty + MovePenalty;
        }

        FingerPose PoseFrom(Vector2 side, Vector2 end) => new(area.Center + area.Size * end * side * new Vector2(1, -1), side);

        Node? TouchedAt(Vector2 place) => HitTest.At(space.ToWorld(new Vector3(place, 0)).AsVector2());
    }

    public void Take(Node finger)
    {
        finger.LocalPosition = new Vector3(Tip, 0);
        finger.LocalScale = new Vector3(Side, 1);
    }

    /// <summary>Returns whether the hand still has this pose. If not, other code has moved it.</summary>
    public bool IsOf(Node finger) => finger.LocalPosition == new Vector3(Tip, 0) && finger.LocalScale == new Vector3(Side, 1);

    private bool IsOnScreen => Rect.Around(Vector2.Zero, new Vector2(Screen.Width, Screen.Height) - leastOfHand).Contains(Hand.Center);
}
