namespace Hufu.Battle;

/// <summary>Selects targets by their distance from other fighters, for example all enemies near the hero who uses the skill.</summary>
internal sealed class FilterRange(Fight fight, HeroSkillFilterData row, FilterBase parent, FilterBase centres)
    : FilterRanked(fight, row, parent, centres)
{
    private readonly List<ISkillTarget> points = centres.Result;

    protected override void Filter()
    {
        var known = Version;
        base.Filter();
        if (!Fight.TellsRanges || Version == known)
            return;
        foreach (var point in points)
            Fight.Listener.RangeSearched(point.Fighter.Position, Row.Range, Row.Type == SkillFilterType.RANGE_GREATER_EQUAL);
    }

    protected override bool Keeps(ISkillTarget target, out float measure)
    {
        measure = float.MaxValue;
        foreach (var point in points)
            measure = Math.Min(measure, (point.Fighter.Position - target.Fighter.Position).Flat().LengthSquared());
        var rangeSqr = BattleMath.Sqr(Row.Range);
        if (Row.Type == SkillFilterType.RANGE_GREATER_EQUAL)
            return measure >= rangeSqr;

        // Don't select fighters whose legion is defeated, dashing or being teleported. They can be recognized because their collision avoidance (RVO)
        // is switched off. If the filter selects whole legions, only the distance matters.
        return measure <= rangeSqr && (IsLegionType || target.Fighter.RVO.IsEnabled);
    }
}
