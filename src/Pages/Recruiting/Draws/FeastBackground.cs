using Hufu.Engine;
using Hufu.Game.Ui;

namespace Hufu.Pages.Recruiting;

/// <summary>
/// Background for draws that are started from the bag. It stays visible between one draw and the next. If the next draw doesn't start, a tap closes
/// it.
/// </summary>
public sealed class FeastBackground : PopupPage
{
    public Node Ground;

    protected override void _init_() => LeaveBy(Ground);
}
