using Hufu.Game.State;
using Hufu.Tables;

namespace Hufu.Game.Heroes;

/// <summary>One of the five attributes of a hero. Contains functions to read and train it.</summary>
/// <param name="Item">Id of the item that trains the attribute.</param>
/// <param name="Level">Returns how many points of the attribute the hero has gained by training.</param>
/// <param name="Exp">Returns the experience that the hero has collected towards the next of these points.</param>
/// <param name="Raise">Adds points to the attribute. Only call it on a copy of the hero, to preview the effect of a training.</param>
public sealed record HeroTrait(
    DoQuestAwardType Type,
    int Item,
    Func<LocalHeroData, int> Value,
    Func<LocalHeroData, int> Level,
    Func<LocalHeroData, int> Exp,
    Action<LocalHeroData, int> Raise)
{
    /// <summary>All attributes, in the order strength, leadership, wisdom, charm, luck.</summary>
    public static IReadOnlyList<HeroTrait> All { get; } =
    [
        new(DoQuestAwardType.STRENGTH, 201, h => h.Strength, h => h.ExtraStrength, h => h.ExtraStrengthExp, (h, n) => h.ExtraStrength += n),
        new(DoQuestAwardType.LEADERSHIP, 202, h => h.Leadership, h => h.ExtraLeadership, h => h.ExtraLeadershipExp, (h, n) => h.ExtraLeadership += n),
        new(DoQuestAwardType.WISDOM, 203, h => h.Wisdom, h => h.ExtraWisdom, h => h.ExtraWisdomExp, (h, n) => h.ExtraWisdom += n),
        new(DoQuestAwardType.CHARM, 204, h => h.Charm, h => h.ExtraCharm, h => h.ExtraCharmExp, (h, n) => h.ExtraCharm += n),
        new(DoQuestAwardType.LUCK, 205, h => h.Luck, h => h.ExtraLuck, h => h.ExtraLuckExp, (h, n) => h.ExtraLuck += n),
    ];

    /// <summary>Returns the experience needed to gain another point by training, or null if no more points can be gained.</summary>
    /// <param name="level">The points gained by training so far.</param>
    public int? Need(int level) => LocalHeroData.GetCurrentFourRadarPropertyNumber(Type, level) is > 0 and var need ? need : null;
}
