namespace Hufu.Battle;

/// <summary>
/// Filters select the targets of skills. This filter returns targets that were set beforehand, for example the legion that uses the skill. Other
/// filters can then select from these targets. Defeated legions are left out.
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
