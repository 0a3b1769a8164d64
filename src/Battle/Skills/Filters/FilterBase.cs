namespace Hufu.Battle;

/// <summary>
/// Selects targets for a skill: either legions or single fighters. Most filters choose from the targets that other filters have selected. These other
/// filters are the inputs. The selection stays the same until <see cref="Reset"/> is called or an input selects other targets. So several actions of
/// a skill can have the same targets.
/// </summary>
internal abstract class FilterBase(Fight fight, bool isLegionType, params FilterBase[] inputs)
{
    private const int UsualLegions = 32;
    private const int UsualFighters = 256;

    private bool isDirty = true;
    private int versionOfInputs;

    public bool IsLegionType => isLegionType;

    /// <summary>The targets that the filter selected last. Some of them may have died since.</summary>
    public List<ISkillTarget> Result { get; } = new(CapacityFor(isLegionType));

    protected Fight Fight => fight;

    /// <summary>Increases each time <see cref="Result"/> changes.</summary>
    protected int Version { get; set; }

    public static int CapacityFor(bool isLegionType) => isLegionType ? UsualLegions : UsualFighters;

    public void Reset()
    {
        isDirty = true;
        foreach (var input in inputs)
            input.Reset();
    }

    /// <summary>Fills a list with the selected targets that are alive.</summary>
    public void GetResult(List<ISkillTarget> living)
    {
        Filter();
        living.Clear();
        foreach (var target in Result)
        {
            if (target.IsAlive)
                living.Add(target);
        }
    }

    protected virtual void Filter()
    {
        var version = 0;
        foreach (var input in inputs)
        {
            input.Filter();
            version += input.Version;
        }

        if (!isDirty && version == versionOfInputs)
            return;
        isDirty = false;
        versionOfInputs = version;
        Version++;
        Result.Clear();
        Choose();
    }

    /// <summary>Selects the targets. Afterwards, <see cref="Result"/> contains them.</summary>
    protected abstract void Choose();

    /// <summary>
    /// Marks the targets that a filter has selected, so that the caller can recognize them. Each of these targets gets the same new number as its
    /// <see cref="ISkillTarget.Mark"/>.
    /// </summary>
    /// <returns>The new number. No other target has it.</returns>
    protected int Mark(FilterBase filter)
    {
        var mark = fight.Skills.Filters.NextMark();
        foreach (var target in filter.Result)
            target.Mark = mark;
        return mark;
    }

    protected void AddOnce(ISkillTarget target, int mark)
    {
        if (target.Mark != mark)
            Result.Add(target);
        target.Mark = mark;
    }
}
