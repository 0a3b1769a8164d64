namespace Hufu.Battle;

/// <summary>
/// Base class of filters that select targets by a number, such as their health or distance. These filters can also limit how many targets are
/// selected. The targets with the highest or the lowest numbers are selected then.
/// </summary>
internal abstract class FilterRanked(Fight fight, HeroSkillFilterData row, params FilterBase[] inputs) : FilterBase(fight, inputs[0].IsLegionType, inputs)
{
    private readonly List<ISkillTarget> scope = inputs[0].Result;
    private readonly Ranking<ISkillTarget> ranking = new(CapacityFor(inputs[0].IsLegionType));

    protected HeroSkillFilterData Row => row;

    protected sealed override void Choose()
    {
        var sign = row.SortMode switch
        {
            SkillFilterSortMode.ASCENDING => 1,
            SkillFilterSortMode.DESCENDING => -1,
            _ => 0,
        };
        ranking.Clear();
        foreach (var target in scope)
        {
            if (Keeps(target, out var measure))
                ranking.Add(target, sign * measure);
        }

        ranking.Sort();
        var count = sign != 0 && row.SortLimit > 0 ? Math.Min(row.SortLimit, ranking.Count) : ranking.Count;
        for (var i = 0; i < count; i++)
            Result.Add(ranking[i]);
    }

    protected abstract bool Keeps(ISkillTarget target, out float measure);
}
