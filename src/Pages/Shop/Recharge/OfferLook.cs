using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Startup.Platform;
using PayItemType = Hufu.Game.Startup.Platform.PaymentShopItem.PayItemType;

namespace Hufu.Pages.Shop;

/// <summary>
/// Returns the picture and the bonus of offers that players buy with real money. The list of offers and the payment dialog use this class.
/// </summary>
internal static class OfferLook
{
    /// <summary>Number of pictures for gold packs. The first picture is for the smallest pack, the last one for the largest.</summary>
    private const int Heaps = 6;

    public static Texture? PictureOf(PaymentShopItem offer) => ResourceManager.getTexture(Const.ResourcePath.PROP + offer.ItemType switch
    {
        PayItemType.WeekCard => "card_week",
        PayItemType.MonthCard => "card_month",
        PayItemType.Gold => $"gold_pack{Math.Min(PlaceOf(offer) + 1, Heaps)}",
        _ => "gold_pack2",
    });

    /// <summary>Returns the bonus gold, or null if the offer has none.</summary>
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
