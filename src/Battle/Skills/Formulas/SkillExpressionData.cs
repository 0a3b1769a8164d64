using Hufu.Game.State;

namespace Hufu.Battle;

/// <summary>
/// Functions for the conditions of skills. Each function returns whether there is a matching legion near the hero. This can also be the hero's own
/// legion or a defeated one. If <c>isAlliance</c> is 0, only enemies are checked, otherwise only legions of the hero's side. Percentages are given
/// from 0 to 1.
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

    /// <summary>Returns 0 for a defeated legion, because its fighters flee and can't be targeted.</summary>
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
