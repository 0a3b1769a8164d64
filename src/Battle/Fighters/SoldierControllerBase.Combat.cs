using static Hufu.Battle.NormalAnimationType;

namespace Hufu.Battle;

/// <content>Choosing, chasing and attacking an enemy.</content>
public partial class SoldierControllerBase
{
    private const float RePickTime = 3;
    private const float RePickRandom = 0.2f;
    private const float StuckTime = 0.2f;

    /// <summary>A fighter that got stuck can walk through the fighters of other legions for this many seconds.</summary>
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

    /// <summary>Seconds until the next attack. During an attack, the seconds since the attack began. Null if no attack is planned.</summary>
    private float? attackTimer;

    /// <summary>
    /// The enemy that the fighter chases or attacks, or null. The enemy may already have fled or died. Use <see cref="ValidTarget"/> to get only an
    /// enemy who can still be attacked.
    /// </summary>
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

    /// <summary>Whether an attack is in progress. False between two attacks.</summary>
    public bool IsAttacking { get; private set; }

    /// <summary>Whether there is no room for another close-combat attacker around this fighter.</summary>
    internal bool IsBeset => attackers >= MostAttackers;

    internal SoldierControllerBase? ValidTarget => target is { CanBeSelected: true } ? target : null;

    /// <summary>The last known position of the target.</summary>
    private protected Vector3 TargetSoldierPosition { get; private set; }

    /// <summary>Whether the fighter backs away from enemies that come near.</summary>
    private protected virtual bool IsTimid => Legion.CheckBuffStatus(LegionBuffStatus.TIMIDITY);

    /// <summary>Whether the fighter is charging. A charging fighter strikes at the moment when it reaches its target.</summary>
    private protected bool IsCharging { get; set; }

    /// <summary>Targets an enemy in close combat. The fighter then counts as one of the enemy's attackers.</summary>
    internal void Engage(SoldierControllerBase? enemy)
    {
        Target = enemy;
        isEngaged = enemy != null;
        enemy?.attackers += 1;
    }

    /// <summary>Chooses a new target: a random enemy within reach, or the nearest enemy if none is within reach.</summary>
    /// <remarks>Only the fighters of the two nearest enemy legions can be chosen. If a buff forces the fighter to attack a certain legion, only the
    /// fighters of that legion can be chosen. A hero who already has <see cref="MostAttackers"/> attackers counts as out of reach.</remarks>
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

    /// <summary>Called at the moment when an attack hits.</summary>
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

    /// <summary>
    /// Returns whether the soldier has a target within reach. If the given enemy is too far away, the enemy who last attacked the soldier can become
    /// the new target. This only happens if the attacker is within reach.
    /// </summary>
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

    /// <summary>Chooses a new target after a long chase, and lets a stuck fighter push through others.</summary>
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

    /// <param name="withEscape">Whether the fighter keeps running between attacks.</param>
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

    /// <summary>Starts the pause before the fighter's next attack. During the pause, other fighters can push the fighter aside.</summary>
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

    /// <summary>Chooses an enemy for close combat. Prefers enemies within reach.</summary>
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
