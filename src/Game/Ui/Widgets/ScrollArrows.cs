using System.Numerics;
using Hufu.Engine;

namespace Hufu.Game.Ui;

/// <summary>Shows an arrow at each end of a row that has more content there. A tap scrolls to it.</summary>
public sealed class ScrollArrows : Component
{
    /// <summary>If less than this is hidden beyond an end, no arrow is shown.</summary>
    private const float Rim = 24;

    public Button Back;
    public Button Forth;

    /// <summary>The row that is scrolled. The page sets it.</summary>
    public ScrollView? Row { get; set; }

    protected override void OnWake()
    {
        Back.Click.Set(() => Turn(1));
        Forth.Click.Set(() => Turn(-1));
    }

    protected override void OnLateUpdate()
    {
        var view = Row?.Panel.FinalClip ?? default;
        var content = Row?.Bounds ?? default;
        Back.Node.Active = view.X - content.X > Rim;
        Forth.Node.Active = content.Right - view.Right > Rim;
    }

    private void Turn(int way) => Row?.Glide(new Vector2(way * Row.Panel.FinalClip.Width, 0));
}
