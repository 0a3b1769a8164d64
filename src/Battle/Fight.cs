using Hufu.Engine;

namespace Hufu.Battle;

/// <summary>
/// A field battle without graphics. It takes commands, advances in fixed steps and reports events to its <see cref="Listener"/>. A view reads the
/// current state from its legions, fighters and projectiles.
/// </summary>
public sealed class Fight
{
    public const float StepSeconds = 1f / 30;

    private const float AttendDelay = 1;
    private const int CrowdedLegions = 6;

    /// <summary>
    /// From this number of fighters on, the <see cref="Crowd"/> updates each fighter less often. A fight with ten full legions is just below this
    /// limit.
    /// </summary>
    private const int LargeCrowd = 380;

    private readonly List<SoldierControllerBase> fighters = new(512);
    private readonly List<SoldierControllerBase> fallen = new(512);
    private int gameSteps;
    private bool hasBegun;
    private bool isFinished;

    public Fight(FightSetup setup)
    {
        Content = setup.Content;
        Field = setup.Field;
        Random = new BattleRandom(setup.Seed);
        LooksRandom = new BattleRandom(~setup.Seed);
        Field.AddWallsTo(Crowd);
        Skills = new SkillLibrary(this);
        Shots = new ProjectileFactory(this);
        Legions = new LegionManager(this);
        Legions.LoadLegion(setup.Heroes, setup.Opponents);
        Log.AddBattleStartOrEndLog(Legions, Statistics, isBattleStart: true);
        Placement = new Placement(this, setup.Positions, setup.OpponentPositions);
        Legions.PreloadHeroSkillsAndProjectiles();
        Shots.Prepare(Preloads);
        foreach (var legion in Legions.MyLegions)
            legion.Hero.ManualCastSkill = setup.IsCommanded;
    }

    /// <summary>
    /// Raised when an exception occurs during the fight. The fight then continues. If the event has no subscribers, <see cref="Step"/> throws the
    /// exception instead.
    /// </summary>
    public event Action<Exception>? OnException;

    public IFightListener Listener { get; set; } = new Nobody();

    /// <summary>
    /// Whether <see cref="IFightListener.RangeSearched"/> is called when a skill searches for targets by their distance. Only needed to debug skills.
    /// </summary>
    public bool TellsRanges { get; set; }

    public BattleContent Content { get; }

    public Battlefield Field { get; }

    public LegionManager Legions { get; }

    public Placement Placement { get; }

    /// <summary>All fighters ever created for this fight, including hidden and dead ones. The index is the fighter's id.</summary>
    public IReadOnlyList<SoldierControllerBase> Fighters => fighters;

    /// <summary>Projectiles in flight, and those that stay visible for a while after their hit.</summary>
    public IReadOnlyList<ProjectileBase> Projectiles => Shots.Active;

    public BattleInfoCollector Statistics { get; } = new();

    public CollectBattleInfoLog Log { get; } = new();

    /// <summary>The effects and projectiles that the legions and their skills may need.</summary>
    public BattlePreloads Preloads { get; } = new();

    /// <summary>Once this is <see cref="GameState.GAME_STATE_RESULT"/>, it can't change any more.</summary>
    public GameState State
    {
        get;
        set => field = field == GameState.GAME_STATE_RESULT ? field : value;
    }

    /// <summary>Whether the player has won. Only valid once <see cref="State"/> is <see cref="GameState.GAME_STATE_RESULT"/>.</summary>
    public bool IsWin { get; private set; }

    public bool IsRetreat { get; private set; }

    public bool IsGameStart => gameSteps > 0;

    /// <summary>Seconds fought so far, without pauses.</summary>
    public float Time => gameSteps * StepSeconds;

    public bool HasContact { get; private set; }

    /// <summary>Whether both sides still have enough legions for the sound of a large battle.</summary>
    public bool IsCrowded => (Legions.CountAlive(LegionCamp.LEGION_CAMP_1), Legions.CountAlive(LegionCamp.LEGION_CAMP_2))
        is ( >= 2 and var own, >= 2 and var others) && own + others >= CrowdedLegions;

    /// <summary>Whether the routes requested by <see cref="AutoSeek"/> are still being calculated.</summary>
    public bool IsSeeking => Legions.IsSeeking;

    internal bool IsRunning => State == GameState.GAME_STATE_GAME;

    /// <summary>Random numbers for everything that affects the outcome.</summary>
    internal BattleRandom Random { get; }

    /// <summary>
    /// Random numbers for graphics and sound only. They are separate from those of the fight, because graphics and sound must not change its outcome.
    /// </summary>
    internal BattleRandom LooksRandom { get; }

