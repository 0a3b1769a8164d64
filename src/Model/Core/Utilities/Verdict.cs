using Hufu.Engine;

namespace Hufu.Game.Core;

/// <summary>
/// The text colors for good and bad values on all pages. <see cref="Good"/> is green and also marks the player's own side. <see cref="Bad"/> is red
/// and also marks what is missing. On light backgrounds, labels use darker shades of both colors.
/// </summary>
public static class Verdict
{
    /// <summary>Markup that shows the following text in the color for good values. The markup "[-]" ends the colored text.</summary>
    public const string Good = $"[{JudgingColors.Good}]";

    public const string Bad = $"[{JudgingColors.Bad}]";

    public static readonly Color GoodColor = Color.Parse(JudgingColors.Good);

    public static readonly Color BadColor = Color.Parse(JudgingColors.Bad);

    public static string Mark(bool isGood) => isGood ? Good : Bad;

    public static Color ColorOf(bool isGood) => isGood ? GoodColor : BadColor;

    /// <summary>Formats an owned and a needed amount like "3/5". The owned amount is red if it is smaller than the needed one.</summary>
    public static string Stock(long held, long needed) => $"{Payable(held, held >= needed)}/{Util.GetNumber(needed)}";

    /// <summary>Formats an amount. It is red if <paramref name="suffices"/> is false.</summary>
    public static string Payable(long amount, bool suffices) => suffices ? Util.GetNumber(amount) : $"{Bad}{Util.GetNumber(amount)}[-]";
}
