using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Tables;

namespace Hufu.Game.State;

/// <summary>
/// The cost of refreshing a shop's offers early: a delivery note if the player has one, otherwise a price that rises with every refresh of the day.
/// </summary>
public readonly struct RenewalTerms(ShopShopData? rules)
{
    public static int Notes => Player.GetPropListOfType(ItemType.ITEM_SHOP_REFRESH).Sum(static notes => Math.Max(0, notes.Number));

    /// <summary>The events after which the values below may have changed.</summary>
    public static AnyNotice[] Notices =>
    [
        Player.OnShopChanged, Player.OnItemsChanged, Player.OnNormalMoneyChanged, Player.OnSpecialMoneyChanged, Player.OnBindSpecialMoneyChanged,
        Player.PlayerAttributeData.OnAttributeChanged,
    ];

    /// <summary>
    /// The price of the next refresh. The last price in the list applies to all further ones. Null if no paid refresh is left today.
    /// </summary>
    public int? NextPrice
    {
        get
        {
            if (rules is not { RefreshPrice.Length: > 0 })
                return null;
            var used = Player.PlayerAttributeData.GetUserAttrValue(rules.UsePriceRefreshTimes);
            return used < rules.UsePriceRefreshMaxTimes ? rules.RefreshPrice[Math.Min(used, rules.RefreshPrice.Length - 1)] : null;
        }
    }

    /// <summary>How much the player has of the currency in which a refresh is paid.</summary>
    public long Money => rules?.RefreshCurrency switch
    {
        CurrencyType.COIN => Player.NormalMoney,
        CurrencyType.GOLD => Player.SpecialMoney,
        CurrencyType.BIND_GOLD => (long)Player.SpecialMoney + Player.BindSpecialMoney,
        _ => 0,
    };

    /// <summary>Message that explains why the offers can't be refreshed now. Null if they can.</summary>
    public string? Hindrance
    {
        get
        {
            if (Notes > 0)
                return null;
            if (NextPrice is not { } price)
                return Util._T("LOC_SHOP_PROP_REFRESH_NO_NUM");
            if (Money < price)
                return Util._T("LOC_ERROR_CODE_NOT_ENOUGH_SPECIAL_MONEY");
            return null;
        }
    }

    /// <summary>Requests the number of today's paid refreshes, if it isn't known yet.</summary>
    public void AskForCounter()
    {
        if (rules != null && !Player.PlayerAttributeData.HasUserAttr(rules.UsePriceRefreshTimes))
            NetHelper.reqGetUserAttr((uint)rules.UsePriceRefreshTimes);
    }
}
