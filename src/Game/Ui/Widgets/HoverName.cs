using System.Numerics;
using Hufu.Engine;

namespace Hufu.Game.Ui;

/// <summary>Shows the name of its parent widget while the mouse rests on it, for buttons without a caption.</summary>
public sealed class HoverName : Component
{
    private const float RestSeconds = 0.3f;
    private const float Rim = 36;
    private const float ScreenMargin = 12;

    /// <summary>Possible distances between the name and the widget. The name is as close as possible without hiding buttons or texts.</summary>
    private static readonly float[] distances = [12, 55, 100];

    /// <summary>
    /// The places where the name can appear, as directions from the widget. The preferred places come first. This list is for widgets in the lower
    /// half of the screen. In the upper half, "above" and "below" are swapped, so that the name prefers the side towards the middle of the screen.
    /// </summary>
    private static readonly Vector2[] sides =
    [
        // Above the widget: centered, left, right.
        new(0, 1), new(-1, 1), new(1, 1),

        // Below the widget: centered, left, right.
        new(0, -1), new(-1, -1), new(1, -1),

        // Beside the widget: left, right.
        new(-1, 0), new(1, 0),
    ];

    public Node Plate;
    public Sprite Ground;
    public Label Name;

    private GameTask? rest;

    /// <summary>Position of the mouse when it last left the widget.</summary>
    private Vector2? left;

    protected override void OnWake() => Events.Of(Node.Parent!).Hover.Add(Follow);

    protected override void OnDisable() => Follow(isOver: false);

    /// <summary>
    /// Hides the name when the mouse leaves the widget. Shows the name when the mouse has rested on the widget for a moment. If a page covers the
    /// widget and closes again, the name stays hidden until the mouse is moved.
    /// </summary>
    private void Follow(bool isOver)
    {
        rest?.Stop();
        Plate.Active = false;
        if (!isOver)
            left = UiInput.Mouse;
        else if (UiInput.Mouse != left)
            rest = StartTask(Show());
    }

    private IEnumerator<Wait> Show()
    {
        yield return Wait.RealSeconds(RestSeconds);
        Ground.Width = Name.PrintedWidth + Rim;
        Plate.LocalPosition = new Vector3(ClearRoom.Beside(Node.Parent!, Rooms()).Center, 0);
        Plate.Active = true;
    }

    private IEnumerable<Rect> Rooms()
    {
        var thing = Node.Parent!.Get<Widget>()!.Area;
        var place = Node.Parent.Position.AsVector2();
        var most = (new Vector2(Screen.Width, Screen.Height) - Ground.Size) / 2 - new Vector2(ScreenMargin);
        var flush = Math.Abs(thing.Width - Ground.Width) / 2;
        var inwards = place.Y < 0 ? 1 : -1;
        foreach (var distance in distances)
        {
            var beside = (thing.Size + Ground.Size) / 2 + new Vector2(distance);
            foreach (var side in sides)
            {
                var way = new Vector2(side.X * (side.Y == 0 ? beside.X : flush), side.Y * inwards * beside.Y);
                yield return Rect.Around(Vector2.Clamp(place + thing.Center + way, -most, most) - place, Ground.Size);
            }
        }
    }
}
