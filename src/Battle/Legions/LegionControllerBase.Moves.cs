using Hufu.Engine;

namespace Hufu.Battle;

/// <content>How the legion moves and finds its enemies.</content>
public abstract partial class LegionControllerBase
{
    /// <summary>Squared minimum distance between two points of a route. Points that are closer together can be left out.</summary>
    public const float SmallestWaypointDistanceSqr = 400;

    /// <summary>If the legion finds no enemy, it searches again after this many seconds.</summary>
    private const float UpdateFrequency = 0.2f;

    /// <summary>Seconds between two searches for a route.</summary>
    private const float RepathFrequency = 1;

    private const float Due = -1;

    private readonly List<Vector3> wayPoints = new(32);
    private readonly Action<IReadOnlyList<Vector3>> onIdlePath;
    private readonly Action<IReadOnlyList<Vector3>> onPatrolPath;
    private readonly Action<IReadOnlyList<Vector3>> onEscapePath;
    private int currentWayPoint;
    private float updateCountDown = UpdateFrequency;
    private float repathCountDown = 2;
    private bool isEscaping;
    private Dash? dash;

    public PathSeeker PathSeeker { get; }

    public IReadOnlyList<Vector3> WayPoints => wayPoints;

    /// <summary>Whether the player can give the legion a route.</summary>
    public bool CanSetWaypoints => IsAlive && dash == null
        && !CheckBuffStatus(LegionBuffStatus.CHAOS) && !CheckBuffStatus(LegionBuffStatus.ESCAPE) && !CheckBuffStatus(LegionBuffStatus.MAD);

    /// <summary>Whether the legion raises dust, because it is marching or dashing.</summary>
    public bool IsDusty => IsAlive && !IsHidden && Fight.IsRunning
        && (State is LegionState.LEGION_STATE_MARCH or LegionState.LEGION_STATE_PATROL || dash is { HasStarted: true });

    /// <summary>Name of the effect that follows the hero while the legion dashes, otherwise empty.</summary>
    public string DashEffect => dash is { HasStarted: true } running ? running.Effect : "";

    /// <summary>Whether the legion takes no damage, because it is dashing.</summary>
    public bool IgnoreDamage => dash != null;

    /// <summary>The base speed of the legion's soldier type.</summary>
    public float OriginMoveSpeed => Tuning.Speed;

    public float FinalMoveSpeed => OriginMoveSpeed * moveSpeedFactor;

    /// <summary>Whether a buff decides which enemy the legion attacks.</summary>
    internal bool IsBoundToTarget => CheckBuffStatus(LegionBuffStatus.TAUNT) || CheckBuffStatus(LegionBuffStatus.NO_HEAD);

    /// <summary>Distance from the target at which the legion begins to fight.</summary>
    private protected virtual float SpreadRadius => Tuning.SearchDistance;

    /// <summary>
    /// Speed that the legion gains per second when it begins to march, as a fraction of its full speed. 0 if the legion starts at full speed.
    /// </summary>
    private protected float StartAcceleration { get; set; }

    /// <summary>Gives the legion a route without changing its state. An empty route is ignored.</summary>
    public void SetWayPointList(IReadOnlyList<Vector3> route)
    {
        if (route.Count == 0)
            return;
        wayPoints.Clear();
        for (var i = 0; i < route.Count; i++)
            wayPoints.Add(route[i]);
        StartRoute();
    }

    /// <summary>Finds a route to a point and follows it. The route is calculated in the next step of the fight.</summary>
    public void SeekTo(Vector3 target)
    {
        if (IsAlive)
            PathSeeker.Seek(Position, target, FollowThinned);
    }

    /// <summary>Makes another legion the target. Fighters who were attacking a different legion stop doing so.</summary>
    internal void Retarget(LegionControllerBase? enemy)
    {
        TargetLegion = enemy;
        foreach (var fighter in Soldiers)
        {
            if (fighter.Target?.Legion != enemy)
                fighter.Target = null;
        }
    }

    internal void DashTo(Vector3 position, float speedFactor, string effect)
    {
        if (IsAlive)
            dash ??= new Dash(Fight.Field.Map.NearestWalkable(position), OriginMoveSpeed * (speedFactor > 0 ? speedFactor : 1), effect);
    }

    /// <summary>Removes the legion from the battlefield until <see cref="Teleport"/> brings it back.</summary>
    internal void Hide()
    {
        IsHidden = true;
        dash = null;
        SetAllRVOEnabled(false);
    }

    internal void Teleport(Vector3 position, Vector3 forward, LegionControllerBase? target)
    {
        IsHidden = false;
        dash = null;
        if (!IsAlive)
            return;
        ResetRandomOffset();
        Arrange(position, forward);
        Rest();
        Enter(target);
    }

