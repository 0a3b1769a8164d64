using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Tables;

namespace Hufu.Game.State;

/// <summary>The price of a shop refresh, which replaces the shop's offers with new ones.</summary>
public readonly struct RenewalTerms(ShopShopData? rules)
{
    /// <summary>How many delivery notes the player has. A delivery note is an item that pays for one shop refresh.</summary>
    public static int Notes => Player.GetPropListOfType(ItemType.ITEM_SHOP_REFRESH).Sum(static notes => Math.Max(0, notes.Number));

    /// <summary>
    /// Notices that are raised when the price of a shop refresh or the player's money may have changed. Pages that show the price listen to these
    /// notices.
    /// </summary>
    public static AnyNotice[] Notices =>
    [
        Player.OnShopChanged, Player.OnItemsChanged, Player.OnNormalMoneyChanged, Player.OnSpecialMoneyChanged, Player.OnBindSpecialMoneyChanged,
        Player.PlayerAttributeData.OnAttributeChanged,
    ];

    /// <summary>
    /// The price in money for the next refresh of the shop. Null if no more refreshes can be bought today. Players with a delivery note (an item) pay
    /// with the note instead.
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

    /// <summary>The player's balance in the currency that the shop takes for a refresh.</summary>
    public long Money => rules?.RefreshCurrency switch
    {
        CurrencyType.COIN => Player.NormalMoney,
        CurrencyType.GOLD => Player.SpecialMoney,
        CurrencyType.BIND_GOLD => (long)Player.SpecialMoney + Player.BindSpecialMoney,
        _ => 0,
    };

    /// <summary>Message that tells the player why they can't refresh the offers now. Null if they can.</summary>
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

    /// <summary>
    /// Asks the server how often the player has already paid today to replace the shop's offers. Does nothing if the client knows this number.
    /// </summary>
    public void AskForCounter()
    {
        if (rules != null && !Player.PlayerAttributeData.HasUserAttr(rules.UsePriceRefreshTimes))
            NetHelper.reqGetUserAttr((uint)rules.UsePriceRefreshTimes);
    }
}
