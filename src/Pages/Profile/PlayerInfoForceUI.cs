using Hufu.Engine;
using Hufu.Game.Ui;

namespace Hufu.Pages.Profile;

/// <summary>Shows the emblems of the three kingdoms. All of its content is defined in the layout.</summary>
public sealed class PlayerInfoForceUI : PopupPage
{
    public Node ColliderObject;

    protected override void _init_() => LeaveBy(ColliderObject);
}
