using static Hufu.Battle.NormalAnimationType;

namespace Hufu.Battle;

/// <content>How he picks an enemy, gets at him and strikes.</content>
public partial class SoldierControllerBase
{
    private const float RePickTime = 3;
    private const float RePickRandom = 0.2f;
    private const float StuckTime = 0.2f;

    /// <summary>So long one who was stuck pushes through the men of other legions.</summary>
    private const float WaitTime = 0.2f;

    private const int MostAttackers = 3;
    private const float ShortestHesitation = 0.03f;
    private const float LongestHesitation = 0.3f;
    private const float HesitationAfterCharge = 0.1f;

    private SoldierControllerBase? target;
    private SoldierControllerBase? lastAttacker;
    private int attackers;
    private bool isEngaged;
    private float rePickTime;
    private float repickTimer;
    private float stuckTimer;
    private float waitTimer;

    /// <summary>Counts down to the next swing and up during one; none while he isn't at an enemy.</summary>
    private float? attackTimer;

    /// <summary>Whom he is after. It may have died or fled since.</summary>
    public SoldierControllerBase? Target
    {
        get => isEngaged && !target!.IsAlive ? null : target;
        internal set
        {
            if (isEngaged)
                target!.attackers--;
            target = value;
            isEngaged = false;
            TargetSoldierPosition = value?.Position ?? TargetSoldierPosition;
        }
    }

    /// <summary>He is in the middle of a swing.</summary>
    public bool IsAttacking { get; private set; }

    /// <summary>As many are at him hand to hand as there is room for.</summary>
    internal bool IsBeset => attackers >= MostAttackers;

    internal SoldierControllerBase? ValidTarget => target is { CanBeSelected: true } ? target : null;

    /// <summary>Where the target was last seen.</summary>
    private protected Vector3 TargetSoldierPosition { get; private set; }

    /// <summary>He keeps away from enemies who come near.</summary>
    private protected virtual bool IsTimid => Legion.CheckBuffStatus(LegionBuffStatus.TIMIDITY);

    /// <summary>He strikes the moment he arrives.</summary>
    private protected bool IsCharging { get; set; }

    /// <summary>Goes for an enemy hand to hand, and counts among his attackers.</summary>
    internal void Engage(SoldierControllerBase? enemy)
    {
        Target = enemy;
        isEngaged = enemy != null;
        enemy?.attackers += 1;
    }

    /// <summary>Picks one of those within reach in the two nearest legions, or else the nearest man of these.</summary>
    private protected virtual void FindNearestEnemy()
    {
        var (first, second) = FindNearestLegions();
        var choice = new MeleeChoice(this);
        choice.Consider(first);
        choice.Consider(second);
        Engage(choice.Chosen);
    }

    private protected virtual void CheckAndRepickTargetIfNeed()
    {
        if (!IsAttacking && (ValidTarget is not { } enemy || (Legion.IsBoundToTarget && enemy.Legion != Legion.TargetLegion)))
            FindNearestEnemy();
    }

    private protected virtual void OnChaseMoveSpeed(float speedSqr)
    {
        RVO.MaxSpeed = Legion.FinalMoveSpeed;
        Animation.Loop(speedSqr < BattleMath.Sqr(RVO.MaxSpeed / 2) ? WALK : RUN);
    }

    /// <summary>The moment at which a swing lands.</summary>
    private protected virtual void OnAttackPoint()
    {
        if (ValidTarget is not { } enemy)
            return;
        Strike(enemy);
        Legion.HasContactEnemy = true;
    }

    private protected void Strike(SoldierControllerBase enemy, float share = 1)
    {
        var damage = CalculateTotalDamage(enemy, out var isCritical) * share;
        enemy.DoDamageToMe(new Blow(damage, this) { Throws = Legion.Kind.IsHeavy, CanApportion = !IsHero, IsCritical = isCritical });
    }

    private void UpdateBattle()
    {
        if (IsSpecialAttack)
        {
            if (ValidTarget == null)
                FindNearestEnemy();
            UpdateCast();
        }
        else if (!TryEscape(IsTimid))
        {
            CheckAndRepickTargetIfNeed();
            if (!TryChase())
                DoNormalAttack(withEscape: false);
        }
    }

    private (LegionControllerBase? First, LegionControllerBase? Second) FindNearestLegions()
    {
        if (Legion.IsBoundToTarget)
            return (Legion.TargetLegion is { IsAlive: true } bound ? bound : null, null);
        (LegionControllerBase? Legion, float Distance) first = (null, float.MaxValue), second = first;
        foreach (var legion in Fight.Legions.EnemiesOf(Legion.Camp))
        {
            var distance = legion.IsAlive ? Position.SqrTo(legion.Position) : float.MaxValue;
            if (distance < first.Distance)
            {
                second = first;
                first = (legion, distance);
            }
            else if (distance < second.Distance)
            {
                second = (legion, distance);
            }
        }

        return (first.Legion, second.Legion);
    }

