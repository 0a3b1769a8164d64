namespace Hufu.Battle;

/// <summary>
/// Gives legions a new enemy to attack. The action's first filter selects these legions, and its second filter selects the possible enemies. Each
/// legion attacks a random one of these enemies.
/// </summary>
internal sealed class ActionSetTarget : HeroSkillAction
{
    private readonly List<ISkillTarget> enemies = new(FilterBase.CapacityFor(isLegionType: true));

    public ActionSetTarget(Fight fight, HeroSkillActionData data)
        : base(fight, data) => SecondFilter = fight.Skills.Filters.CreateFilter(data.TargetToFilter);

    protected override void Execute(HeroSkill skill)
    {
        if (SecondFilter!.IsLegionType)
            SecondFilter.GetResult(enemies);
        if (enemies.Count == 0)
            return;
        foreach (var target in Targets)
            target.Legion.Retarget(Fight.Random.Pick(enemies).Legion);
    }
}
