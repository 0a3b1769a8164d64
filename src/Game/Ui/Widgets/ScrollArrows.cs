using System.Numerics;
using Hufu.Engine;

namespace Hufu.Game.Ui;

/// <summary>
/// Shows arrows at both ends of a row that can be scrolled. An arrow is only visible if there is more content on its side. A tap on an arrow scrolls
/// in its direction.
/// </summary>
public sealed class ScrollArrows : Component
{
    /// <summary>If the hidden part on one side of the row is shorter than this, no arrow appears on that side.</summary>
    private const float Rim = 24;

    public Button Back;
    public Button Forth;

    /// <summary>The row to scroll. The page must set this.</summary>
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
