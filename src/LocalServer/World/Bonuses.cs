using Hufu.LocalServer.Account;
using Hufu.LocalServer.Advisers;
using Hufu.LocalServer.Guild;
using Hufu.LocalServer.Heroes;
using Hufu.Tables;

namespace Hufu.LocalServer.World;

/// <summary>Several bonuses for the same value, added up. An example is the total bonus for the speed of a player's marches.</summary>
/// <param name="Percent">Relative increase as a fraction: 0.1 is 10%.</param>
/// <param name="Addition">Absolute increase.</param>
internal readonly record struct Bonuses(float Percent, float Addition)
{
    /// <summary>Adds up all of a player's bonuses for one effect, for example those from cities, advisers and the guild.</summary>
    public static Bonuses Of(Player player, int effect) =>
        Sum(All(player).Where(one => one.Id == effect).Select(one => one with { Addition = (int)one.Addition }));

    public static Bonuses Sum(IEnumerable<Effect> effects) =>
        effects.Aggregate(default(Bonuses), (sum, effect) => new(sum.Percent + effect.Percent, sum.Addition + effect.Addition));

    public float Apply(float plain) => (plain + Addition) * (1 + Percent);

    /// <summary>
    /// Returns all effects that strengthen a player. They come from the cities of the player's country and guild, the player's office, the book of
    /// heroes, the advisers, and the technologies of the guild.
    /// </summary>
    public static IEnumerable<Effect> All(Player player)
    {
        var tables = player.Realm.Tables;
        var record = player.Peek<RulerRecord>().Data;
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
        return ofCities.Concat(ofTitle).Concat(ofBook).Concat(player.Peek<Council>().Effects).Concat(player.Peek<Technologies>().Effects).Select(Effect.Parse);
    }

    /// <summary>
    /// Returns the ids of the buffs that a player gets from cities. The first city that has buffs always counts. Any later city is skipped if it has
    /// the same buffs as that first city. The game client uses the same rule.
    /// </summary>
    /// <param name="cities">For each city, the ids of its buffs.</param>
    private static IEnumerable<int> Counting(IEnumerable<int[]> cities)
    {
        var giving = cities.Where(buffs => buffs.Length > 0).ToList();
        var differentFromFirst = giving.Skip(1).Where(buffs => buffs.Zip(giving[0]).Any(pair => pair.First != pair.Second));
        return giving.Take(1).Concat(differentFromFirst).SelectMany(buffs => buffs);
    }
}
