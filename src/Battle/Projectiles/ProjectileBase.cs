namespace Hufu.Battle;

/// <summary>
/// A shot: it flies to a fighter or a point, tells of its hit and lingers for a while. Then the same object serves for another
/// shot of its name, with another <see cref="Serial"/>.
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

    /// <summary>Numbers the shots of a fight.</summary>
    public int Serial { get; internal set; }

    public Vector3 Position { get; private protected set; }

    /// <summary>Where it was before the last step.</summary>
    public Vector3 PreviousPosition { get; private set; }

    /// <summary>Where it points, one unit long.</summary>
    public Vector3 Direction { get; private protected set; }

    public SoldierControllerBase Sender { get; private set; }

    /// <summary>None for a shot at a point.</summary>
    public SoldierControllerBase? Target { get; private protected set; }

    /// <summary>It has arrived and only lingers.</summary>
    public bool HasHit { get; private set; }

    public float SecondsFlown { get; private set; }

    public float SecondsSinceHit { get; private set; }

    /// <summary>The skill that has shot it.</summary>
    public HeroSkill? Skill { get; private set; }

    /// <summary>How many hits it has told of before the present one.</summary>
    internal int Hits { get; private set; }

    private protected Vector3 AimPoint { get; set; }

    /// <summary>It tells of its hit also when the target has died or fled.</summary>
    private protected virtual bool AlwaysHits => false;

    internal void Shoot(SoldierControllerBase sender, SoldierControllerBase target, IHitReceiver receiver, HeroSkill? skill = null)
    {
        Target = target;
        this.receiver = receiver;
        Skill = skill;
        Start(sender, AimAt(target));
    }

    /// <summary>A shot at a point hits nobody.</summary>
    internal void Shoot(SoldierControllerBase sender, Vector3 point)
    {
        Target = null;
        receiver = null;
        Skill = null;
        Start(sender, point);
    }

    /// <summary>Lets it be seen standing still.</summary>
    internal void Rest() => PreviousPosition = Position;

    /// <summary>True when it is over.</summary>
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

    /// <summary>Flies on for a step; true when it has arrived.</summary>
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
