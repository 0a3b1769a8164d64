namespace Hufu.Battle;

/// <summary>
/// A filter whose targets are set by calling <c>Set</c>. For example, one such filter contains only the legion that uses a skill. Other filters can
/// choose from these targets. Defeated legions are removed.
/// </summary>
internal sealed class FilterConst(Fight fight, bool isLegionType) : FilterBase(fight, isLegionType)
{
    public void Set(List<LegionControllerBase> legions)
    {
        Result.Clear();
        Result.AddRange(legions);
        Version++;
    }

    public void Set(ISkillTarget? target)
    {
        Result.Clear();
        if (target != null)
            Result.Add(target);
        Version++;
    }

    protected override void Filter() => Choose();

    protected override void Choose()
    {
        if (IsLegionType && Result.RemoveAll(static legion => !legion.IsAlive) > 0)
            Version++;
    }
}
