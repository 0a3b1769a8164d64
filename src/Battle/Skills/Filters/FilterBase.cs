namespace Hufu.Battle;

/// <summary>
/// Chooses legions or fighters out of what its inputs have chosen. It chooses anew only after a reset or when an input has, so the
/// actions of one chain meet the same targets, also where these were drawn by lot.
/// </summary>
internal abstract class FilterBase(Fight fight, bool isLegionType, params FilterBase[] inputs)
{
    private const int UsualLegions = 32;
    private const int UsualFighters = 256;

    private bool isDirty = true;
    private int versionOfInputs;

    public bool IsLegionType => isLegionType;

    /// <summary>As it was last chosen; some may have died since.</summary>
    public List<ISkillTarget> Result { get; } = new(CapacityFor(isLegionType));

    protected Fight Fight => fight;

    /// <summary>Counts its choices.</summary>
    protected int Version { get; set; }

    public static int CapacityFor(bool isLegionType) => isLegionType ? UsualLegions : UsualFighters;

    public void Reset()
    {
        isDirty = true;
        foreach (var input in inputs)
            input.Reset();
    }

    /// <summary>Puts the living among its choice into a list.</summary>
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

    /// <summary>Fills the empty result.</summary>
    protected abstract void Choose();

    /// <summary>Gives all that a filter has chosen a new mark, and tells it.</summary>
    protected int Mark(FilterBase chosen)
    {
        var mark = fight.Skills.Filters.NextMark();
        foreach (var target in chosen.Result)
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
