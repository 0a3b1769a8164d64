using System.Globalization;

namespace Hufu.Game.Core;

/// <summary>Formats levels, bonuses, prices and dates the same way on every page, in both languages.</summary>
public static class Wording
{
    private const string ChineseDigits = "一二三四五六七八九";

    private static readonly Dictionary<(string Format, int Number), string> made = [];

    private static bool IsChinese => BuildConfig.Instance.Lang == LocalizationManager.Language.CHS;

    /// <summary>Formats a level like "Lv 8".</summary>
    public static string Level(int level) => Small(Util._T("LOC_UI_COMMON_LEVEL"), level);

    /// <summary>Formats a level and its maximum like "Lv 8/10".</summary>
    public static string Level(int level, int most) => Util.Fill("LOC_UI_COMMON_LEVEL", $"{level}/{most}");

    /// <summary>Formats a chapter number like "Chapter 12". In Chinese the number is written in words.</summary>
    public static string Chapter(int number) => Util.Fill("LOC_GOAL_CHAPTER", IsChinese ? InChinese(number) : number);

    /// <summary>Appends a remark in brackets, like "Visit (Xiapi)". The language determines the style of the brackets.</summary>
    public static string Beside(string text, string more) => text + Util.Fill("LOC_UI_RESOURCELISTRESOURCE_REACH", more);

    /// <summary>Formats a name and a value like "Luck: 12%", with the colon of the player's language.</summary>
    public static string Value(string name, object value) => Util.Fill("LOC_UI_PVP_VALUE", name, value);

    /// <summary>Formats a bonus like "Attack +12%", "Soldiers +150" or, if it has both parts, "Attack +191 +2.3%".</summary>
    /// <param name="share">The relative part; 1 means 100%.</param>
    /// <param name="amount">The absolute part.</param>
    public static string Gain(string name, float share, float amount) => $"{name} {Gain(share, amount)}";

    public static string Gain(float share, float amount)
    {
        if (share == 0)
            return Signed(amount);
        var part = $"{Signed(share * 100)}%";
        return amount == 0 ? part : $"{Signed(amount)} {part}";
    }

    /// <summary>
    /// Formats a discount, for example "25% off". The Chinese text shows the reduced price instead, in tenths of the full price. For "25% off", this
    /// is 7.5.
    /// </summary>
    /// <param name="percent">The reduced price in percent of the full price. For "25% off", this is 75.</param>
    public static string Reduction(int percent) =>
        Util.Fill("LOC_UI_GOODSLISTGOODS_DISCOUNT", IsChinese ? Util.GetDiscountFormatNumber(percent / 10f) : 100 - percent);

    /// <summary>Returns the name of a currency or resource as it is written within a sentence: "gold", not "Gold".</summary>
    public static string Within(string name) => name.Trim().ToLowerInvariant();

    /// <summary>Formats a date and time like "2026-12-21 18:30".</summary>
    public static string Moment(DateTime time) => $"{Date(time)} {time.ToString("HH:mm", CultureInfo.InvariantCulture)}";

    /// <summary>Formats a date like "2026-12-21".</summary>
    public static string Date(DateTime day) => day.ToString(Util._T("LOC_UI_RECHARGEPANELUI_YEAR_AND_MONTH_AND_DAY"), CultureInfo.InvariantCulture);

    /// <summary>Formats the local date of a Unix time in seconds.</summary>
    public static string Date(long unixSeconds) => Date(Util.ConvertDateTime(unixSeconds));

    /// <summary>Formats a period like "2026-12-21 – 2026-12-27".</summary>
    public static string Days(DateTime first, DateTime last) => $"{Date(first)} – {Date(last)}";

    /// <summary>Formats a small number. Each text is created once and cached forever, so that scrolling lists don't allocate memory.</summary>
    public static string Small(string format, int number)
    {
        if (!made.TryGetValue((format, number), out var text))
            made[(format, number)] = text = string.Format(CultureInfo.InvariantCulture, format, number);
        return text;
    }

    private static string Signed(float value) => value.ToString("+0.##;-0.##", CultureInfo.InvariantCulture);

    /// <summary>Writes a number from 1 to 99 in Chinese words.</summary>
    private static string InChinese(int number)
    {
        var tens = (number / 10) switch
        {
            0 => "",
            1 => "十",
            var count => $"{ChineseDigits[count - 1]}十",
        };
        return number % 10 == 0 ? tens : tens + ChineseDigits[number % 10 - 1];
    }
}
