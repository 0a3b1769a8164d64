namespace Hufu.Battle;

/// <summary>Selects legions or fighters by the legion that they are attacking.</summary>
internal sealed class FilterLegionTarget(Fight fight, HeroSkillFilterData row, FilterBase parent, FilterBase targets)
    : FilterBase(fight, parent.IsLegionType, parent, targets)
{
    private readonly (FilterBase Parent, FilterBase Targets) inputs = (parent, targets);

    protected override void Choose()
    {
        var selectsAttackers = row.Type == SkillFilterType.LEGION_TARGET_EQUAL;
        var mark = Mark(inputs.Targets);
        foreach (var target in inputs.Parent.Result)
        {
            var isAttacker = (target.Legion.TargetLegion as ISkillTarget)?.Mark == mark;
            if (isAttacker == selectsAttackers)
                Result.Add(target);
        }
    }
}
