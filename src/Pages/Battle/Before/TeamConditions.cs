using Hufu.Game.Core;
using Hufu.Game.State;
using Hufu.Game.Ui;
using Hufu.Tables;

namespace Hufu.Pages.Battle;

/// <summary>The heroes allowed in the battle of a timed activity: only those of one sex, or only those from certain countries.</summary>
internal sealed class TeamConditions
{
    private const int OfSex = 1;
    private const int OfForce = 2;

    private readonly List<(int Kind, int Value)> conditions = [];

    public TeamConditions(EnterBattleData battle)
    {
        var row = DailyLimitActivityBattleTable.Instance.find(row => row.ActivityID == battle.ActivityId && row.Difficulty == battle.Difficulty);
        foreach (var text in row?.TeamLimitCondition.Split(',') ?? [])
        {
            if (text.Split(';') is [var first, var second] && int.TryParse(first, out var kind) && int.TryParse(second, out var value))
                conditions.Add((kind, value));
        }
    }

    public SexType Sex => ValuesOf(OfSex).Select(SexOf).DefaultIfEmpty(SexType.INVALID).Last();

    public List<int> Forces => [.. ValuesOf(OfForce).Distinct()];

    /// <summary>Returns the message about the first condition that a hero violates; null if all heroes may take part.</summary>
    public string? GetIsConformCondition(List<LocalHeroData> heroes)
    {
        foreach (var (kind, value) in conditions)
        {
            if (kind == OfSex && heroes.Exists(hero => hero.Sex != SexOf(value)))
                return Util.Fill("LOC_UI_LIMIT_EVENT_NO_MANZU_1", Util._T(value == 0 ? "LOC_UI_FONT_COMMON_NAN" : "LOC_UI_FONT_COMMON_NV"));
            if (kind == OfForce && heroes.Exists(hero => hero.CardForce != value))
                return Util.Fill("LOC_UI_LIMIT_EVENT_NO_MANZU_2", Util._T(ForceForceTable.Instance.findById(value)?.Name ?? ""));
        }

        return null;
    }

    private static SexType SexOf(int value) => value == 0 ? SexType.MALE : SexType.FEMALE;

    private IEnumerable<int> ValuesOf(int kind) => conditions.Where(condition => condition.Kind == kind).Select(static condition => condition.Value);
}
