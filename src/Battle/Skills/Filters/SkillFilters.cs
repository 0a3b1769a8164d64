using static Hufu.Tables.SkillFilterType;

namespace Hufu.Battle;

/// <summary>The filters that select the targets of skills in a fight. A filter can select from the results of other filters.</summary>
internal sealed class SkillFilters(Fight fight)
{
    private readonly Dictionary<int, FilterBase?> filters = [];
    private readonly FilterConst allLegions = new(fight, isLegionType: true);
    private readonly FilterConst sourceLegion = new(fight, isLegionType: true);
    private readonly FilterConst targetLegion = new(fight, isLegionType: true);
    private readonly FilterConst sourceSoldier = new(fight, isLegionType: false);
    private readonly FilterConst targetSoldier = new(fight, isLegionType: false);
    private int marks;

    public LegionControllerBase? Source { get; private set; }

    /// <summary>Returns a new number for marking targets. Filters mark the targets that they have found, so that none is added twice.</summary>
    public int NextMark() => ++marks;

    public void SetAllLegions(List<LegionControllerBase> legions) => allLegions.Set(legions);

    public void SetCurrent(SoldierControllerBase source, SoldierControllerBase? target)
    {
        sourceSoldier.Set(source);
        sourceLegion.Set(Source = source.Legion);
        targetSoldier.Set(target);
        targetLegion.Set(target?.Legion);
    }

    /// <summary>Combines filters with "or": a target is selected if at least one of them selects it.</summary>
    public FilterBase CreateFilter(params int[] ids) => ids is [var id] ? Find(id) : new FilterCombine(fight, [.. ids.Select(Find)]);

    private FilterBase Find(int id)
    {
        if (filters.TryGetValue(id, out var known))
            return known ?? throw new InvalidDataException($"Filter {id} leads back to itself.");
        var row = HeroSkillFilterTable.Instance.find(row => row.ID == id) ?? throw new InvalidDataException($"There is no filter {id}.");
        filters[id] = null;
        return filters[id] = row.Type switch
        {
            ALL_LEGION => allLegions,
            SOURCE_LEGION => sourceLegion,
            TARGET_LEGION => targetLegion,
            SOURCE_SOLDIER => sourceSoldier,
            TARGET_SOLDIER => targetSoldier,
            >= SELECT_HERO and <= SELECT_LEGION => new FilterTransform(fight, row, Parent()),
            EXCLUDE => new FilterExclude(fight, Parent(), CreateFilter(row.ExcludeFilters)),
            >= CAMP and <= SOLDIER_TYPE => new FilterSelect(fight, row, Parent()),
            >= PROPERTY_LESS and <= PROPERTY_GREATER_EQUAL => new FilterProperty(fight, row, Parent()),
            RANGE_LESS_EQUAL or RANGE_GREATER_EQUAL => new FilterRange(fight, row, Parent(), CreateFilter(row.RangeSourceFilters)),
            LEGION_TARGET_EQUAL or LEGION_TARGET_NOT_EQUAL => new FilterLegionTarget(fight, row, Parent(), CreateFilter(row.LegionTargetFilters)),
            RANDOM => new FilterRandom(fight, row, Parent()),
            _ => throw new NotSupportedException($"FilterType {row.Type} Not Supported"),
        };

        FilterBase Parent() => CreateFilter(row.ParentFilters);
    }
}
