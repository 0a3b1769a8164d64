using Hufu.LocalServer.Account;
using Hufu.LocalServer.Samples;
using Hufu.Tables;
using NetMsg;

namespace Hufu.LocalServer.Heroes;

/// <summary>Gives heroes to the sample player, who is used in tests and screenshots.</summary>
internal static class SampleHeroes
{
    private const int HeroCount = 20;

    private static readonly uint[] spares = [2, 2, 5, 34];

    [Hears(Order = SampleRuler.Early)]
    private static void GiveHeroes(Player player, SampleRuler sample)
    {
        var classes = player.Realm.Tables.Get<HeroHeroClassTable>();
        var cards = player.Realm.Tables.Get<HeroHeroTable>()
            .filter(card => card.Use)
            .OrderByDescending(card => HeroHeroClassTableCustom.findById(classes, card.Class)?.Force == SampleRuler.Force)
            .Take(HeroCount)
            .ToArray();
        for (var i = 0; i < cards.Length; i++)
        {
            var hero = Recruiting.Give(player, (uint)cards[i].ID, level: (uint)(44 - i), starLevel: (uint)Math.Max(0, 4 - i / 4));
            hero.Exp = (uint)(i * 137);
            hero.ExtraStrength.Lv = (uint)(12 - i / 2);
            hero.ExtraWisdom.Lv = (uint)(i / 2);
            player.Get<HeroSouls>().All.Add(new HeroGeneralSoul { HeroClass = (uint)cards[i].Class, Num = (uint)(5 + i * 3) });
        }
        player.Get<HeroBook>().Opened.UnionWith(player.Get<HeroBook>().Known.Take(HeroCount - 4));
        var heroes = player.Heroes.Select(hero => hero.Udid).ToArray();
        player.Get<Formations>().All[0].HeroId.Add(heroes[..5]);
    }

    /// <summary>
    /// Gives the sample player additional hero cards. These are in no team, so they can be used for promotions or converted into soul stones.
    /// </summary>
    [Hears(Order = SampleRuler.Late)]
    private static void GiveSpares(Player player, SampleRuler sample)
    {
        foreach (var card in spares)
            Recruiting.Give(player, card);
    }
}
