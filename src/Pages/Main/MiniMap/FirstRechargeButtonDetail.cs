using Hufu.Game.Core;
using Hufu.Game.Ui;

namespace Hufu.Pages.Main;

/// <summary>Gives the entry of the first purchase the color of the player's power, shakes it while the award waits, and then takes it away.</summary>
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
