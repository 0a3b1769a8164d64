using Hufu.LocalServer.Account;
using Hufu.Tables;
using NetMsg;

namespace Hufu.LocalServer.Quests;

/// <summary>What the formulas of city work may ask about the hero who does it.</summary>
internal sealed class HeroFacts : ExpressionBase
{
    public HeroFacts(Player player, HeroInfo hero)
    {
        var row = HeroHeroTableCustom.findById(player.Realm.Tables.Get<HeroHeroTable>(), (int)hero.Id)!;
        Strength = row.Strength + hero.ExtraStrength.Lv;
        Leadership = row.Leadership + hero.ExtraLeadership.Lv;
        Wisdom = row.Wisdom + hero.ExtraWisdom.Lv;
        Charm = row.Charm + hero.ExtraCharm.Lv;
        Luck = row.Luck + hero.ExtraLuck.Lv;
    }

    public float Strength { get; }

    public float Leadership { get; }

    public float Wisdom { get; }

    public float Charm { get; }

    public float Luck { get; }
}
