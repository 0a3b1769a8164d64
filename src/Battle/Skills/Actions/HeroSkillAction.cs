namespace Hufu.Battle;

/// <summary>One step of a skill: it does one thing to the targets of its filter, and then the next step of its chain runs.</summary>
internal abstract class HeroSkillAction
{
    private readonly FilterBase filter;
    private readonly HeroSkillAction? next;

    protected HeroSkillAction(Fight fight, HeroSkillActionData data)
    {
        Fight = fight;
        Data = data;
        filter = fight.Skills.Filters.CreateFilter(data.TargetFilters);
        next = fight.Skills.CreateAction(data.NextAction);
        Targets = new List<ISkillTarget>(FilterBase.CapacityFor(filter.IsLegionType));
    }

    protected Fight Fight { get; }

    protected HeroSkillActionData Data { get; }

    /// <summary>What its formulas see.</summary>
    protected SkillActionExpressionData Expr { get; } = new();

    /// <summary>The living targets of the present run.</summary>
    protected List<ISkillTarget> Targets { get; }

    /// <summary>It can act on single fighters; otherwise a filter that chooses fighters gives it no target.</summary>
    protected virtual bool TakesFighters => false;

    /// <summary>The number of targets that the next action is told.</summary>
    protected virtual int TargetCount => Targets.Count;

    /// <summary>A filter that it has besides that of its targets.</summary>
    protected FilterBase? SecondFilter { get; init; }

    /// <summary>Runs the chain that begins here.</summary>
    public void StartExecute(HeroSkill skill, SoldierControllerBase? target)
    {
        Fight.Skills.Filters.SetCurrent(skill.Owner, target);
        for (var action = this; action != null; action = action.next)
        {
            action.filter.Reset();
            action.SecondFilter?.Reset();
        }

        Fight.Log.AddSkillExecuteLog(Data, skill.Owner);
        var previousCount = 0;
        for (var action = this; action != null; action = action.next)
            previousCount = action.Run(skill, previousCount);
    }

    public void PreloadChain(HeroSkill skill, BattlePreloads preloads)
    {
        preloads.PreloadSceneSfx(Data.EffectName);
        Preload(skill, preloads);
        next?.PreloadChain(skill, preloads);
    }

    protected virtual void Preload(HeroSkill skill, BattlePreloads preloads)
    {
    }

    protected abstract void Execute(HeroSkill skill);

    /// <summary>An empty condition holds for nobody.</summary>
    protected bool CheckCondition(ISkillTarget target) => Data.ConditionCell.Test(Expr.SetTarget(target.Fighter));

    protected LegionControllerBase? DrawLegion() => Targets.Count > 0 ? Fight.Random.Pick(Targets).Legion : null;

    private int Run(HeroSkill skill, int previousCount)
    {
        if (filter.IsLegionType || TakesFighters)
            filter.GetResult(Targets);
        Expr.Init(skill, Targets.Count, previousCount);
        Execute(skill);
        return TargetCount;
    }
}
