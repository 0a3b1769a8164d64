namespace Hufu.Battle;

/// <content>Where the legion stands, and each of its fighters in it.</content>
public abstract partial class LegionControllerBase
{
    /// <summary>The share of the distance between two men by which one may stand beside his place.</summary>
    private const float Untidiness = 0.3f;

    private readonly FormationShape.Slot[] pattern;
    private readonly Vector3[] slots;
    private readonly Vector3[] jitter;

    /// <summary>Where it came onto the field, and where it flees to.</summary>
    private Vector3 home;

    /// <summary>The legion's centre.</summary>
    public Vector3 Position => RVO.Position;

    public Vector3 Forward => RVO.Forward;

    /// <summary>The point that it heads for; the places of its fighters lie around it.</summary>
    public Vector3 TargetPosition { get; private set; }

    /// <summary>Puts the legion at rest on a place, without a route.</summary>
    internal void SetInitialPosition(Vector3 position, Vector3 forward)
    {
        home = position;
        Arrange(position, forward);
    }

    /// <summary>Carries the legion as it stands, over anything, while the player drags it.</summary>
    internal void Carry(Vector3 position)
    {
        var way = position - Position;
        RVO.Teleport(position);
        foreach (var fighter in Soldiers)
            fighter.Jump(fighter.Position + way);
    }

    /// <summary>Hands every fighter an enemy of the target legion.</summary>
    private protected abstract void SpreadFormation(LegionControllerBase enemy);

    private protected void ResetRandomOffset()
    {
        for (var i = 0; i < jitter.Length; i++)
            jitter[i] = new Vector3(Fight.Random.Range(-1, 1), 0, Fight.Random.Range(-1, 1)) * Kind.Interval * Untidiness;
    }

    /// <summary>Turns towards the aim point and sends everybody to his place around it.</summary>
    private protected void SendToSlots(bool isIdle = false)
    {
        CalculatePosition(isInit: false, isIdle);
        for (var i = 0; i < Soldiers.Count; i++)
            Soldiers[i].TargetPosition = slots[i];
    }

    /// <summary>Orders fighters by their distance to a point, the nearest first.</summary>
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

    /// <param name="isInit">The legion keeps its facing; otherwise it first turns towards its aim point.</param>
    /// <param name="isIdle">With the spacing of rest, not of the march.</param>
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
