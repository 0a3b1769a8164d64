namespace Hufu.Battle;

/// <summary>Selects the targets of one filter that another filter hasn't selected.</summary>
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