    private bool TryChase()
    {
        RVO.CollidesWith = Legion.NormalLayer;
        if (IsAttacking || ValidTarget is not { } enemy || IsInReachOrTurnsOnAttacker(enemy))
        {
            Move(Vector3.Zero);
            stuckTimer = 0;
            waitTimer = 0;
            return false;
        }

        ResetNormalAttack();
        var way = detour.WayTo(Position, enemy.Position);
        var speedSqr = RVO.Velocity.LengthSquared();
        var isPushing = waitTimer > 0;
        if (isPushing)
        {
            waitTimer -= Fight.StepSeconds;
            RVO.Turn(way, Fight.StepSeconds / (WaitTime / 2));
        }
        else
        {
            WatchProgress(speedSqr);
        }

        OnChaseMoveSpeed(speedSqr);
        Move(way);
        if (isPushing)
            RVO.CollidesWith = Legion.SoldierLayer;
        return true;
    }

    /// <summary>One who is hit on his way to somebody else turns on the attacker.</summary>
    private bool IsInReachOrTurnsOnAttacker(SoldierControllerBase enemy)
    {
        var reachSqr = BattleMath.Sqr(enemy.Body.Radius + Math.Max(Body.Radius, Tuning.AttackRadius));
        if (Position.SqrTo(enemy.Position) <= reachSqr)
            return true;
        if (!Legion.HasContactEnemy || Legion.IsBoundToTarget || lastAttacker is not { CanBeSelected: true } attacker
            || Position.SqrTo(attacker.Position) >= reachSqr)
        {
            return false;
        }

        Engage(attacker);
        return true;
    }

    /// <summary>A long chase makes him think again, and one that gets nowhere makes him push.</summary>
    private void WatchProgress(float speedSqr)
    {
        if (Legion.HasContactEnemy && (repickTimer += Fight.StepSeconds) > rePickTime)
        {
            repickTimer = 0;
            FindNearestEnemy();
        }

        if (speedSqr >= 1)
        {
            stuckTimer = 0;
            RVO.EnableRotation = true;
        }
        else if ((stuckTimer += Fight.StepSeconds) > StuckTime && Legion.HasContactEnemy)
        {
            stuckTimer = 0;
            waitTimer = WaitTime;
            RVO.EnableRotation = false;
        }
    }

    /// <param name="withEscape">Between his swings he keeps running.</param>
    private void DoNormalAttack(bool withEscape)
    {
        if (IsCharging && !withEscape)
        {
            Fight.StartFirstContactIfNeed(this);
            OnAttackPoint();
            if (!IsAlive)
                return;
            RestAfterSwing(HesitationAfterCharge);
        }

        attackTimer ??= Legion.SoldiersOfLegion == SoldierType.SOLDIER_CAVALRY ? 0 : Hesitate(withEscape);
        if (IsAttacking)
            UpdateSwing(attackTimer.Value);
        else if ((attackTimer -= Fight.StepSeconds) <= 0)
            BeginSwing();
        if ((IsAttacking || !withEscape) && IsAlive && ValidTarget is { } enemy)
            Face(enemy.Position - Position);
    }

    private float Hesitate(bool withEscape)
    {
        if (!withEscape)
        {
            RVO.LockWhenNotMoving = true;
            Halt();
        }

        return Fight.Random.Range(ShortestHesitation, LongestHesitation);
    }

    private void BeginSwing()
    {
        IsAttacking = true;
        attackTimer = 0;
        RVO.LockWhenNotMoving = true;
        Animation.Play(ATTACK);
        Move(Vector3.Zero);
        Fight.StartFirstContactIfNeed(this);
    }

    private void UpdateSwing(float before)
    {
        var now = before + Fight.StepSeconds;
        attackTimer = now;
        if (now < Tuning.AttackPoint)
            TargetSoldierPosition = ValidTarget?.Position ?? TargetSoldierPosition;
        else if (before < Tuning.AttackPoint || before == 0)
            OnAttackPoint();
        else if (now >= Tuning.AttackAnimation)
            RestAfterSwing(LongestHesitation);
    }

    /// <summary>Between his swings he gives way to those who press.</summary>
    private void RestAfterSwing(float longestHesitation)
    {
        attackTimer = Tuning.AttackInterval - Tuning.AttackAnimation + Fight.Random.Range(ShortestHesitation, longestHesitation);
        IsAttacking = false;
        RVO.Locked = false;
        RVO.LockWhenNotMoving = false;
        Halt();
    }

    private void ResetNormalAttack()
    {
        IsAttacking = false;
        attackTimer = null;
        RVO.LockWhenNotMoving = true;
    }

    /// <summary>Draws evenly among those within reach as they go by. A hero who is beset is left alone while there are others.</summary>
    private struct MeleeChoice(SoldierControllerBase fighter)
    {
        private int candidates;
        private float least = float.MaxValue;

        public SoldierControllerBase? Chosen { get; private set; }

        public void Consider(LegionControllerBase? legion)
        {
            if (legion == null)
                return;
            var reachSqr = BattleMath.Sqr(fighter.Body.Radius + fighter.Tuning.AttackRadius);
            foreach (var enemy in legion.Soldiers)
            {
                var distance = fighter.Position.SqrTo(enemy.Position);
                if (distance <= reachSqr && enemy is not { IsHero: true, IsBeset: true })
                {
                    Chosen = fighter.Fight.Random.Range(0, ++candidates) == 0 ? enemy : Chosen;
                }
                else if (candidates == 0 && distance < least)
                {
                    Chosen = enemy;
                    least = distance;
                }
            }
        }
    }
}