    /// <summary>
    /// Sets the legion's target. If the target is near, the legion attacks it. If the target is far away or null, the legion searches for an enemy
    /// itself, and may choose a different one. A legion that is in chaos or fleeing doesn't search.
    /// </summary>
    internal void Enter(LegionControllerBase? target)
    {
        TargetLegion = target;
        State = target == null ? LegionState.LEGION_STATE_IDLE : LegionState.LEGION_STATE_PATROL;
        SetAllRVOEnabled(true);
    }

    private void UpdateAbnormalStatus()
    {
        if (dash != null)
            return;
        if (CheckBuffStatus(LegionBuffStatus.CHAOS))
        {
            if (State != LegionState.LEGION_STATE_IDLE)
                Enter(target: null);
        }
        else if (!CheckBuffStatus(LegionBuffStatus.ESCAPE))
        {
            isEscaping = false;
        }
        else if (!isEscaping)
        {
            isEscaping = true;
            Enter(target: null);
            PathSeeker.Seek(Position, home, onEscapePath);
        }
    }

    private void UpdateState()
    {
        RVO.IsEnabled = State is not (LegionState.LEGION_STATE_BATTLE or LegionState.LEGION_STATE_DASH);
        switch (State)
        {
            case LegionState.LEGION_STATE_IDLE:
                UpdateIdle();
                break;
            case LegionState.LEGION_STATE_MARCH when !CheckEnemyContact():
                UpdateWaypointMove();
                break;
            case LegionState.LEGION_STATE_PATROL when !CheckEnemyContact():
                UpdatePatrol();
                break;
            case LegionState.LEGION_STATE_BATTLE:
                UpdateBattle();
                break;
            case LegionState.LEGION_STATE_DASH:
                UpdateDash(dash!.Value);
                break;
        }
    }

    private void UpdateIdle()
    {
        RVO.Move(Vector3.Zero);
        updateCountDown -= Fight.StepSeconds;
        repathCountDown -= Fight.StepSeconds;
        if (CheckBuffStatus(LegionBuffStatus.CHAOS) || CheckBuffStatus(LegionBuffStatus.ESCAPE) || Hero.IsSpecialAttack || updateCountDown >= 0)
            return;
        if (SearchAndEngage(isPatrol: false) is not { } distant || repathCountDown >= 0)
            return;
        TargetLegion = distant;
        repathCountDown = RepathFrequency;
        PathSeeker.Seek(Position, distant.Position, onIdlePath);
    }

    private void UpdatePatrol()
    {
        if (updateCountDown >= 0)
        {
            updateCountDown -= Fight.StepSeconds;
        }
        else if (SearchAndEngage(isPatrol: true) is { } distant && (repathCountDown += Fight.StepSeconds) > RepathFrequency)
        {
            TargetLegion = distant;
            repathCountDown = 0;
            PathSeeker.Seek(Position, distant.Position, onPatrolPath);
        }

        if (State == LegionState.LEGION_STATE_PATROL)
            UpdateWaypointMove();
    }

    private void UpdateBattle()
    {
        RVO.Teleport(TargetPosition = Leader.Position);
        if (TargetLegion is { IsAlive: true })
            return;
        TargetLegion = null;
        Rest();
        foreach (var fighter in Soldiers)
            fighter.ResetStartTime();
    }

    /// <summary>
    /// Moves towards the current point of the route. Continues with the next point when the current one is less than a second away.
    /// </summary>
    private void UpdateWaypointMove()
    {
        if (wayPoints.Count == 0)
        {
            // The legion has no route. While routes are still being calculated, wait, because one of them may be for this legion. Otherwise, stop the
            // march and search for an enemy.
            if (!Fight.IsSeeking && !PathSeeker.IsBusy)
                Rest();
            return;
        }

        if (StartAcceleration > 0 && RVO.MaxSpeed < FinalMoveSpeed)
            RVO.MaxSpeed = Math.Min(FinalMoveSpeed, RVO.MaxSpeed + StartAcceleration * Fight.StepSeconds * FinalMoveSpeed);
        var way = (TargetPosition - Position).Flat();
        var near = BattleMath.Sqr(RVO.MaxSpeed);
        if (way.LengthSquared() >= near)
        {
            RVO.Move(way);
            return;
        }

        do
            currentWayPoint++;
        while (currentWayPoint < wayPoints.Count && Position.SqrTo(wayPoints[currentWayPoint]) < near);
        if (currentWayPoint < wayPoints.Count)
            TargetPosition = wayPoints[currentWayPoint];
        else
            Rest();
        SendToSlots(isIdle: wayPoints.Count == 1);
    }

