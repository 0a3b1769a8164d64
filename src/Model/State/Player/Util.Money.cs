using Hufu.Game.State;
using Hufu.Tables;

namespace Hufu.Game.Core;

/// <content>Checks whether the player can pay a price. If not, finds ways to get more of the currency.</content>
public static partial class Util
{
    /// <summary>
    /// Returns whether the player can pay an amount. Only supports the currencies of ordinary shops; always false for others, such as wood and iron.
    /// </summary>
    public static bool sHasEnoughMoney(CurrencyType type, int amount) =>
        type is CurrencyType.COIN or CurrencyType.GOLD or CurrencyType.REPUTATION or CurrencyType.CONTRIBUTION or CurrencyType.PROVISIONS
            or CurrencyType.EXPLOIT && Holding(type) >= amount;

    /// <summary>
    /// Returns whether the player can pay a price. Always false for BIND_GOLD, GUILD_MONEY, GENERAL_SOUL and ITEM, which aren't supported here.
    /// </summary>
    /// <param name="id">If <paramref name="type"/> is USER_ATTR, the key of the player's attribute that is used as money, for example arena medals.
    /// Otherwise ignored.</param>
    public static bool HasEnoughMoney(CurrencyType type, int price, int id) => Holding(type, id) >= price;

    /// <summary>Returns whether the player has enough of a currency or an item.</summary>
    /// <param name="type">Number of the <see cref="CurrencyType"/>.</param>
    /// <param name="id">Id of the item. Only used if the type is ITEM.</param>
    public static bool GetNumIsEnough(int type, int id, int amount) => (CurrencyType)type switch
    {
        CurrencyType.BIND_GOLD => Holding(CurrencyType.GOLD) >= amount,
        CurrencyType.USER_ATTR => Holding(CurrencyType.USER_ATTR, type) >= amount,
        CurrencyType.ITEM => Player.GetPropByid(id)?.Number >= amount,
        var other => Holding(other) >= amount,
    };

    /// <summary>Returns how many pieces the player can afford at this price.</summary>
    /// <param name="id">If <paramref name="type"/> is USER_ATTR, the key of the player's attribute that is used as money. Otherwise ignored.</param>
    public static int GetMaxNumberCanBuy(CurrencyType type, int price, int id) =>
        price == 0 ? 0 : (int)Math.Clamp((Holding(type, id) ?? 0) / price, int.MinValue, int.MaxValue);

    public static string GetErrCodeByCurrencyType(CurrencyType type) => _T(type switch
    {
        CurrencyType.COIN => "LOC_ERROR_CODE_NOT_ENOUGH_NORMAL_MONEY",
        CurrencyType.GOLD => "LOC_ERROR_CODE_NOT_ENOUGH_SPECIAL_MONEY",
        CurrencyType.REPUTATION => "LOC_ERROR_CODE_NOT_ENOUGH_REPUTATION",
        CurrencyType.CONTRIBUTION => "LOC_ERROR_CODE_NOT_ENOUGH_CONTRIBUTION",
        CurrencyType.PROVISIONS => "LOC_ERROR_CODE_NOT_ENOUGH_PROVISIONS",
        CurrencyType.WOOD => "LOC_ERROR_CODE_NOT_ENOUGH_WOOD",
        CurrencyType.STONE => "LOC_ERROR_CODE_NOT_ENOUGH_STONE",
        CurrencyType.IRON => "LOC_ERROR_CODE_NOT_ENOUGH_IRON",
        CurrencyType.EXPLOIT => "LOC_ERROR_CODE_NOT_ENOUGH_EXPLOIT",
        _ => "LOC_UI_COMMON_NOT_ENOUGH_MONEY",
    });

    public static GetWayData GetGetWayDataByCurrencyType(CurrencyType currency, int id) => currency switch
    {
        CurrencyType.COIN => Way(AwardItemType.COIN, 4, SourceItemType.NORMAL_MONEY),
        CurrencyType.GOLD => Way(AwardItemType.GOLD, 12, SourceItemType.SPECIALLY_MONEY),
        CurrencyType.REPUTATION => Way(AwardItemType.REPUTATION, 7, SourceItemType.POPULARITY),
        CurrencyType.CONTRIBUTION => Way(AwardItemType.CONTRIBUTION, 100005, SourceItemType.USER_ATTR),
        CurrencyType.PROVISIONS => Way(AwardItemType.PROVISIONS, 0, SourceItemType.RESOURCE),
        CurrencyType.WOOD => Way(AwardItemType.WOOD, 1, SourceItemType.RESOURCE),
        CurrencyType.STONE => Way(AwardItemType.STONE, 2, SourceItemType.RESOURCE),
        CurrencyType.IRON => Way(AwardItemType.IRON, 3, SourceItemType.RESOURCE),
        CurrencyType.EXPLOIT => Way(AwardItemType.EXPLOIT, 6, SourceItemType.WARWORK),
        CurrencyType.USER_ATTR => Way(AwardItemType.USER_ATTR, id, SourceItemType.USER_ATTR),
        CurrencyType.ITEM => Way(AwardItemType.ITEM, id, SourceItemType.ITEM),
        _ => new GetWayData(),
    };

    /// <summary>Returns the name of an icon for a way to get something, such as a shop or an activity.</summary>
    public static string GetWayIconByType(GoalType type) => type switch
    {
        GoalType.ADVANTURE => "GetWay_Advanture",
        >= GoalType.RESOURCE_PROVISIONS and <= GoalType.RESOURCE_IRON => "GetWay_Resource",
        GoalType.MARKET_QUEST_SHOP or GoalType.MALL or GoalType.CONTRIBUTION_STORE => "GetWay_Shop",
        GoalType.ACTIVITY or GoalType.HERO_LIST_DECOMPOSE => "GetWay_Activity",
        _ => "GetWay_NoWay",
    };

    private static GetWayData Way(AwardItemType itemType, int id, SourceItemType type) =>
        new() { ItemType = itemType, ID = id, CityID = -1, Type = type };

    /// <summary>Returns how much the player has of a currency, or null if the currency is unknown. GOLD includes both bought and free gold.</summary>
    private static long? Holding(CurrencyType type, int attribute = 0) => type switch
    {
        CurrencyType.COIN => Player.NormalMoney,
        CurrencyType.GOLD => (long)Player.SpecialMoney + Player.BindSpecialMoney,
        CurrencyType.REPUTATION => Player.Reputation,
        CurrencyType.CONTRIBUTION => Player.Contribution,
        CurrencyType.PROVISIONS => Player.Provisions,
        CurrencyType.WOOD => Player.Wood,
        CurrencyType.STONE => Player.Stone,
        CurrencyType.IRON => Player.Iron,
        CurrencyType.EXPLOIT => Player.Exploit,
        CurrencyType.USER_ATTR => Player.PlayerAttributeData.GetUserAttrValue(attribute),
        _ => null,
    };
}
