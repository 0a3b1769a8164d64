using Hufu.Engine;
using Hufu.Game.Ui;

namespace Hufu.Pages.Shop;

/// <summary>A separate page for app stores that only allow gold packs.</summary>
public sealed class IOSRechargePanelUI : PopupPage
{
    public Button CloseButton;
    public GoldOffers Offers;

    protected override void _init_() => LeaveBy(CloseButton.Node);
}
