using Hufu.Engine;
using Hufu.Game.Ui;

namespace Hufu.Pages.Shop;

/// <summary>The page of its own for stores that allow nothing but packs of gold.</summary>
public sealed class IOSRechargePanelUI : PopupPage
{
    public Button CloseButton;
    public GoldOffers Offers;

    protected override void _init_() => LeaveBy(CloseButton.Node);
}
