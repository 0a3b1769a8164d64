/*
 * Computes five attributes of one hero in the constructor and keeps them as read-only values, so
 * an instance doesn't follow later changes to the hero.
 */
using Hufu.LocalServer.Account;
using Hufu.LocalServer.Heroes;
using Hufu.Tables;
using NetMsg;

namespace Hufu.LocalServer.Quests;

/// <summary>Attributes of a hero that formulas in the design tables can use.</summary>
internal sealed class HeroFacts : ExpressionBase
{
    public HeroFacts(Player player, HeroInfo hero)
    {
        var row = Recruiting.Card(player, hero);
        // Base value, extra points and effect type must all belong to the same attribute; the
        // compiler wouldn't notice a mix-up between these lines.
        Strength = HeroWorth.Points(player, row.Strength, hero.ExtraStrength, COEffectType.STRENGTH, hero);
        Leadership = HeroWorth.Points(player, row.Leadership, hero.ExtraLeadership, COEffectType.LEADERSHIP, hero);
        Wisdom = HeroWorth.Points(player, row.Wisdom, hero.ExtraWisdom, COEffectType.WISDOM, hero);
        Charm = HeroWorth.Points(player, row.Charm, hero.ExtraCharm, COEffectType.CHARM, hero);
        Luck = HeroWorth.Points(player, row.Luck, hero.ExtraLuck, COEffectType.LUCK, hero);
    }

    public float Strength { get; }

    public float Leadership { get; }

    public float Wisdom { get; }

    public float Charm { get; }

    public float Luck { get; }
}
