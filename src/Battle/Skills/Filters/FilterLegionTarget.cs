namespace Hufu.Battle;

/// <summary>
/// Selects the legions or fighters that are attacking certain legions. If the filter has the type <see
/// cref="SkillFilterType.LEGION_TARGET_NOT_EQUAL"/>, selects those that aren't attacking them.
/// </summary>
/// <param name="parent">Provides the legions or fighters to choose from.</param>
/// <param name="targets">Provides the attacked legions.</param>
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
