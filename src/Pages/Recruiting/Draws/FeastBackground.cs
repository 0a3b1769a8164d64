using Hufu.Engine;
using Hufu.Game.Ui;

namespace Hufu.Pages.Recruiting;

/// <summary>
/// A page that only shows a background picture. It opens when the player has recruited a hero with a ticket and taps the button to recruit another
/// one. A tap closes it.
/// </summary>
public sealed class FeastBackground : PopupPage
{
    public Node Ground;

    protected override void _init_() => LeaveBy(Ground);
}
