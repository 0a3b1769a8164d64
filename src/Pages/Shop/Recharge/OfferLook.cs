using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Startup.Platform;
using PayItemType = Hufu.Game.Startup.Platform.PaymentShopItem.PayItemType;

namespace Hufu.Pages.Shop;

/// <summary>How an offer for money looks, on the shelf as in the payment box.</summary>
internal static class OfferLook
{
    /// <summary>The pictures of the packs, from the smallest on.</summary>
    private const int Heaps = 6;

    public static Texture? PictureOf(PaymentShopItem offer) => ResourceManager.getTexture(Const.ResourcePath.PROP + offer.ItemType switch
    {
        PayItemType.WeekCard => "card_week",
        PayItemType.MonthCard => "card_month",
        PayItemType.Gold => $"gold_pack{Math.Min(PlaceOf(offer) + 1, Heaps)}",
        _ => "gold_pack2",
    });

    /// <summary>The gold on top; null when the offer has none.</summary>
    public static int? BonusOf(PaymentShopItem offer)
    {
        var hasBonus = offer.AlwaysFirst != 0 || (!offer.HasBought && offer.HasFirstBuyBonus) || offer.GiftGoalNumberAfterFirst > 0;
        if (!hasBonus)
            return null;
        return offer.HasBought ? offer.GiftGoalNumberAfterFirst : offer.GiftGoalNumber;
    }

    private static int PlaceOf(PaymentShopItem pack) =>
        PaymentManager.Instance.Items.Where(static offer => offer.ItemType == PayItemType.Gold).TakeWhile(offer => offer.Id != pack.Id).Count();
}
