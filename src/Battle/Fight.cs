using Hufu.Engine;

namespace Hufu.Battle;

/// <summary>
/// One field battle without anything to look at: it takes commands, moves on in fixed steps and tells its
/// <see cref="Listener"/> what happened. Whoever shows it reads its legions, fighters and projectiles.
/// </summary>
public sealed class Fight
{
    public const float StepSeconds = 1f / 30;

    private const float AttendDelay = 1;
    private const int CrowdedLegions = 6;

    /// <summary>A few more than ten full legions.</summary>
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

    /// <summary>Gets what goes wrong in a step, and the fight goes on. Without anybody here the error reaches the caller.</summary>
    public event Action<Exception>? OnException;

    public IFightListener Listener { get; set; } = new Nobody();

    /// <summary>For developers: the listener also hears where skills look for their targets.</summary>
    public bool TellsRanges { get; set; }

    public BattleContent Content { get; }

    public Battlefield Field { get; }

    public LegionManager Legions { get; }

    public Placement Placement { get; }

    /// <summary>Everybody who was ever made for this fight, the hidden and the dead too; the index is the fighter's id.</summary>
    public IReadOnlyList<SoldierControllerBase> Fighters => fighters;

    /// <summary>What is in the air or still lingers where it hit.</summary>
    public IReadOnlyList<ProjectileBase> Projectiles => Shots.Active;

    public BattleInfoCollector Statistics { get; } = new();

    public CollectBattleInfoLog Log { get; } = new();

    /// <summary>The effects and projectiles that the legions and their skills can ask for.</summary>
    public BattlePreloads Preloads { get; } = new();

    /// <summary>The result is final: once there, nothing else can be set.</summary>
    public GameState State
    {
        get;
        set => field = field == GameState.GAME_STATE_RESULT ? field : value;
    }

    /// <summary>Means something once the state is the result.</summary>
    public bool IsWin { get; private set; }

    public bool IsRetreat { get; private set; }

    public bool IsGameStart => gameSteps > 0;

    /// <summary>Seconds that have been fought.</summary>
    public float Time => gameSteps * StepSeconds;

    public bool HasContact { get; private set; }

    /// <summary>So many legions still fight that the din of a large battle fits.</summary>
    public bool IsCrowded => (Legions.CountAlive(LegionCamp.LEGION_CAMP_1), Legions.CountAlive(LegionCamp.LEGION_CAMP_2))
        is ( >= 2 and var own, >= 2 and var others) && own + others >= CrowdedLegions;

    /// <summary>Default routes are still being found.</summary>
    public bool IsSeeking => Legions.IsSeeking;

    internal bool IsRunning => State == GameState.GAME_STATE_GAME;

    /// <summary>Decides everything that the outcome depends on.</summary>
    internal BattleRandom Random { get; }

    /// <summary>Decides what is only seen or heard, so that waiting in a menu changes no outcome.</summary>
    internal BattleRandom LooksRandom { get; }

    internal Crowd Crowd { get; } = new() { LargeCrowd = LargeCrowd };

    internal BattleTimers Timers { get; } = new();

    internal SkillLibrary Skills { get; }

    internal ProjectileFactory Shots { get; }

    public DamageFactors DamageFactors { get; } = new();

    /// <summary>Sends every legion towards the nearest one of the other camp, one legion a step.</summary>
    /// <param name="hasOrders">Tells the legions that keep the route they have.</param>
    public void AutoSeek(Predicate<LegionControllerBase>? hasOrders = null) => Legions.AutoSeek(hasOrders);

    /// <summary>Starts the fight; called again it only lets it go on.</summary>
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

    /// <summary>Gives the battle up. False when it was decided before.</summary>
    public bool Retreat()
    {
        if (!Decide(isWin: false))
            return false;
        return IsRetreat = true;
    }

    /// <summary>Takes the battle as won without fighting it out. False when it was decided before.</summary>
    public bool Skip() => Decide(isWin: true);

    /// <summary>Lets one of the player's ultimate skills take effect.</summary>
    public void ApplyUltimate(int skillId) => UltimateSkills.Apply(Legions, skillId);

    /// <summary>Writes the end into the log and drops the summoned legions from both camps, ready for the report.</summary>
    public void Finish()
    {
        if (isFinished)
            return;
        isFinished = true;
        Log.AddBattleStartOrEndLog(Legions, Statistics, isBattleStart: false);
        Legions.RemoveSummons();
    }

    /// <summary>Moves on by <see cref="StepSeconds"/>. Outside the fight figures only stand, cheer or fade, and ways are found.</summary>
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

    /// <summary>The dead have left their legions: they are stepped from here until they have faded.</summary>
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

    /// <summary>Each class of fates is announced once, by the first legion that has it.</summary>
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
