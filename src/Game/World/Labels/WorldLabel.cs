using System.Numerics;
using Hufu.Engine;

namespace Hufu.Game.World;

/// <summary>
/// A label that floats over something in the world. It faces the camera and keeps its size on the screen, and it fades beside the buttons
/// of the screen and beside labels that matter more.
/// </summary>
public abstract class WorldLabel : Component
{
    /// <summary>A label is still drawn when its middle lies so far outside the screen.</summary>
    private const float Outside = 220;

    /// <summary>Two labels that lie so far apart are both seen in full.</summary>
    private const float Gap = 10;

    /// <summary>It makes way for what comes up on the screen, and neither jumps nor vanishes at once.</summary>
    private const float SinkingPerSecond = 160;
    private const float FadingPerSecond = 4;

    private Node? owner;
    private float height;
    private float sunk;

    /// <summary>The room in which it can be read now; none while it can't.</summary>
    private Rect area;

    /// <summary>The room that it takes on the screen, around its middle.</summary>
    public Vector2 Room { get; set; }

    /// <summary>The farthest level of the camera from which it is seen.</summary>
    public int FarthestLevel { get; set; } = 1;

    /// <summary>How far it may come down over its owner, in units of the world, rather than fade under what lies at the upper edge.</summary>
    public float Sinks { get; set; }

    /// <summary>Its owner is not to be seen. It keeps its letters for when he is again.</summary>
    internal bool IsHidden { get; set; }

    /// <summary>Its owner moves, so it has to be placed in every frame.</summary>
    internal virtual bool Wanders => false;

    /// <summary>Something has come up beside it or gone, and it still makes way for that or comes back.</summary>
    internal bool IsOnItsWay { get; private set; }

    internal void StandOver(Node thing, float above)
    {
        owner = thing;
        height = above;
    }

    /// <param name="betters">The labels that matter more. They have been placed.</param>
    internal virtual void Place(LabelView view, ReadOnlySpan<WorldLabel> betters)
    {
        var panel = Node.Get<Panel>()!;
        var position = owner!.Position + new Vector3(0, height, 0);
        var place = view.Camera.ToInterface(position);
        var isSeen = !IsHidden && view.Level <= FarthestLevel && place.Z > 0
            && MathF.Abs(place.X) < Screen.Width / 2 + Outside && MathF.Abs(place.Y) < Screen.Height / 2 + Outside;
        if (!isSeen)
        {
            panel.Alpha = 0;
            area = default;
            IsOnItsWay = false;
            return;
        }

        var length = place.Z * view.Unit;
        var free = Rect.Around(place.AsVector2(), Room * view.Size);
        var sinking = Sinks > 0 ? NameCover.Sinking(free, Sinks / length) : 0;
        sunk = Approach(sunk, sinking, SinkingPerSecond * view.Seconds);
        area = free with { Y = free.Y - sunk };
        var visibility = VisibilityBeside(betters);
        panel.Alpha = Approach(panel.Alpha, visibility, FadingPerSecond * view.Seconds);
        IsOnItsWay = sunk != sinking || panel.Alpha != visibility;
        if (visibility == 0)
            area = default;
        Node.Position = position - Vector3.Transform(Vector3.UnitY, view.Camera.Node.Rotation) * (sunk * length);
        Node.LocalRotation = view.Camera.Node.Rotation;
        Node.LocalScale = new Vector3(length * view.Size);
    }

    private static float Approach(float value, float aim, float step) =>
        MathF.Abs(aim - value) <= step ? aim : value + MathF.CopySign(step, aim - value);

    private float VisibilityBeside(ReadOnlySpan<WorldLabel> betters)
    {
        var visibility = NameCover.Visibility(area);
        foreach (var other in betters)
        {
            if (other.area != default)
                visibility = Math.Min(visibility, area.DistanceTo(other.area) / Gap);
        }

        return Math.Max(0, visibility);
    }
}
