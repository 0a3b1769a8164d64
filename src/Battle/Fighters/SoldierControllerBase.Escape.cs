using Hufu.Engine;
using static Hufu.Battle.GameBattleConfig;

namespace Hufu.Battle;

/// <content>How a timid fighter, such as an archer, reacts to a nearby enemy. Between attacks, the fighter backs away from the enemy. After some
/// seconds, the fighter stops backing away but still attacks.</content>
public partial class SoldierControllerBase
{
    private const float SecondsBetweenLooks = 1;

    private readonly Func<CrowdAgent, float, float> onThreatSearch;
    private SoldierControllerBase? threat;
    private float lastLook = float.MinValue;
    private float? escapeStart;

    /// <summary>Makes a timid fighter back away from a nearby enemy. Returns false if the fighter should fight normally instead.</summary>
    private bool TryEscape(bool isTimid)
    {
        if (isTimid && IsAttacking)
            return false;
        if (!isTimid || FindThreat() is not { } enemy)
        {
            if (escapeStart != null)
            {
                threat = null;
                lastLook = float.MinValue;
                escapeStart = null;
            }

            return false;
        }

        escapeStart ??= Fight.Time;
        if (!Legion.CheckBuffStatus(LegionBuffStatus.TAUNT))
            Target = enemy;
        var way = Target == null ? Vector3.Zero : (Target.Position - Position).Flat();
        var isMoving = Target != null && way.LengthSquared() >= BattleMath.Sqr(Tuning.AttackRadius);
        if (isMoving)
            ResetNormalAttack();
        else if (Target != null)
            DoNormalAttack(withEscape: true);
        if (IsAttacking)
            return true;
        var toEnemy = (enemy.Position - Position).Flat();
        if (Fight.Time - escapeStart < (IsHero ? MAX_HERO_ESCAPE_TIME : MAX_SOLDIER_ESCAPE_TIME))
        {
            way = Target == enemy ? -way : way - toEnemy;
            isMoving = true;
        }
        else if (Target == null)
        {
            way = toEnemy;
        }

        Face(way);
        if (isMoving)
        {
            RVO.MaxSpeed = Legion.FinalMoveSpeed * ESCAPE_SPEED_FACTOR;
            Move(way);
            Animation.Loop(NormalAnimationType.RUN);
        }
        else
        {
            Halt();
        }

        return true;
    }

    private SoldierControllerBase? FindThreat()
    {
        if (Fight.Time - lastLook > SecondsBetweenLooks)
        {
            lastLook = Fight.Time;
            threat = null;
            Fight.Crowd.Search(Position, IsHero ? HERO_ESCAPE_RANGE : DEFAULT_ESCAPE_RANGE, onThreatSearch);
        }

        return threat;
    }

    private float OnThreatSearch(CrowdAgent agent, float rangeSqr)
    {
        if (agent.Owner is not SoldierControllerBase other || other.Legion.Camp == Legion.Camp || !other.CanBeSelected)
            return rangeSqr;
        threat = other;
        return 0;
    }
}
