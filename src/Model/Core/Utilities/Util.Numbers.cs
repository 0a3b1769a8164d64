using System.Globalization;
using Hufu.Engine;

namespace Hufu.Game.Core;

/// <content>Formatting of numbers, and parsing of number lists in design tables.</content>
public static partial class Util
{
    /// <summary>Formats an amount for players. Large amounts are shortened to units of ten thousand or a hundred million.</summary>
    public static string GetNumber(long number) => number switch
    {
        < 100_000 => number.ToString(CultureInfo.InvariantCulture),
        < 100_000_000 => Fill("LOC_UI_COMMON_WAN", number / 10_000),
        _ => Fill("LOC_UI_COMMON_YI", number / 100_000_000),
    };

    /// <summary>Formats a number with up to three decimals and without a zero before the decimal point.</summary>
    public static string GetDiscountFormatNumber(float number) => number.ToString("##.###", CultureInfo.InvariantCulture);

    public static string GetPercentageByValue(float share) =>
        (Math.Round((double)share, 4) * 100).ToString("G7", CultureInfo.InvariantCulture) + "%";

    /// <summary>Returns true with the given probability in percent.</summary>
    public static bool IsRandomTrue(int percent) => Chance.Any.Next(100) < percent;

    /// <summary>Formats a number with a comma between groups of three digits.</summary>
    public static string GetPriceSpeciallyShowKind(int number) => number.ToString("#,0", CultureInfo.InvariantCulture);

    /// <summary>Returns the binary digits of a number, the lowest one first. Leading zeros are left out.</summary>
    public static List<int> GetListBitByBit(int data)
    {
        var bits = new List<int>();
        var rest = (uint)data;
        do
        {
            bits.Add((int)(rest & 1));
            rest >>= 1;
        }
        while (rest != 0);
        return bits;
    }

    public static List<int> GetListIntByInt(uint data) =>
        [.. data.ToString(CultureInfo.InvariantCulture).Select(static digit => digit - '0')];

    /// <summary>For elements that are shown in rows of five: returns true if the element is the first one of a full row, otherwise false.</summary>
    /// <param name="index">Index of the element.</param>
    /// <param name="count">Number of all elements.</param>
    public static bool GetBoolMultiple5(int index, int count) => index % 5 == 0 && index < count / 5 * 5;

    /// <summary>For elements that are shown in rows of five: returns false if the element is the last one of its row, otherwise true.</summary>
    public static bool GetBoolMultiple(int index) => index >= 0 && (index + 1) % 5 != 0;

    public static long HashToLong(int high, int low) => ((long)high << 32) + low;

    /// <summary>Splits an id into its upper and lower 32 bits.</summary>
    public static uint[] SplitUlongToUint(ulong id) => [(uint)(id >> 32), (uint)id];

    /// <summary>Parses numbers separated by colons.</summary>
    public static List<float> GetEffectData(string text) =>
        [.. text.Split(':').Select(static part => float.Parse(part, CultureInfo.InvariantCulture))];

    /// <summary>Parses integers separated by semicolons.</summary>
    public static List<int> GetListData(string text) => Integers(text, ';');

    /// <summary>Parses integers separated by commas.</summary>
    public static List<int> GetListIDData(string text) => Integers(text, ',');

    private static List<int> Integers(string text, char sign) =>
        [.. text.Split(sign).Select(static part => int.Parse(part, CultureInfo.InvariantCulture))];
}
