using Hufu.Engine;
using static Hufu.Tables.SkillFilterType;

namespace Hufu.Battle;

/// <summary>
/// Converts the targets that another filter has found. The type of this filter decides whether the result contains legions, all fighters, only heroes
/// or only soldiers. For example, a legion can be replaced by its soldiers.
/// </summary>
internal sealed class FilterTransform : FilterBase
{
    private readonly SkillFilterType type;
    private readonly FilterBase parent;

    public FilterTransform(Fight fight, HeroSkillFilterData row, FilterBase parent)
        : base(fight, row.Type == SELECT_LEGION, parent)
    {
        type = row.Type;
        this.parent = parent;
        if (type == (parent.IsLegionType ? SELECT_LEGION : SELECT_SOLDIER_AND_HERO))
            Log.Warning($"Filter {row.ID} No Effect, maybe mistake?");
    }

    protected override void Choose()
    {
        var mark = Fight.Skills.Filters.NextMark();
        foreach (var target in parent.Result)
        {
            if (IsLegionType)
            {
                AddOnce(target.Legion, mark);
            }
            else if (target is LegionControllerBase legion)
            {
                foreach (var fighter in legion.Soldiers)
                    Consider(fighter);
            }
            else
            {
                Consider(target.Fighter);
            }
        }
    }

    private void Consider(SoldierControllerBase fighter)
    {
        if (type != (fighter.IsHero ? SELECT_SOLDIER : SELECT_HERO))
            Result.Add(fighter);
    }
}
