namespace Hufu.Battle;

/// <summary>
/// Selects targets by a single property of their legion: its side in the battle, the type of its soldiers, or the sex or country of its hero.
/// </summary>
internal sealed class FilterSelect(Fight fight, HeroSkillFilterData row, FilterBase parent) : FilterBase(fight, parent.IsLegionType, parent)
{
    private readonly List<ISkillTarget> scope = parent.Result;

    protected override void Choose()
    {
        foreach (var target in scope)
        {
            if (Admits(target.Legion))
                Result.Add(target);
        }
    }

    private bool Admits(LegionControllerBase legion) => row.Type switch
    {
        SkillFilterType.CAMP => Fight.Skills.Filters.Source is { } source && source.Camp == legion.Camp == (row.Camp == SkillFilterCampType.PLAYER),
        SkillFilterType.GENDER => legion.HeroData.Sex == row.Gender,
        SkillFilterType.FORCE => row.Force.Contains(legion.HeroData.CardForce),
        _ => (row.SoldierType & 1 << (int)legion.SoldiersOfLegion) != 0,
    };
}
