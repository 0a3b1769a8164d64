using Hufu.Engine;
using Hufu.Game.State;

namespace Hufu.Battle;

/// <summary>A hero and their soldiers, who are all of one type. They march in formation, but fight individually.</summary>
public abstract partial class LegionControllerBase : ISkillTarget
{
    private const float LeastMorale = 0.01f;
    private const float MostMorale = 2;
    private const float MoraleOfDefeat = 0.1f;
    private const float CentreRadius = 2;
    private const float CentreNeighbourDistance = 0.1f;

    /// <summary>Soldiers who were wounded before the battle only take part if their health is above this fraction of full health.</summary>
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

    /// <summary>Whether the legion belongs to the player.</summary>
    public bool IsOwn => Camp == LegionCamp.LEGION_CAMP_1;

    /// <summary>The word for the legion's side in the names of sprites and effects, such as "BattleMyShout".</summary>
    public string CampName => IsOwn ? "My" : "Opponent";

    /// <summary>The legion's index in its camp. Summoned legions are numbered separately, starting at 100.</summary>
    public int Id { get; }

    /// <summary>The legion's own copy of the hero's data.</summary>
    public LocalHeroData HeroData { get; }

    /// <summary>Type of the legion's soldiers. Archers who shoot a rain of arrows count as ordinary archers.</summary>
    public SoldierType SoldiersOfLegion => Kind.Type;

    /// <summary>The hero, even if dead or too badly wounded to take part in the fight.</summary>
    public SoldierControllerBase Hero { get; }

    /// <summary>The living fighters. The first one is the hero, as long as the hero is alive.</summary>
    public List<SoldierControllerBase> Soldiers { get; }

    /// <summary>The hero's skills, and the one that the player has chosen to be cast next.</summary>
    public SkillQueue SkillQueue { get; }

    public BattleSoundPlayer Sounds { get; }

    /// <summary>What the legion is doing. Setting another state doesn't stop a dash and doesn't revive a defeated legion.</summary>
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

    /// <summary>Whether the legion is off the battlefield: it waits to be summoned, or is in the middle of a teleport.</summary>
    public bool IsHidden { get; internal set; }

    public bool IsSelected { get; set; }

    /// <summary>Seconds until a summoned legion disappears.</summary>
    public float Lifetime { get; internal set; } = float.MaxValue;

    public float Morale { get; internal set => field = Math.Clamp(value, LeastMorale, MostMorale); } = 1;

    /// <summary>Whether one of the legion's fighters has attacked an enemy.</summary>
    public bool HasContactEnemy { get; internal set; }

    /// <summary>Total health of the legion's soldiers at full strength. The hero's health isn't included.</summary>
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

    /// <summary>Current health of all soldiers and the hero.</summary>
    public float TotalHealth => SoldiersHealth + Hero.Hp;

    /// <summary>Side length of the square that the formation covers at rest.</summary>
    public float Width => Kind.Width;

    /// <summary>Prefix of the names of the hero's own sounds.</summary>
    public string HeroSoundPrefix => field ??= $"{CampName}Hero{Id}";

    internal LegionKind Kind { get; }

    internal SoldierSoldierData Tuning { get; }

    internal RVOController RVO { get; }

    /// <summary>
    /// Collision layer of this legion's fighters, as a bit mask. If there are more legions than layers, some legions share a layer.
    /// </summary>
    internal uint SoldierLayer { get; private set; }

    /// <summary>
    /// The collision layers of all legions, as a bit mask. Fighters normally use this mask, so they avoid the fighters of all legions. Fighters who
    /// push through other legions, such as charging riders, use <see cref="SoldierLayer"/> instead.
    /// </summary>
    internal uint NormalLayer { get; private set; }

    /// <summary>The fighter that the legion's centre follows. This is the hero, or a soldier if the hero is too badly wounded to fight.</summary>
    internal SoldierControllerBase Leader => Hero.IsAlive || Soldiers.Count == 0 ? Hero : Soldiers[0];

    LegionControllerBase ISkillTarget.Legion => this;

    SoldierControllerBase ISkillTarget.Fighter => Leader;

    int ISkillTarget.Mark { get; set; }

    private bool IsDefeated { get; set; }

    private protected virtual float StartSpeed => OriginMoveSpeed;

    /// <summary>Returns one of the hero's battle values, such as attack or health. Buffs that were cast during the fight aren't included.</summary>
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

        // Don't use foreach, because fighters can be removed from the list during the loop. When a fighter is removed, the last fighter in the list
        // moves to the free place. If the loop has already reached this place, the moved fighter isn't updated until the next step.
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

    /// <summary>Removes a fighter that has died or fled.</summary>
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

    /// <summary>Divides healing equally among all fighters of the legion.</summary>
    /// <param name="heal">Health points for the whole legion. Limited to the health that the legion has lost.</param>
    internal void HealMe(float heal, SoldierControllerBase? healer)
    {
        var lack = Property(FourPropertiesType.TYPE_SOLDIERS) + Property(FourPropertiesType.TYPE_HEALTH) - TotalHealth;
        var share = Math.Min(heal, Math.Max(0, lack)) / Soldiers.Count;
        foreach (var fighter in Soldiers)
            fighter.HealMe(share, healer);
    }

    /// <summary>Revives soldiers until the given health is used up or the formation is full.</summary>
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

    /// <summary>Turns a new legion into a copy of another one, fighter by fighter.</summary>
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

    /// <summary>
    /// Creates the soldiers. A legion that had losses in earlier battles has fewer of them. All soldiers start with full health, except the last one,
    /// who can be wounded.
    /// </summary>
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
