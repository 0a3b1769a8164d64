using Hufu.Game.State;

namespace Hufu.Battle;

/// <summary>
/// Conditions for casting a skill. Formulas in the design tables call these methods. Each method returns true if at least one legion near the hero
/// meets the condition.
/// </summary>
/// <remarks>If <c>isAlliance</c> is 0, the methods check the enemy's legions. Otherwise they check the legions on the hero's side, including the
/// hero's own legion. Defeated legions are checked too. Percentages are written as fractions, for example 0.7 for 70%.</remarks>
public sealed class SkillExpressionData(SoldierControllerBase owner) : BattleExpressionData
{
    private protected override Fight Fight => owner.Fight;

    public bool TargetInSelfRound(int isAlliance, float radius) => Any(isAlliance, radius, static _ => 0, limit: 1);

    public bool TargetHealthUnderPercentInSelfRound(int isAlliance, float percent, float radius) => Any(isAlliance, radius,
        static legion => HealthThatCounts(legion) / (legion.Property(FourPropertiesType.TYPE_SOLDIERS) + legion.Property(FourPropertiesType.TYPE_HEALTH)),
        percent);

    public bool TargetMoraleUnderPercentInSelfRound(int isAlliance, float percent, float radius) =>
        Any(isAlliance, radius, static legion => legion.Morale, percent);

    /// <summary>Returns the health of a legion. A defeated legion counts as 0, even if some of its soldiers are still alive and fleeing.</summary>
    private static float HealthThatCounts(LegionControllerBase legion) => legion.IsAlive ? legion.TotalHealth : 0;

    private bool Any(int isAlliance, float radius, Func<LegionControllerBase, float> measure, float limit)
    {
        var camp = owner.Legion.Camp;
        foreach (var legion in isAlliance != 0 ? Fight.Legions.Of(camp) : Fight.Legions.EnemiesOf(camp))
        {
            if (legion.Position.SqrTo(owner.Position) < radius * radius && measure(legion) < limit)
                return true;
        }

        return false;
    }
}
