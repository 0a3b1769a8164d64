using static Hufu.Battle.NormalAnimationType;

namespace Hufu.Battle;

/// <summary>
/// A fighter of a legion, either a soldier or a hero. This class fights on foot at close range; derived classes change parts of its behaviour.
/// </summary>
public partial class SoldierControllerBase : ISkillTarget
{
    private const float LongestStartDelay = 0.5f;
    private const int CrookedDegrees = 10;

    // These factors keep a marching legion together. Lagging and Leading are limits for a fighter's remaining distance, as multiples of the legion's
    // remaining distance. Above Lagging, the fighter has fallen behind and speeds up. Below Leading, the fighter is ahead and slows down. Hurry and
    // Dawdle are the highest and the lowest speed that the fighter can reach in this way, as multiples of the legion's speed.
    private const float Lagging = 1.1f;
    private const float Leading = 0.9f;
    private const float Hurry = 1.3f;
    private const float Dawdle = 0.7f;

    private const float RoutDistance = 600;
    private const float RoutSpeed = 1.5f * 1.4f;
    private const float RoutReachedSqr = 10;

    /// <summary>A fighter avoids other fighters if the gap between their bodies is smaller than this.</summary>
    private const float Sight = 3;

    private readonly Detour detour;
    private float startTimer;
    private float readyTimer;
    private Vector3 routPoint;
    private bool isGone;

    internal SoldierControllerBase(LegionControllerBase legion, bool isHero)
    {
        Legion = legion;
        Fight = legion.Fight;
        IsHero = isHero;
        Id = Fight.Enlist(this);
        Body = Fight.Content.Figures.BodyOf(legion.SoldiersOfLegion, isHero);
        Tuning = FighterTuning.Of(legion, isHero);
        RVO = new RVOController(Fight.Crowd, this, Body.Radius, 2 * Body.Radius + Sight);
        Animation = new FighterAnimation(this, Fight.Content.Figures);
        detour = new Detour(Fight.Field, Id);
        onThreatSearch = OnThreatSearch;
        if (isHero)
            InitHeroData(legion.HeroData);
    }

    /// <summary>The index in <see cref="Fight.Fighters"/>.</summary>
    public int Id { get; }

    public LegionControllerBase Legion { get; }

    public bool IsHero { get; }

    public BodyData Body { get; }

    public FighterAnimation Animation { get; }

    public Vector3 Position => RVO.Position;

    /// <summary>
    /// The fighter's position before the latest step of the battle. On the screen, the figure moves smoothly from this position to <see
    /// cref="Position"/>. If the fighter jumps to another place, both positions are the same, so that the figure appears at the new place at once.
    /// </summary>
    public Vector3 PreviousPosition { get; internal set; }

    /// <summary>The direction in which the fighter is facing, as a horizontal vector with length 1.</summary>
    public Vector3 Forward => RVO.Forward;

    public bool IsVisible => !isGone && !(Legion.IsHidden && IsAlive);

    public bool IsSelected => Legion.IsSelected && CanBeSelected;

    public bool IsAlive => Hp > 0;

    /// <summary>
    /// Whether the fighter can be a target. The fighter must be alive, and its legion must not be defeated. The soldiers of a defeated legion flee
    /// and can't be attacked any more.
    /// </summary>
    public bool CanBeSelected => IsAlive && Legion.IsAlive;

    /// <summary>Whether the fighter has tried to move in this step.</summary>
    public bool IsMoving { get; private set; }

    internal Fight Fight { get; }

    internal FighterTuning Tuning { get; }

    internal RVOController RVO { get; }

    /// <summary>The fighter's place in the formation.</summary>
    internal Vector3 TargetPosition { get; set; }

    /// <summary>How quickly the fighter gets faster or slower: the change of speed per second, as a fraction of the legion's full speed.</summary>
    internal float StartAcceleration { get; set; } = 0.5f;

    SoldierControllerBase ISkillTarget.Fighter => this;

    int ISkillTarget.Mark { get; set; }

    internal void Init(float attack, float health, float startSpeed, float hpPercent)
    {
        NormalAttack = attack;
        baseMaxHp = health;
        MaxHp = health;
        Hp = health * hpPercent;
        RVO.MaxSpeed = startSpeed;
        rePickTime = Fight.Random.Range(RePickTime - RePickRandom, RePickTime + RePickRandom);
        isGone = !IsAlive;
        Animation.Loop(STAND);
    }

    /// <summary>
    /// Places the fighter on the battlefield. The fighter faces the same way as the legion, except for a small random angle that looks more natural.
    /// </summary>
    internal void InitPosition(Vector3 position)
    {
        Jump(TargetPosition = Fight.Field.Map.NearestWalkable(position));
        var (sine, cosine) = MathF.SinCos(float.DegreesToRadians(Fight.Random.Range(-CrookedDegrees, CrookedDegrees)));
        RVO.Forward = Legion.Forward * cosine + Legion.Forward.Right() * sine;
        RVO.Move(Vector3.Zero);
        ResetStartTime();
    }

    internal void Jump(Vector3 position) => RVO.Teleport(PreviousPosition = position);

    /// <summary>Draws a random delay, so that the fighters of a legion don't all set off at the same moment.</summary>
    internal void ResetStartTime() => startTimer = Fight.Random.Range(0, LongestStartDelay);

    internal void ResetReadyTime() => readyTimer = Fight.LooksRandom.Range(0, LongestStartDelay);

