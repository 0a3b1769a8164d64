/*
 * Merges the inputs in their given order, keeping the first occurrence of each target; an empty
 * list of inputs counts as a legion filter.
 */
namespace Hufu.Battle;

/// <summary>Combines the results of its inputs without duplicates.</summary>
internal sealed class FilterCombine(Fight fight, FilterBase[] inputs) : FilterBase(fight, inputs is [] or [{ IsLegionType: true }, ..], inputs)
{
    private readonly FilterBase[] parts = inputs;

    protected override void Choose()
    {
        var mark = Fight.Skills.Filters.NextMark();
        foreach (var part in parts)
        {
            foreach (var target in part.Result)
                AddOnce(target, mark);
        }
    }
}
