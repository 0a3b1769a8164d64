using Hufu.Game.Core;
using Hufu.Tables;

namespace Hufu.Pages.Battle;

/// <summary>Which kind of soldiers hits which how hard, for the pictures that explain it.</summary>
internal static class Counters
{
    public static IEnumerable<SoldierType> Kinds => Enumerable.Range(0, (int)SoldierType.NUM).Cast<SoldierType>();

    public static string NameOf(SoldierType kind) => Util._T($"LOC_UI_BATTLE_KIND_{Const.GetSoldierTypeName(kind).ToUpperInvariant()}");

    /// <summary>By how many percent the damage is higher than usual.</summary>
    public static int Bonus(SoldierType attacker, SoldierType target) =>
        (int)MathF.Round((GamePlay.Instance!.Fight.DamageFactors.GetDamageFactor(attacker, target) - 1) * 100);

    /// <summary>The bonus in the color of good or bad news.</summary>
    public static string Text(int bonus) => bonus switch
    {
        > 0 => $"{Verdict.Good}+{bonus}%[-]",
        < 0 => $"{Verdict.Bad}{bonus}%[-]",
        _ => "·",
    };
}
