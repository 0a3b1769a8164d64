using Hufu.Game.State;
using Hufu.Tables;

namespace Hufu.Game.Heroes;

/// <summary>One of the five attributes: where a hero keeps it, and how it is trained.</summary>
/// <param name="Item">The item that trains it.</param>
/// <param name="Level">The points that training has brought.</param>
/// <param name="Raise">Adds points; only for copies that show what is to come.</param>
public sealed record HeroTrait(
    DoQuestAwardType Type,
    int Item,
    Func<LocalHeroData, int> Value,
    Func<LocalHeroData, int> Level,
    Func<LocalHeroData, int> Exp,
    Action<LocalHeroData, int> Raise)
{
    /// <summary>Strength, leadership, wisdom, charm, luck.</summary>
    public static IReadOnlyList<HeroTrait> All { get; } =
    [
        new(DoQuestAwardType.STRENGTH, 201, h => h.Strength, h => h.ExtraStrength, h => h.ExtraStrengthExp, (h, n) => h.ExtraStrength += n),
        new(DoQuestAwardType.LEADERSHIP, 202, h => h.Leadership, h => h.ExtraLeadership, h => h.ExtraLeadershipExp, (h, n) => h.ExtraLeadership += n),
        new(DoQuestAwardType.WISDOM, 203, h => h.Wisdom, h => h.ExtraWisdom, h => h.ExtraWisdomExp, (h, n) => h.ExtraWisdom += n),
        new(DoQuestAwardType.CHARM, 204, h => h.Charm, h => h.ExtraCharm, h => h.ExtraCharmExp, (h, n) => h.ExtraCharm += n),
        new(DoQuestAwardType.LUCK, 205, h => h.Luck, h => h.ExtraLuck, h => h.ExtraLuckExp, (h, n) => h.ExtraLuck += n),
    ];

    /// <summary>The experience that leads from a level to the next; null at the top.</summary>
    public int? Need(int level) => LocalHeroData.GetCurrentFourRadarPropertyNumber(Type, level) is > 0 and var need ? need : null;
}
