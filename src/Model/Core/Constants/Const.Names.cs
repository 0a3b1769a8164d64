/*
 * Turns enum values, table ids and result codes into names of pictures and pages or into localized
 * text. Some methods build on others: legion names extend soldier type names, class marks go
 * through force marks, and currency sprites extend currency names. Unknown input doesn't throw in
 * the switches here but gives a fallback, which may be a usable name, an empty string or a
 * placeholder.
 */
using Hufu.Protocol;
using Hufu.Tables;
using NetMsg;

namespace Hufu.Game.Core;

/// <content>The pictures and texts for soldier types, countries, buildings, currencies and result codes.</content>
public static partial class Const
{
    /// <summary>
    /// Any value without its own case counts as an archer, so a newly added soldier type gets the
    /// archer's name until it has a case here.
    /// </summary>
    public static string GetSoldierTypeName(SoldierType type) => type switch
    {
        SoldierType.SOLDIER_CAVALRY => "Cavalry",
        SoldierType.SOLDIER_CROSSBOWMAN => "Crossbowman",
        SoldierType.SOLDIER_ELEPHANT => "Elephant",
        SoldierType.SOLDIER_INFANTRY => "Infantry",
        SoldierType.SOLDIER_SWORD_SHIELD => "SwordShield",
        _ => "Archer",
    };

    /// <summary>
    /// SOLDIER_ELEPHANT gives "LegionNameElephant", so changing a soldier type name changes this
    /// result too.
    /// </summary>
    public static string GetLegionName(SoldierType type) => $"LegionName{GetSoldierTypeName(type)}";

    /// <summary>
    /// The fallback covers both a missing row and a row whose CardIcon is null or empty.
    /// </summary>
    public static string GetHeroForceMarkByForce(int forceId) =>
        ForceForceTable.Instance.findById(forceId) is { CardIcon.Length: > 0 } force ? force.CardIcon : "HeroInfo_Qun";

    /// <summary>
    /// An unknown class is looked up as force 0, which ends at the fallback mark unless the table
    /// has an icon for that id.
    /// </summary>
    public static string GetHeroForceMarkByClass(int classId) =>
        GetHeroForceMarkByForce(HeroHeroClassTable.Instance.findById(classId)?.CardForce ?? 0);

    /// <summary>
    /// Other counts, including 0 and 3, give the text "nil", not a null reference, so a null check
    /// doesn't catch them.
    /// </summary>
    public static string GetHeroEvolveLevelMark(int childCount) => childCount switch
    {
        1 => "HeroInfo_SpecialTitle2",
        2 => "HeroInfo_SpecialTitle",
        _ => "nil",
    };

    /// <summary>
    /// Awaken level 1 with star level 3 gives the localized awakening text followed by "+3"; levels
    /// 0 and 0 give an empty string.
    /// </summary>
    public static string GetHeroEvolveLevelName(int starLevel, int awakenLevel)
    {
        var awakening = awakenLevel is 1 or 2 ? LocalizationManager.text($"LOC_UI_COMMON_AWAKEN_LEVEL_{awakenLevel}") : "";
        return starLevel < 1 ? awakening : $"{awakening}+{starLevel}";
    }

    /// <summary>Returns the name of the page that a city's building opens.</summary>
    public static string GetBuildingMenuName(int buildingType) => buildingType switch
    {
        0 => Menu.PAGE_CITY_CITY_HALL,
        1 => Menu.PAGE_CITY_MARKET,
        2 => Menu.PAGE_CITY_FARMLAND,
        3 => Menu.PAGE_CITY_BARRACK,
        4 => Menu.PAGE_CITY_MANSION,
        5 => Menu.PAGE_CITY_STREET,
        _ => "",
    };

    public static string GetShopNameOfCurrency(CurrencyType currency) => currency switch
    {
        CurrencyType.COIN => "Coin",
        CurrencyType.GOLD => "Gold",
        CurrencyType.REPUTATION => "Reputation",
        CurrencyType.CONTRIBUTION => "Contribution",
        CurrencyType.EXPLOIT => "Exploit",
        _ => "UnknowCurrency",
    };

    /// <summary>
    /// USER_ATTR must be handled first, because GetShopNameOfCurrency has no case for it and would
    /// give "Shop_UnknowCurrency". With attribute id 7 the result is "Shop_7".
    /// </summary>
    public static string GetShopCurrencySpriteName(CurrencyType currency, int userAttributeId) =>
        currency == CurrencyType.USER_ATTR ? $"Shop_{userAttributeId}" : $"Shop_{GetShopNameOfCurrency(currency)}";

    public static string GetCampBuildName(CampType type) => type switch
    {
        CampType.BaseCamp => LocalizationManager.text("LOC_UI_CAMP_NAME_BASE"),
        CampType.MarketCamp => LocalizationManager.text("LOC_UI_CAMP_NAME_MARKET"),
        CampType.FarmlandCamp => LocalizationManager.text("LOC_UI_CAMP_NAME_FARMLAND"),
        CampType.BarrackCamp => LocalizationManager.text("LOC_UI_CAMP_NAME_BARRACK"),
        CampType.ArmoryCamp => LocalizationManager.text("LOC_UI_CAMP_NAME_ARMORY"),
        _ => "",
    };

    /// <summary>Returns the text that explains a result code to the player. If there is none, returns the name of the code.</summary>
    public static string GetErrorCodeLoc(int errorCode)
    {
        if (ErrorCodeLocTable.Instance.find(row => row.ID == errorCode) is { } known)
            return LocalizationManager.text(known.Localization);
        // Replace changes only the "{0}" mark, so other braces in a translation do no harm, as
        // they could with string.Format.
        return LocalizationManager.text("LOC_CONST_EOOR_CODE").Replace("{0}", ((ErrorCode)errorCode).DisplayName());
    }
}
