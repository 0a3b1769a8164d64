/*
 * Exposes the row's status mask through StatusFlags and steers the legion's target for two of the
 * statuses. TAUNT aims the legion at the caster's legion and ends the buff when that legion dies,
 * while NO_HEAD keeps switching between enemies.
 */
namespace Hufu.Battle;

/// <summary>Gives the legion one or more statuses. For example, a "taunted" legion attacks the legion that cast the skill.</summary>
internal sealed class SkillBuffFlag : HeroSkillBuff
{
    private const float SecondsPerTarget = 3;

    private float targetTimer;

    public override int StatusFlags => Data.Flag;

    protected override void OnBegin(LegionControllerBase legion)
    {
        if (Has(LegionBuffStatus.TAUNT))
            legion.Retarget(Source?.Legion);
        if (Has(LegionBuffStatus.NO_HEAD))
            AttackAnotherEnemy(legion);
    }

    protected override bool OnUpdate(LegionControllerBase legion)
    {
        // The timer only runs with NO_HEAD. A dead or missing target forces a new choice before
        // the time is up.
        if (Has(LegionBuffStatus.NO_HEAD) && ((targetTimer -= Fight.StepSeconds) <= 0 || legion.TargetLegion is not { IsAlive: true }))
            AttackAnotherEnemy(legion);
        return !Has(LegionBuffStatus.TAUNT) || Source is { Legion.IsAlive: true };
    }

    protected override void OnEnd(LegionControllerBase legion)
    {
        // Another buff may still give ESCAPE, and then the legion must not become idle yet.
        if (Has(LegionBuffStatus.ESCAPE) && !legion.CheckBuffStatus(LegionBuffStatus.ESCAPE))
            legion.State = LegionState.LEGION_STATE_IDLE;
    }

    private bool Has(LegionBuffStatus status) => (Data.Flag & 1 << (int)status) != 0;

    private void AttackAnotherEnemy(LegionControllerBase legion)
    {
        targetTimer = SecondsPerTarget;
        var enemies = legion.Fight.Legions.EnemiesOf(legion.Camp);
        if (enemies.Count == 0)
            return;
        var index = legion.Fight.Random.Range(0, enemies.Count);
        // Moves on by one if the current target was drawn: with three enemies, index 2 becomes 0.
        // A single enemy is simply chosen again.
        legion.Retarget(enemies[enemies[index] == legion.TargetLegion ? (index + 1) % enemies.Count : index]);
    }
}
