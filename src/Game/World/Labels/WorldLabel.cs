using System.Numerics;
using Hufu.Engine;

namespace Hufu.Game.World;

/// <summary>
/// A label that floats above an object in the world. It faces the camera, keeps its size on the screen, and fades out next to screen buttons and more
/// important labels.
/// </summary>
public abstract class WorldLabel : Component
{
    /// <summary>A label is hidden if its center is farther outside the screen than this.</summary>
    private const float Outside = 220;

    /// <summary>A label starts to fade out when its distance to a more important label is less than this.</summary>
    private const float Gap = 10;

    /// <summary>Maximum speed at which a label moves out of the way, in screen units per second.</summary>
    private const float SinkingPerSecond = 160;
    private const float FadingPerSecond = 4;

    private Node? owner;
    private float height;
    private float sunk;

    /// <summary>Area of the screen that the label covers; empty while the label is invisible.</summary>
    private Rect area;

    /// <summary>Width and height of the label, before it is scaled for the camera level.</summary>
    public Vector2 Room { get; set; }

    /// <summary>The farthest camera level at which the label is visible.</summary>
    public int FarthestLevel { get; set; } = 1;

    /// <summary>
    /// Maximum distance that the label can move down, in world units. The label moves down if a widget at the upper edge of the screen would cover
    /// it. If this value is 0, the label only fades out near such widgets.
    /// </summary>
    public float Sinks { get; set; }

    /// <summary>True while the object that the label belongs to is invisible. The label keeps its text until the object is shown again.</summary>
    internal bool IsHidden { get; set; }

    /// <summary>Whether the label's owner can move. The label is then placed again in every frame.</summary>
    internal virtual bool Wanders => false;

    /// <summary>True while the label is still moving or fading because something next to it has appeared or disappeared.</summary>
    internal bool IsOnItsWay { get; private set; }

    internal void StandOver(Node thing, float above)
    {
        owner = thing;
        height = above;
    }

    /// <param name="betters">The more important labels, which have already been placed.</param>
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
