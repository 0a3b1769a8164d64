/*
 * Draws without replacement from the parent's result, or takes all of it if the limit covers it,
 * without using random numbers.
 */
namespace Hufu.Battle;

/// <summary>Picks the given number of targets at random.</summary>
internal sealed class FilterRandom(Fight fight, HeroSkillFilterData row, FilterBase parent) : FilterBase(fight, parent.IsLegionType, parent)
{
    private readonly List<ISkillTarget> scope = parent.Result;
    private readonly List<ISkillTarget> urn = new(CapacityFor(parent.IsLegionType));

    protected override void Choose()
    {
        if (row.RandomLimit >= scope.Count)
        {
            Result.AddRange(scope);
            return;
        }

        // Draws from a copy, because removing entries from scope would change the parent's own
        // result.
        urn.Clear();
        urn.AddRange(scope);
        while (Result.Count < row.RandomLimit)
        {
            var index = Fight.Random.Range(0, urn.Count);
            Result.Add(urn[index]);
            urn.FastRemove(index);
        }
    }
}
