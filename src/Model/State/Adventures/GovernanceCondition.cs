using Hufu.Game.Core;
using Hufu.Tables;

namespace Hufu.Game.State;

/// <summary>
/// A condition for the heroes that the player sends on a governance task. Either a certain hero must be among them, or all must have a certain sex,
/// or their values for an attribute must add up to a minimum.
/// </summary>
/// <param name="Value">The id of the required hero, the required sex or the required sum, depending on <paramref name="Kind"/>.</param>
/// <param name="Points">The score if the condition is met. Not used for sums, where the score depends on how high the sum is.</param>
public readonly record struct GovernanceCondition(GovernanceDemand Kind, int Value, int Points)
{
    /// <summary>The score if the attribute values of the chosen heroes add up to exactly the required sum.</summary>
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

    /// <summary>Returns the hero's value of the required attribute. 0 if the condition doesn't require an attribute.</summary>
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

    /// <summary>
    /// Returns the name of the required attribute and the hero's value, like "Charm 80". Null if the condition doesn't require an attribute.
    /// </summary>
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

    /// <summary>
    /// Returns the score that the heroes get for this condition. Some conditions require a sum of attribute values, for example 200 charm. The score
    /// is then the percentage of this sum that the heroes reach: 150 charm gives 75 points, and 300 charm gives 150 points. For all other conditions,
    /// the score is <see cref="Points"/> if the heroes meet the condition, and otherwise 0.
    /// </summary>
    public int Score(IEnumerable<LocalHeroData> heroes)
    {
        if (!IsSum)
            return IsMet(heroes) ? Points : 0;
        return Value > 0 ? (int)(heroes.Sum(ValueOf) / (float)Value * FullScore) : FullScore;
    }
}
