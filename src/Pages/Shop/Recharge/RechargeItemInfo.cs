/*
 * Fills one cell of the list of gold packs from an offer. GoldOffers calls Show again whenever the
 * purchase records change, so Show must reset everything that an earlier offer left in the cell.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Platform;
using Hufu.Game.Startup.Platform;

namespace Hufu.Pages.Shop;

public sealed class RechargeItemInfo : Component
{
    public Node RechargeTipObj;
    public Node GiftObj;
    public Label GiftNumberLabel;
    public Label PriceValueLabel;
    public Label GoalNumberLabel;
    public Image Heap;

    public uint Id { get; private set; }

    public void Show(PaymentShopItem offer, bool showsBonus)
    {
        Id = offer.Id;
        Node.Name = $"{offer.Id}";
        Heap.Texture = OfferLook.PictureOf(offer);
        GoalNumberLabel.Text = Util.Fill("LOC_UI_RECHARGE_GETGOAL", offer.GoalNumber);
        RechargeTipObj.Active = !offer.HasBought;
        var bonus = OfferLook.BonusOf(offer);
        GiftObj.Active = showsBonus && bonus != null;
        GiftNumberLabel.SetNumber(bonus ?? 0);
        PriceValueLabel.Text = "";
        PriceValueLabel.Node.Active = !PlatformUtils.IsVietnam();
        PaymentManager.Instance.getItemPriceText((int)offer.Id, price =>
        {
            // The price can arrive late, when the cell is destroyed or already shows another pack.
            // Without this check, the price of pack 1 could appear on pack 2.
            if (!IsDestroyed && Id == offer.Id)
                PriceValueLabel.Text = price;
        });
    }
}
