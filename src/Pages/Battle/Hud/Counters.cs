using Hufu.Battle;
using Hufu.Game.Core;
using Hufu.Tables;

namespace Hufu.Pages.Battle;

/// <summary>Which kind of soldiers hits which how hard, for the pictures that explain it and for who gives orders.</summary>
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

    /// <summary>What stands beside an enemy while an own legion is weighed against him.</summary>
    public static string Edge(LegionControllerBase? weighed, LegionControllerBase enemy)
    {
        if (weighed == null)
            return "";
        var bonus = Bonus(weighed.SoldiersOfLegion, enemy.SoldiersOfLegion);
        return bonus == 0 ? "±0%" : Text(bonus);
    }

    /// <summary>Says what stands beside the enemies; while no legion is weighed, what the player can do here.</summary>
    public static string Tip(LegionControllerBase? weighed, string otherwise) =>
        weighed != null ? Util.Fill("LOC_UI_BATTLE_COUNTER_EDGE", NameOf(weighed.SoldiersOfLegion)) : Util._T(otherwise);
}
