using Hufu.Engine;
using Hufu.Game.Ui;

namespace Hufu.Pages.Recruiting;

/// <summary>
/// When the player draws several heroes with tickets from the bag, this page fills the screen between one hero and the next. If the next draw fails,
/// a tap closes the page.
/// </summary>
public sealed class FeastBackground : PopupPage
{
    public Node Ground;

    protected override void _init_() => LeaveBy(Ground);
}
