namespace Hufu.Battle;

/// <summary>One action of a skill. Its filter selects the targets. A skill can have several actions, which run one after the other.</summary>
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

    /// <summary>The values that the action's formulas can read.</summary>
    protected SkillActionExpressionData Expr { get; } = new();

    protected List<ISkillTarget> Targets { get; }

    /// <summary>Whether the action can have single fighters as targets. If false, only whole legions can be targets.</summary>
    protected virtual bool TakesFighters => false;

    /// <summary>
    /// Number of targets that this action reports to the skill's next action. The formulas of the next action can read the number as <see
    /// cref="SkillActionExpressionData.PrevTargetCount"/>.
    /// </summary>
    protected virtual int TargetCount => Targets.Count;

    /// <summary>
    /// Selects the fighters or legions that the action needs in addition to its targets. For example, an action that shoots at its targets also needs
    /// shooters, and this filter selects them. Null if the action only needs targets.
    /// </summary>
    protected FilterBase? SecondFilter { get; init; }

    /// <summary>Runs this action and the rest of its chain.</summary>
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

    /// <summary>Returns whether the target meets the action's condition. An empty condition is never met.</summary>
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
