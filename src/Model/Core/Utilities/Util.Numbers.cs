using System.Globalization;
using Hufu.Engine;

namespace Hufu.Game.Core;

/// <content>How numbers are written for players, and the small lists of numbers that design cells carry.</content>
public static partial class Util
{
    /// <summary>The one way to write a large count: in units of ten thousand and of a hundred million.</summary>
    public static string GetNumber(long number) => number switch
    {
        < 100_000 => number.ToString(CultureInfo.InvariantCulture),
        < 100_000_000 => Fill("LOC_UI_COMMON_WAN", number / 10_000),
        _ => Fill("LOC_UI_COMMON_YI", number / 100_000_000),
    };

    /// <summary>At most three decimals, and no 0 before the point.</summary>
    public static string GetDiscountFormatNumber(float number) => number.ToString("##.###", CultureInfo.InvariantCulture);

    public static string GetPercentageByValue(float share) =>
        (Math.Round((double)share, 4) * 100).ToString("G7", CultureInfo.InvariantCulture) + "%";

    /// <summary>True in so many of a hundred cases.</summary>
    public static bool IsRandomTrue(int percent) => Chance.Any.Next(100) < percent;

    /// <summary>The number with a comma between groups of three digits.</summary>
    public static string GetPriceSpeciallyShowKind(int number) => number.ToString("#,0", CultureInfo.InvariantCulture);

    /// <summary>The bits from the lowest to the highest that is set.</summary>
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

    /// <summary>A place that begins a row of five which is not the last.</summary>
    public static bool GetBoolMultiple5(int index, int count) => index % 5 == 0 && index < count / 5 * 5;

    /// <summary>A place that doesn't end a row of five.</summary>
    public static bool GetBoolMultiple(int index) => index >= 0 && (index + 1) % 5 != 0;

    public static long HashToLong(int high, int low) => ((long)high << 32) + low;

    /// <summary>The high half, then the low one.</summary>
    public static uint[] SplitUlongToUint(ulong id) => [(uint)(id >> 32), (uint)id];

    /// <summary>Numbers parted by colons.</summary>
    public static List<float> GetEffectData(string text) =>
        [.. text.Split(':').Select(static part => float.Parse(part, CultureInfo.InvariantCulture))];

    /// <summary>Whole numbers parted by semicolons.</summary>
    public static List<int> GetListData(string text) => Integers(text, ';');

    /// <summary>Whole numbers parted by commas.</summary>
    public static List<int> GetListIDData(string text) => Integers(text, ',');

    private static List<int> Integers(string text, char sign) =>
        [.. text.Split(sign).Select(static part => int.Parse(part, CultureInfo.InvariantCulture))];
}
