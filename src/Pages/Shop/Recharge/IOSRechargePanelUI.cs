using Hufu.Engine;
using Hufu.Game.Ui;

namespace Hufu.Pages.Shop;

/// <summary>
/// Sells packs of gold, but no weekly or monthly cards. Replaces <see cref="RechargePanelUI"/> in app stores that don't allow these cards.
/// </summary>
public sealed class IOSRechargePanelUI : PopupPage
{
    public Button CloseButton;
    public GoldOffers Offers;

    protected override void _init_() => LeaveBy(CloseButton.Node);
}
