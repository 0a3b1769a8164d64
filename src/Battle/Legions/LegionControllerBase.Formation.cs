namespace Hufu.Battle;

/// <content>Positions of the legion and of its fighters.</content>
public abstract partial class LegionControllerBase
{
    /// <summary>Largest random offset of a fighter from its slot, as a share of the distance between fighters.</summary>
    private const float Untidiness = 0.3f;

    private readonly FormationShape.Slot[] pattern;
    private readonly Vector3[] slots;
    private readonly Vector3[] jitter;

    /// <summary>The point where the legion entered the battlefield. If a buff makes the legion flee, it returns to this point.</summary>
    private Vector3 home;

    /// <summary>The legion's centre.</summary>
    public Vector3 Position => RVO.Position;

    public Vector3 Forward => RVO.Forward;

    /// <summary>The point to which the legion is moving. The fighters take their places around this point.</summary>
    public Vector3 TargetPosition { get; private set; }

    /// <summary>Places the legion where it enters the battlefield. It stands still there and has no route.</summary>
    internal void SetInitialPosition(Vector3 position, Vector3 forward)
    {
        home = position;
        Arrange(position, forward);
    }

    /// <summary>Moves the legion with all its fighters, ignoring obstacles, while the player drags it.</summary>
    internal void Carry(Vector3 position)
    {
        var way = position - Position;
        RVO.Teleport(position);
        foreach (var fighter in Soldiers)
            fighter.Jump(fighter.Position + way);
    }

    /// <summary>Assigns every fighter a target from the given legion.</summary>
    private protected abstract void SpreadFormation(LegionControllerBase enemy);

    private protected void ResetRandomOffset()
    {
        for (var i = 0; i < jitter.Length; i++)
            jitter[i] = new Vector3(Fight.Random.Range(-1, 1), 0, Fight.Random.Range(-1, 1)) * Kind.Interval * Untidiness;
    }

    /// <summary>Turns the legion towards its target position and sends all fighters to their slots there.</summary>
    private protected void SendToSlots(bool isIdle = false)
    {
        CalculatePosition(isInit: false, isIdle);
        for (var i = 0; i < Soldiers.Count; i++)
            Soldiers[i].TargetPosition = slots[i];
    }

    /// <summary>Sorts fighters by their distance from a point, nearest first.</summary>
    private protected static void Rank(Ranking<SoldierControllerBase> ranking, List<SoldierControllerBase> fighters, Vector3 point)
    {
        ranking.Clear();
        foreach (var fighter in fighters)
            ranking.Add(fighter, fighter.Position.SqrTo(point));
        ranking.Sort();
    }

    private void Arrange(Vector3 position, Vector3 forward)
    {
        wayPoints.Clear();
        RVO.Teleport(TargetPosition = Fight.Field.Map.NearestWalkable(position));
        RVO.Move(Vector3.Zero);
        RVO.Forward = forward.HeadingOr(Forward);
        CalculatePosition(isInit: true, isIdle: true);
        if (!Hero.IsAlive)
            Hero.Jump(slots[0]);
        for (var i = 0; i < Soldiers.Count; i++)
            Soldiers[i].InitPosition(slots[i]);
    }

    /// <summary>Calculates the position of each fighter around the legion's target position.</summary>
    /// <param name="isInit">True to keep the legion's direction. False to turn the legion towards its target position first.</param>
    /// <param name="isIdle">True for the distances between fighters in a resting legion, false for those in a marching legion.</param>
    private void CalculatePosition(bool isInit, bool isIdle)
    {
        if (!isInit)
            RVO.Forward = (TargetPosition - Position).HeadingOr(Forward);
        Kind.Shape.Lay(Kind, isIdle, pattern);
        for (var i = 0; i < slots.Length; i++)
        {
            var (offset, isExact) = pattern[i];
            slots[i] = TargetPosition + Forward.Right() * offset.X + Forward * offset.Y + (isExact ? Vector3.Zero : jitter[i]);
        }
    }
}
