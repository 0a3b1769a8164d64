namespace Hufu.Battle;

/// <summary>A temporary effect on a legion. Each legion gets its own copy of the buff, which is reused after the buff has ended.</summary>
internal abstract class HeroSkillBuff
{
    /// <summary>
    /// Number of copies of a buff that are created before the buff is used. This is enough for one copy per legion in a battle of five legions
    /// against five. Further copies are created when they are needed.
    /// </summary>
    private const int CopiesMadeInAdvance = 10;

    private Stack<HeroSkillBuff> spares;
    private float appearSecondsLeft;

    public HeroSkillSkillBuffData Data { get; private set; }

    /// <summary>Id of the buff's class. A legion can have only one buff of each class. A new buff of the same class replaces the old one.</summary>
    public int BuffClass { get; private set; }

    /// <summary>
    /// Id of a group of buffs that can be removed together: some skill actions remove all buffs of a group from a legion. Some triggers react when a
    /// legion gets a buff of a certain group.
    /// </summary>
    public int EffectClass { get; private set; }

    /// <summary>Remaining seconds. Negative if the buff doesn't expire.</summary>
    public float RemainingTime { get; private set; }

    /// <summary>
    /// Number that the buff uses, for example how much morale the legion gains. Calculated with the formula in the buff's table row.
    /// </summary>
    public float Value { get; protected set; }

    /// <summary>Whether the visual effect that marks the start of the buff is still playing.</summary>
    public bool IsAppearing => appearSecondsLeft > 0;

    /// <summary>Bit mask of the statuses that the buff gives the legion.</summary>
    public virtual int StatusFlags => 0;

    /// <summary>The hero who cast the buff. Null if the battle itself added it.</summary>
    protected SoldierControllerBase? Source { get; private set; }

    protected float AdditionValue { get; private set; }

    /// <summary>The caster's healing bonus at the time of the cast.</summary>
    protected float HealCastFactor { get; private set; }

    protected SkillBuffExpressionData Expr { get; } = new();

    /// <summary>
    /// Creates the template of a buff. Each legion that gets the buff receives its own copy of the template. Returns null if the table has no buff
    /// with this id.
    /// </summary>
    public static HeroSkillBuff? Create(int id, int buffClass, int effectClass)
    {
        if (HeroSkillSkillBuffTable.Instance.findById(id) is not { } row)
            return null;
        var template = Make(row);
        template.BuffClass = buffClass;
        template.EffectClass = effectClass;
        template.spares = new Stack<HeroSkillBuff>(Enumerable.Range(0, CopiesMadeInAdvance).Select(_ => Make(row)));
        return template;
    }

    /// <summary>Sets the values of the buff. Call this before legions get the buff, because each legion receives a copy with these values.</summary>
    /// <param name="duration">Seconds, or 0 for the default duration.</param>
    /// <param name="additionValue">A number for the formula that calculates <see cref="Value"/>.</param>
    public void Init(SoldierControllerBase? source, float duration, float additionValue)
    {
        Source = source;
        RemainingTime = duration == 0 ? Data.DefaultDuration : duration;
        AdditionValue = additionValue;
        HealCastFactor = source?.Legion.GetFactor(SkillBuffPropertyType.HERO_HEAL_CAST) ?? 1;
        if (this is not SkillBuffProperty)
            Value = Data.ValueCell.Evaluate(Expr.Init(additionValue, source?.Fight, legion: null));
    }

    public HeroSkillBuff Clone()
    {
        var copy = spares.TryPop(out var spare) ? spare : Make(Data);
        copy.spares = spares;
        copy.BuffClass = BuffClass;
        copy.EffectClass = EffectClass;
        copy.RemainingTime = RemainingTime;
        copy.Source = Source;
        copy.Value = Value;
        copy.AdditionValue = AdditionValue;
        copy.HealCastFactor = HealCastFactor;
        return copy;
    }

    public void PreloadEffects(BattlePreloads preloads)
    {
        preloads.PreloadSceneSfx(Data.AppearEffectName);
        preloads.PreloadSceneSfx(Data.EffectName);
    }

    public void Begin(LegionControllerBase legion)
    {
        appearSecondsLeft = Data.AppearEffectName == "" ? 0 : GameBattleConfig.LEGION_BUFF_APPEAR_EFFECT_TIME;
        PlayAppearEffect(legion);
        OnBegin(legion);
    }

    /// <summary>Advances the buff by one step. Returns true when it has ended.</summary>
    public bool Update(LegionControllerBase legion)
    {
        appearSecondsLeft -= Fight.StepSeconds;
        return !OnUpdate(legion) || (RemainingTime >= 0 && (RemainingTime -= Fight.StepSeconds) <= 0);
    }

    public void End(LegionControllerBase legion)
    {
        OnEnd(legion);
        spares.Push(this);
    }

    protected virtual void OnBegin(LegionControllerBase legion)
    {
    }

    /// <summary>Returns false to end the buff early.</summary>
    protected virtual bool OnUpdate(LegionControllerBase legion) => true;

    protected virtual void OnEnd(LegionControllerBase legion)
    {
    }

    protected void PlayAppearEffect(LegionControllerBase legion)
    {
        if (Data.AppearEffectName != "")
            legion.Fight.Listener.PlayEffectOn(Data.AppearEffectName, legion.Leader, endsWithFighter: false);
    }

    private static HeroSkillBuff Make(HeroSkillSkillBuffData row)
    {
        HeroSkillBuff buff = row.Type switch
        {
            >= SkillBuffType.LEGION_HP and <= SkillBuffType.AP => new SkillBuffValueChange(),
            SkillBuffType.INTRINSIC_PROPERTY => new SkillBuffIntrinsicProperty(),
            >= SkillBuffType.PROPERTY_PERCENT and <= SkillBuffType.RESIST_CORRECT => new SkillBuffProperty(),
            SkillBuffType.FLAG => new SkillBuffFlag(),
            SkillBuffType.PASSIVE_SKILL => new SkillBuffPassiveSkill(),
            SkillBuffType.DATA => new SkillBuffData(),
            _ => throw new NotSupportedException($"SkillBuff type {row.Type} Not Support!"),
        };
        buff.Data = row;
        return buff;
    }
}