    private void UpdateDash(Dash running)
    {
        if (!running.HasStarted)
        {
            if (Hero.IsSpecialAttack)
                return;
            dash = running with { HasStarted = true };
            Retarget(null);
            TargetPosition = running.Goal;
            SendToSlots();
            SetAllRVOEnabled(false);
        }

        var hasArrived = false;
        foreach (var fighter in Soldiers)
            hasArrived |= fighter.UpdateDash(running.Speed) && fighter == Leader;
        RVO.Teleport(Fight.Field.Map.NearestWalkable(Leader.Position));
        if (!hasArrived)
            return;
        dash = null;
        foreach (var fighter in Soldiers)
            fighter.RVO.Teleport(Fight.Field.Map.NearestWalkable(fighter.Position));
        SetAllRVOEnabled(true);
        Rest();
    }

    /// <summary>
    /// Searches for an enemy legion and attacks it if it is close enough. Chooses the nearest enemy, unless a buff forces this legion to attack a
    /// certain one.
    /// </summary>
    /// <returns>The enemy legion if it is too far away to attack, so that the caller can send this legion towards it. Null if the attack has begun or
    /// no enemy was found.</returns>
    private LegionControllerBase? SearchAndEngage(bool isPatrol)
    {
        var enemy = FindNearestEnemy(isPatrol);
        if (enemy == null)
            updateCountDown = UpdateFrequency;
        if (enemy == null || Position.SqrTo(enemy.Position) >= BattleMath.Sqr(SpreadRadius))
            return enemy;
        Engage(enemy);
        return null;
    }

    /// <summary>Returns the nearest enemy, or null. Until a patrolling legion has fought, it only notices enemies nearby.</summary>
    private LegionControllerBase? FindNearestEnemy(bool isPatrol)
    {
        if (IsBoundToTarget)
            return TargetLegion is { IsAlive: true } ? TargetLegion : null;
        return Fight.Legions.FindNearestEnemy(this, isPatrol && !HasContactEnemy ? BattleMath.Sqr(Tuning.SearchDistance) : float.MaxValue);
    }

    private bool CheckEnemyContact()
    {
        if (TargetLegion is { IsAlive: false })
            TargetLegion = null;
        if (TargetLegion == null || Position.SqrTo(TargetLegion.Position) > BattleMath.Sqr(SpreadRadius))
            return false;
        Engage(TargetLegion);
        return true;
    }

    private void Engage(LegionControllerBase enemy)
    {
        TargetLegion = enemy;
        TargetPosition = Position;
        State = LegionState.LEGION_STATE_BATTLE;
        wayPoints.Clear();
        SpreadFormation(enemy);
    }

    /// <summary>Stops the legion. It searches for an enemy in the next step.</summary>
    private void Rest()
    {
        State = LegionState.LEGION_STATE_IDLE;
        updateCountDown = Due;
        repathCountDown = Due;
    }

    private void StartRoute()
    {
        currentWayPoint = 0;
        TargetPosition = wayPoints[0];
        SendToSlots();
    }

    private void FollowThinned(IReadOnlyList<Vector3> path)
    {
        wayPoints.Clear();
        for (var i = 0; i < path.Count; i++)
        {
            if (i == 0 || i == path.Count - 1 || path[i].SqrTo(wayPoints[^1]) > SmallestWaypointDistanceSqr)
                wayPoints.Add(path[i]);
        }

        StartRoute();
    }

    private void OnIdlePathComplete(IReadOnlyList<Vector3> path)
    {
        if (State != LegionState.LEGION_STATE_IDLE)
            return;
        SetWayPointList(path);
        State = LegionState.LEGION_STATE_PATROL;
    }

    private void OnPatrolPathComplete(IReadOnlyList<Vector3> path)
    {
        if (State == LegionState.LEGION_STATE_PATROL)
            SetWayPointList(path);
    }

    private void OnEscapePathComplete(IReadOnlyList<Vector3> path)
    {
        isEscaping = CheckBuffStatus(LegionBuffStatus.ESCAPE) && dash == null;
        if (!isEscaping)
            return;
        SetWayPointList(path);
        foreach (var fighter in Soldiers)
            fighter.ResetStartTime();
        State = LegionState.LEGION_STATE_MARCH;
    }

    /// <param name="HasStarted">Whether the legion is already moving. The dash starts when the hero has finished casting.</param>
    private readonly record struct Dash(Vector3 Goal, float Speed, string Effect, bool HasStarted = false);
}
