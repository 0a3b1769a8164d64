using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Game.Startup.Platform;
using Hufu.Game.Ui;
using NetMsg;

namespace Hufu.Pages.Shop;

/// <summary>The packs of gold that the platform sells, and what follows every payment on a page that sells gold.</summary>
public sealed class GoldOffers : PagePart
{
    public Grid Grid;
    public RechargeItemInfo ShoppingClone;

    private readonly List<RechargeItemInfo> cells = [];

    public bool ShowsBonus { get; set; } = true;

    public IReadOnlyList<RechargeItemInfo> Cells => cells;

    /// <summary>Hears how the week card stands after a payment.</summary>
    public Action<SCQueryDiscountCardInfoAck>? Paid { get; set; }

    /// <summary>Buys a pack or a card.</summary>
    public void Buy(uint rechargeId) => Recharging.Buy(this, rechargeId, () =>
        this.Ask(done => NetHelper.reqQueryDiscountCardInfo(done), (SCQueryDiscountCardInfoAck card) => OnDiscountCardInfoAck(card)));

    protected override void Follow(Following on)
    {
        var payments = PaymentManager.Instance;
        payments.onPurchaseRecordChange += Init;
        on.AtEnd(() => payments.onPurchaseRecordChange -= Init);
        payments.refreshItemList();
    }

    private void OnDiscountCardInfoAck(SCQueryDiscountCardInfoAck card)
    {
        PaymentManager.Instance.refreshItemList();
        Paid?.Invoke(card);
        MenuManager.Instance.sendEvent(Const.UIEvents.TIPS_MINIUI_EVENT);
    }

    private void Init()
    {
        var packs = PaymentManager.Instance.Items.Where(static offer => offer.ItemType == PaymentShopItem.PayItemType.Gold).ToArray();
        cells.ShowCopies(packs, ShoppingClone, Grid, (cell, pack) =>
        {
            cell.Show(pack, ShowsBonus);
            Events.Of(cell).Click.Set(() => Buy(pack.Id));
        });
    }
}
