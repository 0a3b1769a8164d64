using Hufu.Game.Core;
using Hufu.Game.Ui;

namespace Hufu.Pages.Main;

/// <summary>
/// Updates the button for the award that players get for their first purchase. The button's picture depends on the player's country. The button
/// shakes while the award can be collected, and disappears afterwards.
/// </summary>
public sealed class FirstRechargeButtonDetail : PagePart
{
    private MainButton Entry => Node.Get<MainButton>()!;

    protected override void Follow(Following on)
    {
        on.Hear(Const.UIEvents.TIPS_MINIUI_EVENT, Refresh);
        on.Hear(Player.PlayerAttributeData.OnAttributeChanged, Refresh);
    }

    protected override void Refresh()
    {
        Entry.Icon.SpriteName = Player.ForceId switch
        {
            3 => "MainFirstRechargeWei",
            5 => "MainFirstRechargeShu",
            _ => "MainFirstRechargeWu",
        };
        Entry.HasNews = Entry.Shakes = FirstRechargeOffer.IsEarned && !FirstRechargeOffer.IsTaken;
        Entry.Node.Active &= !FirstRechargeOffer.IsTaken;
    }
}
