using Hufu.LocalServer.Account;
using Hufu.LocalServer.Heroes;
using Hufu.Tables;
using NetMsg;

namespace Hufu.LocalServer.Quests;

/// <summary>What the formulas of city work may ask about the hero who does it.</summary>
internal sealed class HeroFacts : ExpressionBase
{
    public HeroFacts(Player player, HeroInfo hero)
    {
        var (row, effects) = (Recruiting.Card(player, hero), HeroWorth.EffectsOn(player, hero));
        Strength = HeroWorth.Points(row.Strength, hero.ExtraStrength, COEffectType.STRENGTH, effects);
        Leadership = HeroWorth.Points(row.Leadership, hero.ExtraLeadership, COEffectType.LEADERSHIP, effects);
        Wisdom = HeroWorth.Points(row.Wisdom, hero.ExtraWisdom, COEffectType.WISDOM, effects);
        Charm = HeroWorth.Points(row.Charm, hero.ExtraCharm, COEffectType.CHARM, effects);
        Luck = HeroWorth.Points(row.Luck, hero.ExtraLuck, COEffectType.LUCK, effects);
    }

    public float Strength { get; }

    public float Leadership { get; }

    public float Wisdom { get; }

    public float Charm { get; }

    public float Luck { get; }
}
