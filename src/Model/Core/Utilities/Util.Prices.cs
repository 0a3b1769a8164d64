using System.Globalization;
using Hufu.Tables;

namespace Hufu.Game.Core;

/// <content>Formatting of prices for each language edition.</content>
public static partial class Util
{
    private const string CurrencyUnit = "LOC_UI_FONT_COMMON_YUAN";
    private const string SingleUnit = "LOC_PAY_ONE_SHELL";
    private const string ThousandsUnit = "LOC_UI_COMMON_RMB_UNIT_MILLION";

    private static bool IsKorean => BuildConfig.Instance.Lang == LocalizationManager.Language.KOREAN;

    private static bool IsVietnamese => BuildConfig.Instance.Lang == LocalizationManager.Language.VIETNAM;

    /// <summary>
    /// Multiplies a price by the exchange rate. The result is the price in the currency in which players pay. If there is no exchange rate, the price
    /// stays the same.
    /// </summary>
    public static int GetRushNumber(int price)
    {
        var rate = ParameterActivityTable.Instance.findByName(ActivityParameter.MONEY_EXCHANGE_RATE)?.Value;
        return float.TryParse(rate, CultureInfo.InvariantCulture, out var factor) ? (int)MathF.Round(factor * price) : price;
    }

    /// <summary>Formats a price with its unit.</summary>
    /// <param name="isSpeciall">True if the price is given in hundredths of the currency's unit. Only used in the Vietnamese edition.</param>
    /// <param name="isSpeciallShow">Whether to group the digits with commas.</param>
    public static string GetPriceNumByLang(int price, bool isSpeciall, bool isSpeciallShow)
    {
        var (number, unit) = Localize(price, isSpeciall);
        return Write(number, isSpeciallShow) + _T(unit);
    }

    /// <summary>Formats a price like <see cref="GetPriceNumByLang"/>, but without its unit.</summary>
    public static string GetPriceOnlyNumber(int price, bool isSpeciall, bool isSpeciallShow) =>
        Write(Localize(price, isSpeciall).Number, isSpeciallShow);

    /// <summary>Formats a sum of payments with its currency, for example the sum that a player must reach for an award.</summary>
    public static string GetAccumulatedPriceNumByLang(int total)
    {
        var (number, unit) = IsVietnamese ? Shorten(total / 1000) : Count(total);
        return Write(number, isGrouped: false) + _T(unit);
    }

    /// <summary>Formats the money that the player has left for purchases, with its unit. Large amounts are shortened.</summary>
    public static string GetPurseText(int sum)
    {
        var (number, unit) = Localize(sum, isInHundredths: false);
        return GetNumber(number) + _T(unit);
    }

    private static (int Number, string Unit) Localize(int price, bool isInHundredths)
    {
        if (IsKorean)
            return Count(price);
        if (!IsVietnamese)
            return Count(GetRushNumber(price));
        return Shorten(isInHundredths ? price / 100 : price);
    }

    /// <summary>Converts a Vietnamese price to thousands if it is 1000 or more.</summary>
    private static (int Number, string Unit) Shorten(int number) => number > 999 ? (number / 1000, ThousandsUnit) : Count(number);

    private static (int Number, string Unit) Count(int number) => (number, number == 1 ? SingleUnit : CurrencyUnit);

    private static string Write(int number, bool isGrouped) =>
        isGrouped ? GetPriceSpeciallyShowKind(number) : number.ToString(CultureInfo.InvariantCulture);
}
