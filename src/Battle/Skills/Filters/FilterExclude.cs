namespace Hufu.Battle;

/// <summary>Selects the targets of one filter, except those that another filter has selected too.</summary>
internal sealed class FilterExclude(Fight fight, FilterBase parent, FilterBase excluded) : FilterBase(fight, parent.IsLegionType, parent, excluded)
{
    private readonly (FilterBase Parent, FilterBase Excluded) inputs = (parent, excluded);

    protected override void Choose()
    {
        var mark = Mark(inputs.Excluded);
        foreach (var target in inputs.Parent.Result)
        {
            if (target.Mark != mark)
                Result.Add(target);
        }
    }
}
