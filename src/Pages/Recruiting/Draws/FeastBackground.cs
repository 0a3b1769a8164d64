using Hufu.Engine;
using Hufu.Game.Ui;

namespace Hufu.Pages.Recruiting;

/// <summary>The ground that stays between two draws which were begun in the bag. Should the next one not come, a tap takes it away.</summary>
public sealed class FeastBackground : PopupPage
{
    public Node Ground;

    protected override void _init_() => LeaveBy(Ground);
}
