using Hufu.Game.Core;
using Hufu.Tables;

namespace Hufu.Game.State;

/// <summary>
/// A condition for the heroes sent on a governance task: a minimum for the sum of one of their values, a certain hero, or only heroes of one sex.
/// </summary>
/// <param name="Value">The required sum, the hero's class or the sex.</param>
/// <param name="Points">The score for meeting a condition about a certain hero or the sex.</param>
public readonly record struct GovernanceCondition(GovernanceDemand Kind, int Value, int Points)
{
    /// <summary>The score for exactly reaching the required sum.</summary>
    public const int FullScore = 100;

    public string Title => Kind switch
    {
        GovernanceDemand.Hero => HeroHeroClassTable.Instance.findById(Value) is { } hero ? Util._T(hero.Name1) + Util._T("LOC_UI_ADV_CONDITION_ONE_TITLE") : "",
        GovernanceDemand.Power => Util._T("LOC_UI_ADV_CONDITION_TWO_TITLE"),
        GovernanceDemand.Sex => Util._T("LOC_UI_ADV_CONDITION_THREE_TITLE"),
        _ => IsSum ? Util._T($"LOC_UI_FONT_SANS_GENERALS_{Kind.ToString().ToUpperInvariant()}") : "",
    };

    public string Icon => Kind switch
    {
        GovernanceDemand.Hero => "EnemyDetail_SoldierIcon",
        GovernanceDemand.Power => "EnemyDetail_PowerIcon",
        GovernanceDemand.Sex => "Guild_GuildLVUp",
        _ => IsSum ? $"AdvGov_{Kind}" : "",
    };

    public bool IsSum => Kind is >= GovernanceDemand.Power and <= GovernanceDemand.Leadership;

    /// <summary>Parses a text of the form "kind;value;points".</summary>
    public static GovernanceCondition Parse(string text)
    {
        var numbers = Util.GetListData(text);
        return new((GovernanceDemand)numbers.ElementAtOrDefault(0), numbers.ElementAtOrDefault(1), numbers.ElementAtOrDefault(2));
    }

    /// <summary>Returns what a hero adds to the sum.</summary>
    public int ValueOf(LocalHeroData hero) => Kind switch
    {
        GovernanceDemand.Power => hero.GetCurrentPower(),
        GovernanceDemand.Strength => hero.Strength,
        GovernanceDemand.Wisdom => hero.Wisdom,
        GovernanceDemand.Luck => hero.Luck,
        GovernanceDemand.Charm => hero.Charm,
        GovernanceDemand.Leadership => hero.Leadership,
        _ => 0,
    };

    /// <summary>Returns the name and amount of what a hero adds to the sum. Null if the condition isn't about a sum.</summary>
    public string? HeroTitle(LocalHeroData hero) => Kind switch
    {
        GovernanceDemand.Power => "LOC_UI_FONT_10370",
        GovernanceDemand.Strength => "LOC_UI_FONT_11216",
        GovernanceDemand.Wisdom => "LOC_UI_FONT_11218",
        GovernanceDemand.Luck => "LOC_UI_FONT_11219",
        GovernanceDemand.Charm => "LOC_UI_FONT_11217",
        GovernanceDemand.Leadership => "LOC_UI_FONT_11215",
        _ => null,
    } is { } key ? $"{Util._T(key)} {ValueOf(hero)}" : null;

    public bool IsMet(IEnumerable<LocalHeroData> heroes)
    {
        var wanted = Value;
        return Kind switch
        {
            GovernanceDemand.Hero => heroes.Any(hero => hero.BaseHeroData.Class == wanted),
            GovernanceDemand.Sex => heroes.All(hero => (int)hero.Sex == wanted),
            _ => IsSum && heroes.Sum(ValueOf) >= wanted,
        };
    }

    /// <summary>Returns the score of the heroes. For a sum it is their percentage of the required value, which can exceed 100.</summary>
    public int Score(IEnumerable<LocalHeroData> heroes)
    {
        if (!IsSum)
            return IsMet(heroes) ? Points : 0;
        return Value > 0 ? (int)(heroes.Sum(ValueOf) / (float)Value * FullScore) : FullScore;
    }
}
