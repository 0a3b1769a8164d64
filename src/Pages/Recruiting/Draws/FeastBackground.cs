using Hufu.Engine;
using Hufu.Game.Ui;

namespace Hufu.Pages.Recruiting;

/// <summary>
/// Fills the screen between two draws, when the player uses one hero ticket after another. A tap closes the page, in case the next draw fails.
/// </summary>
public sealed class FeastBackground : PopupPage
{
    public Node Ground;

    protected override void _init_() => LeaveBy(Ground);
}
