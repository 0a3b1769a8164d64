using Hufu.Engine;
using Hufu.Game.State;

namespace Hufu.Battle;

/// <summary>
/// A hero and the soldiers he leads, all of one kind. The legion moves as one body while its fighters run to their places in it;
/// once it has met its enemy they fight on their own.
/// </summary>
public abstract partial class LegionControllerBase : ISkillTarget
{
    private const float LeastMorale = 0.01f;
    private const float MostMorale = 2;
    private const float MoraleOfDefeat = 0.1f;
    private const float CentreRadius = 2;
    private const float CentreNeighbourDistance = 0.1f;

    /// <summary>A share of a soldier that is too small to stand for one.</summary>
    private const float LeastShare = 0.01f;

    private protected LegionControllerBase(Fight fight, LegionCamp camp, int id, LocalHeroData heroData, bool isSummoned)
    {
        Fight = fight;
        Camp = camp;
        Id = id;
        HeroData = heroData;
        IsSummoned = isSummoned;
        Kind = LegionKind.Of(heroData.BaseHeroData.SoldierType);
        Tuning = SoldierSoldierTable.Instance.findByType(SoldiersOfLegion)
            ?? throw new InvalidDataException($"The soldier table has no row for {SoldiersOfLegion}.");
        RVO = new RVOController(fight.Crowd, this, CentreRadius, CentreNeighbourDistance) { MaxSpeed = StartSpeed };
        PathSeeker = new PathSeeker(fight.Field.Map);
        Sounds = new BattleSoundPlayer(this);
        Soldiers = new List<SoldierControllerBase>(Kind.MaxNumber);
        pattern = new FormationShape.Slot[Kind.MaxNumber];
        slots = new Vector3[Kind.MaxNumber];
        jitter = new Vector3[Kind.MaxNumber];
        onIdlePath = OnIdlePathComplete;
        onPatrolPath = OnPatrolPathComplete;
        onEscapePath = OnEscapePathComplete;
        InitFactors();
        ResetRandomOffset();
        MaxSoldiersHealth = baseSoldiersHealth = WithExternEffect(COEffectType.SOLDIER_POWER, FourPropertiesType.TYPE_SOLDIERS);
        Hero = CreateFighter(isHero: true, heroData.GetCurrentFourProperties(FourPropertiesType.TYPE_ATTACK),
            WithExternEffect(COEffectType.BLOOD, FourPropertiesType.TYPE_HEALTH), Math.Clamp(1 - heroData.HeroLostHp, 0, 1));
        InitSoldiers();
        SkillQueue = new SkillQueue(Hero);
    }

    public Fight Fight { get; }

    public LegionCamp Camp { get; }

    /// <summary>The player leads it.</summary>
    public bool IsOwn => Camp == LegionCamp.LEGION_CAMP_1;

    /// <summary>What its camp is called in the names of sprites, effects and sounds.</summary>
    public string CampName => IsOwn ? "My" : "Opponent";

    /// <summary>Its number in its camp; summoned legions have numbers of their own, from 100 on.</summary>
    public int Id { get; }

    /// <summary>The legion's own copy of its hero's record.</summary>
    public LocalHeroData HeroData { get; }

    /// <summary>One of the six kinds that the tables know.</summary>
    public SoldierType SoldiersOfLegion => Kind.Type;

    /// <summary>Also when he has fallen, or was too badly wounded to come.</summary>
    public SoldierControllerBase Hero { get; }

    /// <summary>The living fighters, the hero first while he lives.</summary>
    public List<SoldierControllerBase> Soldiers { get; }

    /// <summary>What the player wants the hero to cast.</summary>
    public SkillQueue SkillQueue { get; }

    public BattleSoundPlayer Sounds { get; }

    /// <summary>Defeat is final, and a dash runs to its end: neither is left by setting another state.</summary>
    public LegionState State
    {
        get
        {
            if (IsDefeated)
                return LegionState.LEGION_STATE_DEFEATED;
            return dash != null ? LegionState.LEGION_STATE_DASH : field;
        }

        set;
    } = LegionState.LEGION_STATE_PATROL;

    public LegionControllerBase? TargetLegion { get; set; }

