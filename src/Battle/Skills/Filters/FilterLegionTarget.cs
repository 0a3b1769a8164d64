namespace Hufu.Battle;

/// <summary>
/// Selects the legions that are attacking one of the <paramref name="targets"/>, or the legions that aren't. The table row decides which. If the
/// skill is aimed at single fighters, selects the fighters of these legions.
/// </summary>
internal sealed class FilterLegionTarget(Fight fight, HeroSkillFilterData row, FilterBase parent, FilterBase targets)
    : FilterBase(fight, parent.IsLegionType, parent, targets)
{
    private readonly (FilterBase Parent, FilterBase Targets) inputs = (parent, targets);

    protected override void Choose()
    {
        var mark = Mark(inputs.Targets);
        foreach (var target in inputs.Parent.Result)
        {
            var isAfterThem = (target.Legion.TargetLegion as ISkillTarget)?.Mark == mark;
            if (isAfterThem == (row.Type == SkillFilterType.LEGION_TARGET_EQUAL))
                Result.Add(target);
        }
    }
}
