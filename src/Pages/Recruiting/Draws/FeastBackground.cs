using Hufu.Engine;
using Hufu.Game.Ui;

namespace Hufu.Pages.Recruiting;

/// <summary>
/// Fills the screen after the player has recruited a hero with a ticket and chosen to recruit another one. If no other hero is recruited, the page
/// stays open until the player taps it.
/// </summary>
public sealed class FeastBackground : PopupPage
{
    public Node Ground;

    protected override void _init_() => LeaveBy(Ground);
}
