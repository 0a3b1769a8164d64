using Hufu.Battle;
using Hufu.Game.Core;
using Hufu.Tables;

namespace Hufu.Pages.Battle;

/// <summary>The damage bonuses of each soldier type against the other types. Players see them in the help pictures and beside the enemies.</summary>
internal static class Counters
{
    public static IEnumerable<SoldierType> Kinds => Enumerable.Range(0, (int)SoldierType.NUM).Cast<SoldierType>();

    public static string NameOf(SoldierType kind) => Util._T($"LOC_UI_BATTLE_KIND_{Const.GetSoldierTypeName(kind).ToUpperInvariant()}");

    /// <summary>
    /// Returns the attacker's damage bonus against the target's soldier type, in percent. Negative if the attacker does less damage than usual.
    /// </summary>
    public static int Bonus(SoldierType attacker, SoldierType target) =>
        (int)MathF.Round((GamePlay.Instance!.Fight.DamageFactors.GetDamageFactor(attacker, target) - 1) * 100);

    /// <summary>Formats a bonus, in green if it is positive and in red if it is negative.</summary>
    public static string Text(int bonus) => bonus switch
    {
        > 0 => $"{Verdict.Good}+{bonus}%[-]",
        < 0 => $"{Verdict.Bad}{bonus}%[-]",
        _ => "·",
    };

    /// <summary>Returns the text beside an enemy. It shows the damage bonus that the player's selected legion has against this enemy.</summary>
    /// <param name="weighed">The player's selected legion. If this is null, the text is empty.</param>
    public static string Edge(LegionControllerBase? weighed, LegionControllerBase enemy)
    {
        if (weighed == null)
            return "";
        var bonus = Bonus(weighed.SoldiersOfLegion, enemy.SoldiersOfLegion);
        return bonus == 0 ? "±0%" : Text(bonus);
    }

    /// <summary>
    /// Returns a hint for the player. If a legion is selected, the hint says that the numbers beside the enemies are this legion's damage bonuses.
    /// </summary>
    /// <param name="weighed">The player's selected legion; null if none is selected.</param>
    /// <param name="otherwise">Key of the hint that is returned if no legion is selected.</param>
    public static string Tip(LegionControllerBase? weighed, string otherwise) =>
        weighed != null ? Util.Fill("LOC_UI_BATTLE_COUNTER_EDGE", NameOf(weighed.SoldiersOfLegion)) : Util._T(otherwise);
}
