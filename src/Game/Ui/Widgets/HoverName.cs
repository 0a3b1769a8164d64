using System.Numerics;
using Hufu.Engine;

namespace Hufu.Game.Ui;

/// <summary>Tells what the thing is called that it lies in, which has no caption, while the mouse rests there.</summary>
public sealed class HoverName : Component
{
    private const float RestSeconds = 0.3f;
    private const float Rim = 36;
    private const float Distance = 10;
    private const float ScreenMargin = 12;

    public Node Plate;
    public Sprite Ground;
    public Label Name;

    private GameTask? rest;

    protected override void OnWake() => Events.Of(Node.Parent!).Hover.Add(Follow);

    protected override void OnDisable() => Follow(isOver: false);

    private void Follow(bool isOver)
    {
        rest?.Stop();
        Plate.Active = false;
        if (isOver)
            rest = StartTask(Show());
    }

    private IEnumerator<Wait> Show()
    {
        yield return Wait.RealSeconds(RestSeconds);
        Ground.Width = Name.PrintedWidth + Rim;
        var thing = Node.Parent!.Get<Widget>()!.Area;
        var room = (Screen.Width - Ground.Width) / 2 - ScreenMargin;
        var place = Node.Parent.Position.AsVector2() + thing.Center;
        var away = (thing.Height + Ground.Height) / 2 + Distance;
        place.X = Math.Clamp(place.X, -room, room);

        // Towards the middle of the screen, where no other page stands.
        place.Y += place.Y < 0 ? away : -away;
        Plate.Position = new Vector3(place, 0);
        Plate.Active = true;
    }
}
