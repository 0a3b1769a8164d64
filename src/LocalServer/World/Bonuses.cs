using System.Globalization;
using Hufu.LocalServer.Account;
using Hufu.LocalServer.Heroes;
using Hufu.Tables;

namespace Hufu.LocalServer.World;

/// <summary>The sum of one effect over all that strengthens a ruler: the cities of his country, his title and his book of heroes.</summary>
internal readonly record struct Bonuses(float Percent, int Addition)
{
    public static Bonuses Of(Player player, int effect)
    {
        var sum = new Bonuses();
        foreach (var text in OfCities(player).Concat(OfTitle(player)).Concat(OfHeroes(player)))
        {
            // An effect is written "id:kind of soldiers:share:amount".
            if (text.Split(':') is [var id, _, var share, var amount, ..] && Number(id) == effect)
                sum = new Bonuses(sum.Percent + Number(share), sum.Addition + (int)Number(amount));
        }

        return sum;
    }

    public float Apply(float plain) => (plain + Addition) * (1 + Percent);

    private static float Number(string text) => float.TryParse(text, CultureInfo.InvariantCulture, out var number) ? number : 0;

    /// <summary>A city that gives the same as the country's first one adds nothing.</summary>
    private static IEnumerable<string> OfCities(Player player)
    {
        var land = player.Realm.Land;
        var gifts = land.Cities.Where(city => city.Force == player.Record.Force).Select(city => land.Row(city.CityId)?.CityOccForceBuff ?? [])
            .Where(buffs => buffs.Length > 0).ToArray();
        var table = player.Realm.Tables.Get<EffectBuffTable>();
        return gifts.Where((buffs, index) => index == 0 || buffs.Zip(gifts[0]).Any(pair => pair.First != pair.Second))
            .SelectMany(buffs => buffs).SelectMany(id => table.findById(id)?.effects ?? []);
    }

    private static IEnumerable<string> OfTitle(Player player)
    {
        var tables = player.Realm.Tables;
        return (tables.Get<TitleTitleTable>().findById((int)player.Record.Title)?.Addition ?? []).SelectMany(id => tables.Get<EffectTitleTable>().findById(id)?.effects ?? []);
    }

    private static IEnumerable<string> OfHeroes(Player player)
    {
        var tables = player.Realm.Tables;
        return player.Peek<HeroBook>().Opened
            .Select(hero => tables.Get<EffectAtlasTable>().findById(tables.Get<HeroHeroClassTable>().findById((int)hero)?.atlas ?? 0)?.effects).OfType<string>();
    }
}
