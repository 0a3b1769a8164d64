using Hufu.Game.Core;
using Hufu.Tables;

namespace Hufu.Pages.Court;

/// <summary>
/// What the player wants from a master: a lesson in an attribute or a skill, or a duel. Masters are heroes whom the player can visit in cities.
/// </summary>
/// <param name="Offer">Returns the text that describes what a certain master offers for this wish. Empty if the master offers nothing.</param>
internal sealed record HeroWish(string TitleKey, Func<Host, string> Offer)
{
    /// <summary>Names of the attributes in the order of their numbers, which start at 1.</summary>
    private static readonly string[] attributes =
        ["LOC_UI_COMMON_STRENGTH", "LOC_UI_COMMON_LEADERSHIP", "LOC_UI_COMMON_WISDOM", "LOC_UI_COMMON_CHARM", "LOC_UI_COMMON_LUCK"];

    public static HeroWish Of(GoalType goal) => goal switch
    {
        GoalType.LEARN_PROPERTY => new("LOC_MASTERS_ATTRIBUTE", static master => List(attributes.Where((_, place) => Teaches(master, place)))),
        GoalType.LEARN_SKILL => new("LOC_MASTERS_SKILL", static master => List(SharedSkills(master))),
        _ => new("LOC_MASTERS_DUEL", static master => Util.Fill("LOC_MASTERS_DUEL_WITH", master.Row.Star)),
    };

    /// <summary>Returns the wish to train a certain attribute with a master.</summary>
    public static HeroWish OfAttribute(int number) =>
        new(attributes[number - 1], master => Teaches(master, number - 1) ? List(attributes.Where((_, place) => Teaches(master, place))) : "");

    private static bool Teaches(Host master, int place) => master.Row.Learnable.ElementAtOrDefault(place) == 1;

    /// <summary>
    /// Returns the names of the master's skills that at least one of the player's heroes knows. Heroes can only train skills that they already know.
    /// </summary>
    private static IEnumerable<string> SharedSkills(Host master) =>
        from id in master.Row.SkillID
        where Player.Heroes.Any(hero => hero.HeroSkills.Exists(skill => skill.BaseSkillData.ID == id))
        select HeroSkillSkillTable.Instance.findById(id)?.Name ?? "";

    private static string List(IEnumerable<string> keys) => string.Join(" · ", keys.Select(static key => Util._T(key)));
}
