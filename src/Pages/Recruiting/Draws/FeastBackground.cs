using Hufu.Engine;
using Hufu.Game.Ui;

namespace Hufu.Pages.Recruiting;

/// <summary>
/// Fills the screen between two draws when the player uses one hero ticket after another. If the next draw fails, the page stays open until the
/// player taps it.
/// </summary>
public sealed class FeastBackground : PopupPage
{
    public Node Ground;

    protected override void _init_() => LeaveBy(Ground);
}