    internal Crowd Crowd { get; } = new() { LargeCrowd = LargeCrowd };

    internal BattleTimers Timers { get; } = new();

    internal SkillLibrary Skills { get; }

    internal ProjectileFactory Shots { get; }

    public DamageFactors DamageFactors { get; } = new();

    /// <summary>Sends every legion towards the nearest enemy legion. The routes are calculated one after the other during the next steps.</summary>
    /// <param name="hasOrders">Returns true for legions that keep their current route.</param>
    public void AutoSeek(Predicate<LegionControllerBase>? hasOrders = null) => Legions.AutoSeek(hasOrders);

    /// <summary>Starts the fight, or continues it after a pause.</summary>
    public void BeginBattle()
    {
        if (!hasBegun && State != GameState.GAME_STATE_RESULT)
        {
            hasBegun = true;
            Placement.Close();
            foreach (var legion in Legions.All)
                legion.SetAllRVOEnabled(true);
            Timers.Add(AttendDelay, _ => Skills.Triggers.TriggerAttend(Legions));
            AnnounceFates();
        }

        State = GameState.GAME_STATE_GAME;
    }

    /// <summary>Gives up the battle. Returns false if it was already decided.</summary>
    public bool Retreat()
    {
        if (!Decide(isWin: false))
            return false;
        return IsRetreat = true;
    }

    /// <summary>Ends the battle with a victory of the player. Returns false if it was already decided.</summary>
    public bool Skip() => Decide(isWin: true);

    /// <summary>Applies the effect of one of the player's ultimate skills.</summary>
    public void ApplyUltimate(int skillId) => UltimateSkills.Apply(Legions, skillId);

    /// <summary>
    /// Call this when the battle is decided, before its result is reported. Logs the final state and removes the summoned legions of both camps.
    /// </summary>
    public void Finish()
    {
        if (isFinished)
            return;
        isFinished = true;
        Log.AddBattleStartOrEndLog(Legions, Statistics, isBattleStart: false);
        Legions.RemoveSummons();
    }

    /// <summary>
    /// Advances by <see cref="StepSeconds"/>. While the fight isn't running, only idle animations, fading bodies and route finding go on.
    /// </summary>
    public void Step()
    {
        try
        {
            Advance();
        }
        catch (Exception error) when (CanReport)
        {
            ReportBattleException(error);
        }

        if (!IsRunning)
            return;
        if (Legions.CheckAllLegionDead(LegionCamp.LEGION_CAMP_1))
            Decide(isWin: false);
        else if (Legions.CheckAllLegionDead(LegionCamp.LEGION_CAMP_2))
            Decide(isWin: true);
    }

    internal bool CanReport => OnException != null;

    internal void ReportBattleException(Exception error) => OnException?.Invoke(error);

    internal int Enlist(SoldierControllerBase fighter)
    {
        fighters.Add(fighter);
        return fighters.Count - 1;
    }

    /// <summary>Animates the body of a dead fighter until it has faded.</summary>
    internal void AddFallen(SoldierControllerBase fighter) => fallen.Add(fighter);

    internal void StartFirstContactIfNeed(SoldierControllerBase fighter)
    {
        if (HasContact)
            return;
        HasContact = true;
        Listener.FirstContact(fighter);
    }

    private void Advance()
    {
        foreach (var fighter in fighters)
            fighter.PreviousPosition = fighter.Position;
        for (var i = fallen.Count - 1; i >= 0; i--)
        {
            if (!fallen[i].UpdateDead())
                fallen.FastRemove(i);
        }

        if (IsRunning)
        {
            gameSteps++;
            Crowd.Step(StepSeconds);
        }

        Shots.Update();
        Placement.Update();
        Legions.Update();
        if (IsRunning)
            Timers.Update();
    }

    private bool Decide(bool isWin)
    {
        if (State == GameState.GAME_STATE_RESULT)
            return false;
        IsWin = isWin;
        State = GameState.GAME_STATE_RESULT;
        return true;
    }

    /// <summary>
    /// Announces the active fates of the player's heroes. A fate is a bonus for certain heroes in the same team. Each fate is announced only once,
    /// although several heroes share it.
    /// </summary>
    private void AnnounceFates()
    {
        var announced = new HashSet<int>();
        foreach (var legion in Legions.MyLegions.Where(static legion => legion.IsAlive))
        {
            foreach (var id in legion.HeroData.ActiveFates)
            {
                if (EffectFateTable.Instance.findById(id) is { } fate && announced.Add(fate.Fateclass))
                    Listener.FateAnnounced(legion.Hero, fate);
            }
        }
    }

    private sealed class Nobody : IFightListener;
}