    internal void CopyFrom(SoldierControllerBase other)
    {
        Jump(Fight.Field.Map.NearestWalkable(other.Position));
        RVO.Forward = other.Forward;
        TargetPosition = other.TargetPosition;
        Target = other.Target;
        Hp = Math.Min(other.Hp, MaxHp);
    }

    /// <summary>Removes the fighter at once, without a death animation. This doesn't count as a kill, so no enemy is rewarded.</summary>
    internal void DirectKillFromLegion()
    {
        Hp = 0;
        isGone = true;
    }

    /// <summary>Takes the fighter out of the fight for good.</summary>
    internal void Leave()
    {
        Target = null;
        RVO.IsEnabled = false;
        IsMoving = false;
        ResetNormalAttack();
        EndHeroSkill();
    }

    /// <summary>Makes the fighter flee from the battlefield. Called when the legion has lost its hero.</summary>
    internal void Defeat()
    {
        routPoint = Position + (Position - Legion.Position).HeadingOr(-Forward) * RoutDistance;
        RVO.IsEnabled = false;
        RVO.MaxSpeed = Legion.FinalMoveSpeed * RoutSpeed;
    }

    /// <summary>
    /// Rushes towards the fighter's place in the formation, through everything in the way. Returns true when the fighter is less than a second away
    /// from this place.
    /// </summary>
    internal bool UpdateDash(float speed)
    {
        var way = Fight.Field.Map.NearestWalkable(TargetPosition) - Position;
        var hasArrived = way.LengthSquared() < speed * speed;
        if (hasArrived)
            Animation.Loop(IDLE);
        else
            Run(way, speed, RUN);
        return hasArrived;
    }

    internal void OnUpdate()
    {
        IsMoving = false;
        if (!Fight.IsRunning)
        {
            UpdateNotInGame();
            return;
        }

        Animation.Update();
        RVO.OnUpdate();
        RVO.Layer = Legion.SoldierLayer;
        if (IsHero && UpdateHero())
            return;
        if (IsAttacking || CurrentActiveHeroSkill is { IsAttendSkill: false } || Legion.State == LegionState.LEGION_STATE_BATTLE)
        {
            UpdateBattle();
            return;
        }

        if (attackTimer != null)
            ResetNormalAttack();
        UpdateCast();
        switch (Legion.State)
        {
            case LegionState.LEGION_STATE_DEFEATED:
                UpdateRout();
                break;
            case LegionState.LEGION_STATE_IDLE:
                RVO.LockWhenNotMoving = true;
                Halt();
                break;
            case LegionState.LEGION_STATE_MARCH or LegionState.LEGION_STATE_PATROL:
                UpdateMarch();
                break;
        }
    }

    private protected void Move(Vector3 velocity)
    {
        IsMoving = velocity != Vector3.Zero;
        RVO.Move(velocity);
    }

    private void Halt()
    {
        Move(Vector3.Zero);
        if (!IsSpecialAttack)
            Animation.Loop(IDLE);
    }

    private void Face(Vector3 direction) => RVO.Forward = direction.HeadingOr(Forward);

    /// <summary>Moves the fighter directly, without avoiding others.</summary>
    private void Run(Vector3 way, float speed, NormalAnimationType gait)
    {
        Face(way);
        RVO.Teleport(Position + way.Unit() * speed * Fight.StepSeconds);
        IsMoving = true;
        Animation.Loop(gait);
    }

    private void UpdateNotInGame()
    {
        if (Fight.State == GameState.GAME_STATE_RESULT)
            Animation.Loop(Fight.IsWin && Legion is { IsOwn: true, IsAlive: true } ? READY : IDLE);
        else if (Fight.IsGameStart)
            return;
        else if (readyTimer > 0 && (readyTimer -= Fight.StepSeconds) <= 0)
            Animation.Play(READY);
        else if (!Animation.Plays(READY))
            Animation.Loop(STAND);
        Animation.Update();
    }

    private void UpdateMarch()
    {
        stuckTimer = 0;
        lastAttacker = null;
        RVO.EnableRotation = true;
        if (startTimer > 0)
        {
            startTimer -= Fight.StepSeconds;
            Move(Vector3.Zero);
            return;
        }

        var own = Position.SqrTo(TargetPosition);
        if (own <= 1)
        {
            Halt();
            return;
        }

        var legions = Legion.Position.SqrTo(Legion.TargetPosition);
        var full = Legion.FinalMoveSpeed;
        var speed = RVO.MaxSpeed;
        var change = StartAcceleration * Fight.StepSeconds * full;
        var isLagging = own > Lagging * Lagging * legions;
        if (isLagging)
            RVO.MaxSpeed += speed < Hurry * full ? change : 0;
        else if (own < Leading * Leading * legions)
            RVO.MaxSpeed -= speed > Dawdle * full ? change : 0;
        else
            RVO.MaxSpeed += Math.Clamp(full - speed, -change, change);
        RVO.CollidesWith = isLagging ? Legion.SoldierLayer : Legion.NormalLayer;
        Move(detour.WayTo(Position, TargetPosition));
        if (!IsSpecialAttack)
            Animation.Loop(RUN);
    }

    private void UpdateRout()
    {
        var way = (routPoint - Position).Flat();
        if (way.LengthSquared() >= RoutReachedSqr)
            Run(way, RVO.MaxSpeed, RUN_DEFEATED);
        if (IsMoving && Fight.Field.IsInBattleField(Position))
            return;
        isGone = true;
        Legion.RemoveSoldier(this);
    }
}
