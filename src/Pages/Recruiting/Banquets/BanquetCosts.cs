using Hufu.Game.Core;
using Hufu.Tables;

namespace Hufu.Pages.Recruiting;

/// <summary>Describes the cost of a banquet before it begins: a letter to invite the guests, and wine for each toast.</summary>
internal static class BanquetCosts
{
    public static ItemPropData? Wine => ItemPropTable.Instance.findByType(ItemType.ITEM_BANQUET_WINE).FirstOrDefault();

    public static string Of(ItemPropData? letter) => Util.Fill("LOC_BANQUET_COSTS", WithPrice(letter), WithPrice(Wine));

    /// <summary>Returns the item's name, followed by its price if a shop sells it.</summary>
    private static string WithPrice(ItemPropData? item)
    {
        if (item == null)
            return "";
        var name = Util._T(item.Name);
        var goods = Player.GetShopDataByItemId(item.ID)?.GoodsList.Find(goods => goods.ItemId == item.ID);
        return goods == null
            ? name
            : Util.Fill("LOC_BANQUET_PRICE", name, goods.DiscountPrice, Wording.Within(Util.sGetCurrencyName(goods.CurrencyType, goods.CurrencyID)));
    }
}
