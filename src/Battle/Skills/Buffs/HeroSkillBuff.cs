namespace Hufu.Battle;

/// <summary>
/// Something that is on a legion for a time. An action keeps one as its template and each legion carries a copy, which goes back to
/// the template when it ends.
/// </summary>
internal abstract class HeroSkillBuff
{
    /// <summary>Both camps may have the same skill.</summary>
    private const int UsualCopies = 10;

    private Stack<HeroSkillBuff> spares;
    private float appearSecondsLeft;

    public HeroSkillSkillBuffData Data { get; private set; }

    /// <summary>A new buff takes the place of one of its class.</summary>
    public int BuffClass { get; private set; }

    /// <summary>Buffs are taken off by this class, and triggers wait for it.</summary>
    public int EffectClass { get; private set; }

    /// <summary>Below 0 for one that stays.</summary>
    public float RemainingTime { get; private set; }

    /// <summary>What its row's formula gives.</summary>
    public float Value { get; protected set; }

    /// <summary>The effect of its beginning is still being shown.</summary>
    public bool IsAppearing => appearSecondsLeft > 0;

    /// <summary>A bit for each status that it puts on the legion.</summary>
    public virtual int StatusFlags => 0;

    /// <summary>None where the battle itself has given it.</summary>
    protected SoldierControllerBase? Source { get; private set; }

    protected float AdditionValue { get; private set; }

    /// <summary>The source's bonus to healing when it was cast.</summary>
    protected float HealCastFactor { get; private set; }

    protected SkillBuffExpressionData Expr { get; } = new();

    /// <summary>A template; none for an id without a row.</summary>
    public static HeroSkillBuff? Create(int id, int buffClass, int effectClass)
    {
        if (HeroSkillSkillBuffTable.Instance.findById(id) is not { } row)
            return null;
        var template = Make(row);
        template.BuffClass = buffClass;
        template.EffectClass = effectClass;
        template.spares = new Stack<HeroSkillBuff>(Enumerable.Range(0, UsualCopies).Select(_ => Make(row)));
        return template;
    }

    /// <summary>Readies the template for a cast. A duration of 0 is the row's.</summary>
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

    /// <summary>True when it has expired.</summary>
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

    /// <summary>False ends it before its time.</summary>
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
