using Hufu.Game.State;

namespace Hufu.Battle;

/// <summary>
/// Functions that the condition of a skill can call to check the legions around the hero, including the hero's own legion and defeated ones.
/// <c>isAlliance</c> is 0 for the enemy camp. Percentages are given from 0 to 1.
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
