using Hufu.Engine;

namespace Hufu.Battle;

/// <summary>
/// Moves a fighter or the centre of a legion through the crowd without collisions. While <see cref="IsEnabled"/> is false, only stores the position.
/// </summary>
internal sealed class RVOController
{
    /// <summary>
    /// Fighters and legions only change their direction and speed in every third step of the fight. This keeps dense crowds from jittering.
    /// </summary>
    private const int SkipFrames = 3;
    private const float RotationSpeed = 30;
    private const float FullTurnSpeed = 0.2f;
    private const float WallPushRange = 10;
    private const float LookAhead = 0.6f;
    private const int Neighbours = 6;
    private const int Patience = 5;

    private readonly Crowd crowd;
    private readonly CrowdAgent agent;
    private Vector3 desiredVelocity;
    private int skipped = -1;

    public RVOController(Crowd crowd, object owner, float radius, float neighbourDistance)
    {
        this.crowd = crowd;
        agent = new CrowdAgent(Vector3.Zero)
        {
            Owner = owner,
            Radius = radius,
            NeighborDistance = neighbourDistance,
            MaxNeighbors = Neighbours,
            Patience = Patience,
            AgentTimeHorizon = LookAhead,
            WallTimeHorizon = LookAhead,
        };
    }

    public bool IsEnabled
    {
        get => agent.Crowd != null;
        set
        {
            if (!value)
            {
                crowd.Remove(agent);
            }
            else if (!IsEnabled)
            {
                agent.Teleport(Position);
                agent.IsLocked = true;
                crowd.Add(agent);
            }
        }
    }

    public Vector3 Position { get; private set; }

    public Vector3 Forward { get; set; } = Vector3.UnitZ;

    public Vector3 Velocity => IsEnabled ? agent.Velocity : Vector3.Zero;

    public float MaxSpeed { get; set; }

    /// <summary>Whether the fighter stays in place, so that others walk around it.</summary>
    public bool Locked { get; set; }

    public bool LockWhenNotMoving { get; set; } = true;

    public bool EnableRotation { get; set; } = true;

    public uint Layer { get; set; } = 1;

    public uint CollidesWith { get; set; }

    public void Move(Vector3 velocity) => desiredVelocity = velocity;

    public void Teleport(Vector3 position)
    {
        Position = position;
        agent.Teleport(position);
    }

    /// <summary>Turns towards a direction. A share of 1 turns all the way, 0.5 about half of it.</summary>
    public void Turn(Vector3 direction, float share) => Forward = Vector3.Lerp(Forward, direction.HeadingOr(Forward), share).HeadingOr(Forward);

    /// <summary>
    /// Moves the fighter to the position that the crowd simulation has calculated, and tells the simulation where the fighter wants to go next.
    /// </summary>
    public void OnUpdate()
    {
        if (!IsEnabled)
            return;
        Position = agent.Position;
        if (LockWhenNotMoving)
            Locked = desiredVelocity == Vector3.Zero;
        skipped = (skipped + 1) % SkipFrames;
        if (skipped == 0)
        {
            agent.MaxSpeed = MaxSpeed;
            agent.IsLocked = Locked;
            agent.Layer = Layer;
            agent.CollidesWith = CollidesWith;
            agent.Wish = Locked ? Vector3.Zero : desiredVelocity + WallPush();
        }

        var velocity = agent.Velocity;
        if (EnableRotation && velocity != Vector3.Zero)
            Turn(velocity, Fight.StepSeconds * RotationSpeed * Math.Min(velocity.Length(), FullTurnSpeed));
    }

    private Vector3 WallPush()
    {
        var place = new Vector2(Position.X, Position.Z);
        var push = Vector2.Zero;
        foreach (var wall in crowd.WallsNear(Position))
        {
            var away = place - wall.Nearest(place);
            if (away.LengthSquared() is > 0.01f and < WallPushRange * WallPushRange and var square)
                push += away / square;
        }

        return new Vector3(push.X, 0, push.Y);
    }
}
