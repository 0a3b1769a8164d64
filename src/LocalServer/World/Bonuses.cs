using Hufu.LocalServer.Account;
using Hufu.LocalServer.Heroes;
using Hufu.Tables;

namespace Hufu.LocalServer.World;

/// <summary>What strengthens a ruler from outside: the cities of his lord and of his guild, his title, and his book of heroes.</summary>
internal static class Bonuses
{
    /// <summary>The sum of one effect: <c>player.Bonus(31).Raise(speed)</c>.</summary>
    public static Bonus Bonus(this Player player, int effectId) => World.Bonus.Of(Of(player).Where(effect => effect.Id == effectId));

    public static IEnumerable<Effect> Of(Player player)
    {
        var (tables, record) = (player.Realm.Tables, player.Peek<RulerRecord>().Data);
        var held = player.Realm.Land.Cities.Where(city => city.Force == record.Force).ToList();
        var ofForce = held.Select(city => player.Realm.Land.Row(city.CityId)!.CityOccForceBuff);
        var ofGuild = held.Where(city => record.GuildId != 0 && city.Guild == record.GuildId)
            .Select(city => player.Realm.Land.Row(city.CityId)!.CityOccGuildBuff);
        var ofCities = Counting(ofForce).Concat(Counting(ofGuild)).SelectMany(id => tables.Get<EffectBuffTable>().findById(id)?.effects ?? []);
        var ofTitle = (tables.Get<TitleTitleTable>().findById((int)record.Title)?.Addition ?? [])
            .SelectMany(id => tables.Get<EffectTitleTable>().findById(id)?.effects ?? []);
        var ofBook = player.Peek<HeroBook>().Opened
            .Select(heroClass => tables.Get<HeroHeroClassTable>().findById((int)heroClass)?.atlas ?? 0)
            .Select(id => tables.Get<EffectAtlasTable>().findById(id)?.effects ?? "");
        return ofCities.Concat(ofTitle).Concat(ofBook).Select(Effect.Parse);
    }

    /// <summary>The buffs of some cities; a city that only repeats those of the first gives nothing.</summary>
    private static IEnumerable<int> Counting(IEnumerable<int[]> cities)
    {
        var giving = cities.Where(buffs => buffs.Length > 0).ToList();
        return giving.Where((buffs, index) => index == 0 || buffs.Zip(giving[0]).Any(pair => pair.First != pair.Second)).SelectMany(buffs => buffs);
    }
}