    public bool IsAlive => Soldiers.Count > 0 && !IsDefeated;

    public bool IsSummoned { get; }

    /// <summary>Waiting to be summoned, or between the two ends of a teleport.</summary>
    public bool IsHidden { get; internal set; }

    /// <summary>Marked by the player.</summary>
    public bool IsSelected { get; set; }

    /// <summary>Seconds that a summoned legion still has.</summary>
    public float Lifetime { get; internal set; } = float.MaxValue;

    public float Morale { get; internal set => field = Math.Clamp(value, LeastMorale, MostMorale); } = 1;

    /// <summary>One of its fighters has struck or shot.</summary>
    public bool HasContactEnemy { get; internal set; }

    /// <summary>The full health of all soldiers, without the hero.</summary>
    public float MaxSoldiersHealth { get; private set; }

    public float SoldiersHealth
    {
        get
        {
            var sum = 0f;
            foreach (var fighter in Soldiers)
                sum += fighter.IsHero ? 0 : fighter.Hp;
            return sum;
        }
    }

    /// <summary>Of all who are in the list, the hero too.</summary>
    public float TotalHealth => SoldiersHealth + Hero.Hp;

    /// <summary>The side of the square that the formation covers at rest.</summary>
    public float Width => Kind.Width;

    /// <summary>What the names of the hero's own sounds begin with.</summary>
    public string HeroSoundPrefix => field ??= $"{CampName}Hero{Id}";

    internal LegionKind Kind { get; }

    internal SoldierSoldierData Tuning { get; }

    internal RVOController RVO { get; }

    /// <summary>The layer of the crowd that its fighters belong to; one who lags behind avoids only these.</summary>
    internal uint SoldierLayer { get; private set; }

    /// <summary>The layers of all legions.</summary>
    internal uint NormalLayer { get; private set; }

    /// <summary>Whom the legion's centre follows in battle: its hero, or a soldier where it came without one.</summary>
    internal SoldierControllerBase Leader => Hero.IsAlive || Soldiers.Count == 0 ? Hero : Soldiers[0];

    LegionControllerBase ISkillTarget.Legion => this;

    SoldierControllerBase ISkillTarget.Fighter => Leader;

    int ISkillTarget.Mark { get; set; }

    private bool IsDefeated { get; set; }

    private protected virtual float StartSpeed => OriginMoveSpeed;

    /// <summary>The hero's property with the bonuses that he brought.</summary>
    internal int Property(FourPropertiesType type) => HeroData.GetCurrentFourPropertiesOfBuff(type);

    internal void SetRVOLayer(uint layer, uint normalLayer)
    {
        SoldierLayer = layer;
        NormalLayer = normalLayer;
        foreach (var fighter in Soldiers)
            fighter.RVO.Layer = fighter.RVO.CollidesWith = layer;
    }

    internal void SetAllRVOEnabled(bool isEnabled)
    {
        RVO.IsEnabled = isEnabled && IsAlive;
        foreach (var fighter in Soldiers)
            fighter.RVO.IsEnabled = isEnabled && IsAlive;
    }

    internal void OnUpdate()
    {
        if (IsAlive && Lifetime != float.MaxValue && (Lifetime -= Fight.StepSeconds) <= 0)
            Vanish();
        var isFighting = IsAlive && Fight.IsRunning;
        if (isFighting)
        {
            RVO.OnUpdate();
            UpdateBuff();
        }

        // One who leaves the list is replaced by the last, who then may miss this step.
        for (var i = 0; i < Soldiers.Count; i++)
            Soldiers[i].OnUpdate();
        Sounds.Update();
        PathSeeker.Step();
        if (!isFighting || !IsAlive || IsHidden)
            return;
        SkillQueue.Update();
        UpdateAbnormalStatus();
        UpdateState();
    }

    /// <summary>Takes out one who has died or has run away.</summary>
    internal void RemoveSoldier(SoldierControllerBase soldier)
    {
        soldier.Leave();
        if (Soldiers.IndexOf(soldier) is >= 0 and var index)
            Soldiers.FastRemove(index);
        if (soldier.IsHero)
            LegionIsDefeated();
        if (IsAlive)
            return;
        RVO.IsEnabled = false;
        ClearBuffs();
        Sounds.Update();
    }

