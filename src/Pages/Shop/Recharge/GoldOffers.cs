using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Game.Startup.Platform;
using Hufu.Game.Ui;
using NetMsg;

namespace Hufu.Pages.Shop;

/// <summary>The gold packs that the platform sells. Also handles completed payments on all pages that sell gold.</summary>
public sealed class GoldOffers : PagePart
{
    public Grid Grid;
    public RechargeItemInfo ShoppingClone;

    private readonly List<RechargeItemInfo> cells = [];

    public bool ShowsBonus { get; set; } = true;

    public IReadOnlyList<RechargeItemInfo> Cells => cells;

    /// <summary>Called after each payment. The argument is the current state of the week card.</summary>
    public Action<SCQueryDiscountCardInfoAck>? Paid { get; set; }

    /// <summary>Buys a gold pack, or the weekly or monthly card.</summary>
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
