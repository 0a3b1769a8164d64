using System.Globalization;
using Hufu.Tables;

namespace Hufu.Game.Core;

/// <content>Prices as the players of each edition read them.</content>
public static partial class Util
{
    private const string CurrencyUnit = "LOC_UI_FONT_COMMON_YUAN";
    private const string SingleUnit = "LOC_PAY_ONE_SHELL";
    private const string ThousandsUnit = "LOC_UI_COMMON_RMB_UNIT_MILLION";

    private static bool IsKorean => BuildConfig.Instance.Lang == LocalizationManager.Language.KOREAN;

    private static bool IsVietnamese => BuildConfig.Instance.Lang == LocalizationManager.Language.VIETNAM;

    /// <summary>A stored price in the currency of the players.</summary>
    public static int GetRushNumber(int price)
    {
        var rate = ParameterActivityTable.Instance.findByName(ActivityParameter.MONEY_EXCHANGE_RATE)?.Value;
        return float.TryParse(rate, CultureInfo.InvariantCulture, out var factor) ? (int)MathF.Round(factor * price) : price;
    }

    /// <summary>A price with its unit.</summary>
    /// <param name="isSpeciall">Vietnamese prices may be stored in hundredths.</param>
    /// <param name="isSpeciallShow">Groups the digits.</param>
    public static string GetPriceNumByLang(int price, bool isSpeciall, bool isSpeciallShow)
    {
        var (number, unit) = Localize(price, isSpeciall);
        return Write(number, isSpeciallShow) + _T(unit);
    }

    /// <summary>As <see cref="GetPriceNumByLang"/>, without the unit.</summary>
    public static string GetPriceOnlyNumber(int price, bool isSpeciall, bool isSpeciallShow) =>
        Write(Localize(price, isSpeciall).Number, isSpeciallShow);

    /// <summary>A sum that has been paid, with its unit.</summary>
    public static string GetAccumulatedPriceNumByLang(int total)
    {
        var (number, unit) = IsVietnamese ? Shorten(total / 1000) : Count(total);
        return Write(number, isGrouped: false) + _T(unit);
    }

    /// <summary>What the player has of the currency, which may be much.</summary>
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

    /// <summary>From a thousand on, Vietnamese prices have a larger unit.</summary>
    private static (int Number, string Unit) Shorten(int number) => number > 999 ? (number / 1000, ThousandsUnit) : Count(number);

    private static (int Number, string Unit) Count(int number) => (number, number == 1 ? SingleUnit : CurrencyUnit);

    private static string Write(int number, bool isGrouped) =>
        isGrouped ? GetPriceSpeciallyShowKind(number) : number.ToString(CultureInfo.InvariantCulture);
}
