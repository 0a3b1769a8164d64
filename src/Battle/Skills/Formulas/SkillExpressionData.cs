using Hufu.Game.State;

namespace Hufu.Battle;

/// <summary>
/// What the condition of a skill can ask about the legions around its hero, his own and the beaten among them.
/// <c>isAlliance</c> is 0 for the other camp, and a percent is a share of 1.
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

    /// <summary>The men of a beaten legion flee, and nobody can aim at them.</summary>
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
