namespace Hufu.Battle;

/// <summary>
/// Returns the targets that were passed to <c>Set</c>, for example the legion that uses a skill. Leaves out defeated legions. Other filters can
/// select some of these targets.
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
