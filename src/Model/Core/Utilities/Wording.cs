using System.Globalization;

namespace Hufu.Game.Core;

/// <summary>How levels, gains, prices and days are written: each in one way, on every page and in both languages.</summary>
public static class Wording
{
    private const string ChineseDigits = "一二三四五六七八九";

    private static readonly Dictionary<(string Format, int Number), string> made = [];

    private static bool IsChinese => BuildConfig.Instance.Lang == LocalizationManager.Language.CHS;

    /// <summary>Like "Lv 8".</summary>
    public static string Level(int level) => Small(Util._T("LOC_UI_COMMON_LEVEL"), level);

    /// <summary>Like "Lv 8/10".</summary>
    public static string Level(int level, int most) => Util.Fill("LOC_UI_COMMON_LEVEL", $"{level}/{most}");

    /// <summary>Like "Chapter 12". Chinese counts chapters in words.</summary>
    public static string Chapter(int number) => Util.Fill("LOC_GOAL_CHAPTER", IsChinese ? InChinese(number) : number);

    /// <summary>Like "Visit (Xiapi)", with the brackets of the language.</summary>
    public static string Beside(string text, string more) => text + Util.Fill("LOC_UI_RESOURCELISTRESOURCE_REACH", more);

    /// <summary>Like "Luck: 12%", with the colon of the language.</summary>
    public static string Value(string name, object value) => Util.Fill("LOC_UI_PVP_VALUE", name, value);

    /// <summary>Like "Attack +12%", "Soldiers +150" or, of both kinds together, "Attack +191 +2.3%".</summary>
    /// <param name="share">What is added as a part of the whole.</param>
    public static string Gain(string name, float share, float amount) => $"{name} {Gain(share, amount)}";

    public static string Gain(float share, float amount)
    {
        if (share == 0)
            return Signed(amount);
        var part = $"{Signed(share * 100)}%";
        return amount == 0 ? part : $"{Signed(amount)} {part}";
    }

    /// <summary>Like "25% off". Chinese tells what is left of the price, in tenths.</summary>
    /// <param name="percent">What is left of the price.</param>
    public static string Reduction(int percent) =>
        Util.Fill("LOC_UI_GOODSLISTGOODS_DISCOUNT", IsChinese ? Util.GetDiscountFormatNumber(percent / 10f) : 100 - percent);

    /// <summary>A currency or a resource as sentences name it: "gold", where headings say "Gold".</summary>
    public static string Within(string name) => name.Trim().ToLowerInvariant();

    /// <summary>Like "2026-12-21 18:30".</summary>
    public static string Moment(DateTime time) => $"{Date(time)} {time.ToString("HH:mm", CultureInfo.InvariantCulture)}";

    /// <summary>Like "2026-12-21".</summary>
    public static string Date(DateTime day) => day.ToString(Util._T("LOC_UI_RECHARGEPANELUI_YEAR_AND_MONTH_AND_DAY"), CultureInfo.InvariantCulture);

    /// <summary>The local day of a moment in Unix seconds.</summary>
    public static string Date(long unixSeconds) => Date(Util.ConvertDateTime(unixSeconds));

    /// <summary>Like "2026-12-21 – 2026-12-27".</summary>
    public static string Days(DateTime first, DateTime last) => $"{Date(first)} – {Date(last)}";

    /// <summary>Only for small numbers that come again and again: each text is made once, so that lists scroll without leaving garbage.</summary>
    public static string Small(string format, int number)
    {
        if (!made.TryGetValue((format, number), out var text))
            made[(format, number)] = text = string.Format(CultureInfo.InvariantCulture, format, number);
        return text;
    }

    private static string Signed(float value) => value.ToString("+0.##;-0.##", CultureInfo.InvariantCulture);

    /// <summary>A number from 1 to 99 in Chinese words.</summary>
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
