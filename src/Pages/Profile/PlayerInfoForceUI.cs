using Hufu.Engine;
using Hufu.Game.Ui;

namespace Hufu.Pages.Profile;

/// <summary>The emblems of the three kingdoms; all of it stands in the layout.</summary>
public sealed class PlayerInfoForceUI : PopupPage
{
    public Node ColliderObject;

    protected override void _init_() => LeaveBy(ColliderObject);
}
