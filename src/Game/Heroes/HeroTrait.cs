using Hufu.Game.State;
using Hufu.Tables;

namespace Hufu.Game.Heroes;

/// <summary>One of the five attributes: where a hero keeps it, and how it is trained.</summary>
/// <param name="Item">The item that trains it.</param>
/// <param name="Level">The points that training has brought.</param>
/// <param name="Raise">Adds points; only for copies that show what is to come.</param>
public sealed record HeroTrait(
    int Item,
    Func<LocalHeroData, int> Value,
    Func<LocalHeroData, int> Level,
    Func<LocalHeroData, int> Exp,
    Func<HeroPropertyLevelUpData, int> Column,
    Action<LocalHeroData, int> Raise)
{
    /// <summary>Strength, leadership, wisdom, charm, luck.</summary>
    public static IReadOnlyList<HeroTrait> All { get; } =
    [
        new(201, h => h.Strength, h => h.ExtraStrength, h => h.ExtraStrengthExp, row => row.StrengthExp, (h, n) => h.ExtraStrength += n),
        new(202, h => h.Leadership, h => h.ExtraLeadership, h => h.ExtraLeadershipExp, row => row.LeadershipExp, (h, n) => h.ExtraLeadership += n),
        new(203, h => h.Wisdom, h => h.ExtraWisdom, h => h.ExtraWisdomExp, row => row.WisdomExp, (h, n) => h.ExtraWisdom += n),
        new(204, h => h.Charm, h => h.ExtraCharm, h => h.ExtraCharmExp, row => row.CharmExp, (h, n) => h.ExtraCharm += n),
        new(205, h => h.Luck, h => h.ExtraLuck, h => h.ExtraLuckExp, row => row.LuckExp, (h, n) => h.ExtraLuck += n),
    ];

    /// <summary>The experience that leads from a level to the next; null at the top.</summary>
    public int? Need(int level) => HeroPropertyLevelUpTable.Instance.findByLevel(level + 1) is { } row ? Column(row) : null;
}
