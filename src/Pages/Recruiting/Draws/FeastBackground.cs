using Hufu.Engine;
using Hufu.Game.Ui;

namespace Hufu.Pages.Recruiting;

/// <summary>
/// Background that stays visible between two consecutive draws started from the bag. A tap closes it in case the next draw doesn't start.
/// </summary>
public sealed class FeastBackground : PopupPage
{
    public Node Ground;

    protected override void _init_() => LeaveBy(Ground);
}