    /// <summary>Heals all fighters evenly, by no more than the legion lacks.</summary>
    internal void HealMe(float heal, SoldierControllerBase? healer)
    {
        var lack = Property(FourPropertiesType.TYPE_SOLDIERS) + Property(FourPropertiesType.TYPE_HEALTH) - TotalHealth;
        var share = Math.Min(heal, Math.Max(0, lack)) / Soldiers.Count;
        foreach (var fighter in Soldiers)
            fighter.HealMe(share, healer);
    }

    /// <summary>Brings back soldiers with so much health, as long as there are places for them.</summary>
    internal void Relive(float health)
    {
        var each = Property(FourPropertiesType.TYPE_SOLDIERS) / (float)(Kind.MaxNumber - 1);
        CalculatePosition(isInit: true, isIdle: true);
        for (; health > 0 && each > 0 && Soldiers.Count < Kind.MaxNumber; health -= each)
        {
            var soldier = CreateFighter(isHero: false, HeroData.CalcSoldierAttack(), each, Math.Min(health / each, 1));
            var slot = slots[Soldiers.Count - 1];
            soldier.InitPosition(slot - TargetPosition + Position);
            soldier.TargetPosition = slot;
            soldier.RVO.Layer = SoldierLayer;
            soldier.RVO.CollidesWith = NormalLayer;
            soldier.RVO.IsEnabled = !IsHidden;
            Fight.Listener.Revived(soldier);
            Fight.Listener.Healed(soldier, soldier.Hp);
        }
    }

    /// <summary>Makes a fresh legion the mirror image of another, man for man.</summary>
    internal void InitWithSync(LegionControllerBase source)
    {
        RVO.Teleport(source.Position);
        home = source.home;
        RVO.Forward = source.Forward;
        TargetPosition = source.TargetPosition;
        wayPoints.AddRange(source.wayPoints);
        currentWayPoint = source.currentWayPoint;
        TargetLegion = source.TargetLegion;
        State = source.dash == null ? source.State : LegionState.LEGION_STATE_IDLE;
        while (Soldiers.Count > source.Soldiers.Count)
            Dismiss(Soldiers[^1]);
        for (var i = 0; i < Soldiers.Count; i++)
            Soldiers[i].CopyFrom(source.Soldiers[i]);
    }

    private float WithExternEffect(COEffectType effect, FourPropertiesType property) =>
        (1 + HeroData.GetExternEffect(effect, out var addition)) * HeroData.GetCurrentFourProperties(property) + addition;

    /// <summary>A legion that has lost soldiers starts with fewer men, all unhurt but the last.</summary>
    private void InitSoldiers()
    {
        var places = Kind.MaxNumber - 1;
        var attack = HeroData.CalcSoldierAttack();
        for (var left = (1 - Math.Clamp(HeroData.SoldierLostHp, 0, 1)) * places; left > LeastShare; left--)
            CreateFighter(isHero: false, attack, MaxSoldiersHealth / places, Math.Min(left, 1));
    }

    private SoldierControllerBase CreateFighter(bool isHero, float attack, float health, float hpPercent)
    {
        var fighter = SoldierFactory.Create(this, isHero);
        fighter.Init(attack, health, StartSpeed, hpPercent);
        if (fighter.IsAlive)
            Soldiers.Add(fighter);
        return fighter;
    }

    private void Vanish()
    {
        while (Soldiers.Count > 0)
            Dismiss(Soldiers[^1]);
    }

    private void Dismiss(SoldierControllerBase fighter)
    {
        fighter.DirectKillFromLegion();
        RemoveSoldier(fighter);
    }

    private void LegionIsDefeated()
    {
        IsDefeated = true;
        dash = null;
        foreach (var fighter in Soldiers)
            fighter.Defeat();
        foreach (var legion in Fight.Legions.All)
        {
            if (legion.IsAlive)
                legion.Morale += legion.Camp == Camp ? -MoraleOfDefeat : MoraleOfDefeat;
        }
    }
}
