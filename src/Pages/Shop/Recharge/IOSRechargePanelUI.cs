using Hufu.Engine;
using Hufu.Game.Ui;

namespace Hufu.Pages.Shop;

/// <summary>Sells gold packs only. Replaces <see cref="RechargePanelUI"/> in app stores that don't allow gold cards.</summary>
public sealed class IOSRechargePanelUI : PopupPage
{
    public Button CloseButton;
    public GoldOffers Offers;

    protected override void _init_() => LeaveBy(CloseButton.Node);
}
