using Hufu.Engine;

namespace Hufu.Game.Core;

/// <summary>The two colors that judge, the same on every page: what is well or the player's own, and what he lacks. Labels on silk darken them.</summary>
public static class Verdict
{
    /// <summary>Begins a stretch of text in that color; "[-]" ends it.</summary>
    public const string Good = $"[{JudgingColors.Good}]";

    public const string Bad = $"[{JudgingColors.Bad}]";

    public static readonly Color GoodColor = Color.Parse(JudgingColors.Good);

    public static readonly Color BadColor = Color.Parse(JudgingColors.Bad);

    public static string Mark(bool isGood) => isGood ? Good : Bad;

    public static Color ColorOf(bool isGood) => isGood ? GoodColor : BadColor;

    /// <summary>Like "3/5". As long as there is too little, what is held is written in red.</summary>
    public static string Stock(long held, long needed) => $"{Payable(held, held >= needed)}/{Util.GetNumber(needed)}";

    /// <summary>An amount, in red while it is more than the player can pay or less than he needs.</summary>
    public static string Payable(long amount, bool suffices) => suffices ? Util.GetNumber(amount) : $"{Bad}{Util.GetNumber(amount)}[-]";
}
