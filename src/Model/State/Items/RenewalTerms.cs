using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Tables;

namespace Hufu.Game.State;

/// <summary>What new goods out of turn cost in a shop: a delivery note, or else a price that rises with each time of the day.</summary>
public readonly struct RenewalTerms(ShopShopData? rules)
{
    public static int Notes => Player.GetPropListOfType(ItemType.ITEM_SHOP_REFRESH).Sum(static notes => Math.Max(0, notes.Number));

    /// <summary>All that can change the terms.</summary>
    public static AnyNotice[] Notices =>
    [
        Player.OnShopChanged, Player.OnItemsChanged, Player.OnNormalMoneyChanged, Player.OnSpecialMoneyChanged, Player.OnBindSpecialMoneyChanged,
        Player.PlayerAttributeData.OnAttributeChanged,
    ];

    /// <summary>Null when no paid renewal is left; the last price repeats.</summary>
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

    /// <summary>What the player holds to pay the price with.</summary>
    public long Money => rules?.RefreshCurrency switch
    {
        CurrencyType.COIN => Player.NormalMoney,
        CurrencyType.GOLD => Player.SpecialMoney,
        CurrencyType.BIND_GOLD => (long)Player.SpecialMoney + Player.BindSpecialMoney,
        _ => 0,
    };

    /// <summary>Why the goods can't be renewed now; null when they can.</summary>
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

    /// <summary>Has the server tell the paid renewals of the day, unless they are known.</summary>
    public void AskForCounter()
    {
        if (rules != null && !Player.PlayerAttributeData.HasUserAttr(rules.UsePriceRefreshTimes))
            NetHelper.reqGetUserAttr((uint)rules.UsePriceRefreshTimes);
    }
}
