namespace Hufu.Battle;

/// <summary>
/// A projectile. It flies to a fighter or a point, reports its hits and stays visible for a while. After that the object is reused for another shot
/// of the same name, with a new <see cref="Serial"/>.
/// </summary>
public abstract class ProjectileBase
{
    private IHitReceiver? receiver;

    private protected ProjectileBase(string name, ProjectileData data)
    {
        Name = name;
        Data = data;
    }

    public string Name { get; }

    public ProjectileData Data { get; }

    /// <summary>Unique number of the shot in the fight. Projectile objects are reused, so the object itself doesn't identify a shot.</summary>
    public int Serial { get; internal set; }

    public Vector3 Position { get; private protected set; }

    /// <summary>The position before the last step.</summary>
    public Vector3 PreviousPosition { get; private set; }

    /// <summary>The direction of flight, with length 1.</summary>
    public Vector3 Direction { get; private protected set; }

    public SoldierControllerBase Sender { get; private set; }

    /// <summary>Null for a shot at a point.</summary>
    public SoldierControllerBase? Target { get; private protected set; }

    /// <summary>Whether the projectile has arrived. It may stay visible after that.</summary>
    public bool HasHit { get; private set; }

    public float SecondsFlown { get; private set; }

    public float SecondsSinceHit { get; private set; }

    /// <summary>The skill that shot the projectile. Null for a normal attack.</summary>
    public HeroSkill? Skill { get; private set; }

    /// <summary>Number of earlier hits of this shot: 0 during the first hit, 1 during the second, and so on.</summary>
    internal int Hits { get; private set; }

    private protected Vector3 AimPoint { get; set; }

    /// <summary>Whether the projectile reports hits even if the target has died or fled.</summary>
    private protected virtual bool AlwaysHits => false;

    internal void Shoot(SoldierControllerBase sender, SoldierControllerBase target, IHitReceiver receiver, HeroSkill? skill = null)
    {
        Target = target;
        this.receiver = receiver;
        Skill = skill;
        Start(sender, AimAt(target));
    }

    /// <summary>Shoots at a point. Such a shot hits nobody.</summary>
    internal void Shoot(SoldierControllerBase sender, Vector3 point)
    {
        Target = null;
        receiver = null;
        Skill = null;
        Start(sender, point);
    }

    /// <summary>Sets <see cref="PreviousPosition"/> to the current position. Called at the start of each step, before the projectile moves.</summary>
    internal void Rest() => PreviousPosition = Position;

    /// <summary>Advances by one step. Returns true once the projectile can be removed.</summary>
    internal bool OnUpdate()
    {
        if (HasHit)
        {
            SecondsSinceHit += Fight.StepSeconds;
        }
        else
        {
            SecondsFlown += Fight.StepSeconds;
            HasHit = UpdatePosition();
            if (!HasHit)
                return false;
            if (!AlwaysHits && Target is not { CanBeSelected: true })
                receiver = null;
        }

        var times = Data.HitTimes;
        for (; receiver != null && Hits < Math.Max(1, times.Length) && (times.Length == 0 || times[Hits] <= SecondsSinceHit); Hits++)
            receiver.OnHitTarget(this, Target!);
        return SecondsSinceHit >= Data.LifeTime;
    }

    private protected static Vector3 AimAt(SoldierControllerBase target) => target.Position + Vector3.UnitY * target.Body.Height;

    private protected virtual void Launch()
    {
    }

    /// <summary>Advances the flight by one step. Returns true on arrival.</summary>
    private protected abstract bool UpdatePosition();

    private void Start(SoldierControllerBase sender, Vector3 aimPoint)
    {
        Sender = sender;
        AimPoint = aimPoint;
        HasHit = false;
        Hits = 0;
        SecondsFlown = 0;
        SecondsSinceHit = 0;
        Position = sender.Position + Vector3.UnitY * sender.Body.Muzzle;
        Direction = aimPoint == Position ? sender.Forward : (aimPoint - Position).Unit();
        Launch();
        Rest();
    }
}
