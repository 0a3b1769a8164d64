using Hufu.Game.State;

namespace Hufu.Battle;

/// <summary>
/// Functions for the formulas that decide whether a hero can cast a skill now. Each function returns true if at least one legion near the hero fits.
/// If <c>isAlliance</c> is 0, only enemy legions are checked. Otherwise, only legions of the hero's side are checked, including the hero's own.
/// Defeated legions count too. Percentages are written as fractions, such as 0.7 for 70%.
/// </summary>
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
