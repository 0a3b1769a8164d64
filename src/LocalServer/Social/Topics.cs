/*
 * Defines what computer players can talk about, by pairing topic names with functions that look up
 * the facts in the realm. A function returns the values for the placeholders, an empty array if
 * the texts need none, or null if the topic doesn't suit the moment. Most lookups filter wars,
 * cities or players, let Any pick one at random, and turn ids into names in the realm's language.
 * The order of the returned values must match the placeholders in the texts.
 */
using Hufu.LocalServer.Account;
using Hufu.LocalServer.Guild;
using Hufu.LocalServer.Sieges;
using Hufu.LocalServer.World;
using Hufu.Tables;
using NetMsg;
using WorldWarInfo = Shareproto.WorldWarInfo;

namespace Hufu.LocalServer.Social;

/// <summary>All topics that computer players can talk about in each channel.</summary>
internal static class Topics
{
    /// <summary>
    /// The four times of day meet without gaps or overlaps, so exactly one of them is available at
    /// any hour. HOLDER and FALLEN divide the cities by whether they are protected, and SIEGE and
    /// MUSTER divide the wars by whether time is left before the start.
    /// </summary>
    public static readonly Topic[] OfWorld =
    [
        new("WORLD", Nothing),
        new("MORNING", ruler => IsBetween(ruler, 5, 12) ? [] : null),
        new("AFTERNOON", ruler => IsBetween(ruler, 12, 17) ? [] : null),
        new("EVENING", ruler => IsBetween(ruler, 17, 22) ? [] : null),
        new("NIGHT", ruler => IsBetween(ruler, 22, 5) ? [] : null),
        new("CAMP", Camp),
        new("HOLDER", ruler => CityAndCountry(ruler, static city => city.Nowstate != CityWalls.Protected)),
        new("FALLEN", ruler => CityAndCountry(ruler, static city => city.Nowstate == CityWalls.Protected)),
        new("SIEGE", ruler => CityAndSides(ruler, war => ruler.Realm.Left(war.StartLeftTime) == 0)),
        new("MUSTER", ruler => CityAndSides(ruler, war => ruler.Realm.Left(war.StartLeftTime) > 0)),
    ];

    /// <summary>
    /// Force1 is the attacking country of a war and Force2 the defending one. The topics from NEAR
    /// on are about an online player of the same country.
    /// </summary>
    public static readonly Topic[] OfCountry =
    [
        new("FORCE", Country),
        new("FORCE_ATTACK", ruler => CityAndEnemy(ruler, war => war.Force1 == ruler.Record.Force)),
        new("FORCE_DEFENCE", ruler => CityAndEnemy(ruler, war => war.Force2 == ruler.Record.Force)),
        new("FORCE_WALLS", DamagedCity),
        new("FORCE_PEACE", ruler => IsAtWar(ruler) ? null : Country(ruler)),
        new("NEAR", static ruler => Neighbour(ruler, static _ => true)),
        new("BANDS", static ruler => Neighbour(ruler, static player => player.Get<Outlaws>().Spots.Any())),
        new("MARCH", static ruler => Neighbour(ruler, static player => Enumerable.Range(0, Player.TeamCount).Any(team => player.Get<Marches>()[team] is { HasArrived: false }))),
    ];

    public static readonly Topic[] OfGuild = [new("GUILD", static ruler => [ruler.Realm.Get<GuildRoll>().NameOf(ruler.Record.GuildId)])];

    /// <summary>
    /// The empty array means that the topic is always possible and has no values. Null would rule
    /// it out.
    /// </summary>
    public static string[] Nothing(Player ruler) => [];

    /// <summary>
    /// The camp city must have a row in the land's table, because NameOfCity relies on it.
    /// </summary>
    public static string[] Camp(Player ruler) => [NameOfCity(ruler.Realm, ruler.Record.CampCityId)];

    /// <summary>Returns the names of the attacked city and of the enemy in a war of the player's country; null if there is no war.</summary>
    public static string[]? CityAndEnemy(Player ruler) => CityAndEnemy(ruler, war => war.Force1 == ruler.Record.Force || war.Force2 == ruler.Record.Force);

    public static bool IsAtWar(Player ruler) => ruler.Realm.Get<Wars>().IsAtWar(ruler.Record.Force);

    /// <summary>Returns the name, camp city and level of a random online player from the computer player's country. Null if there is none.</summary>
    /// <param name="ruler">The computer player who wants to talk about somebody.</param>
    /// <param name="isMeant">Returns whether a player may be chosen.</param>
    private static string[]? Neighbour(Player ruler, Func<Player, bool> isMeant) =>
        Any(ruler.Realm, ruler.Realm.Rulers.Present.Where(player => player.Record.Force == ruler.Record.Force && player.Record.CampCityId != 0 && isMeant(player)))
            is { } player
            ? [player.Name, NameOfCity(ruler.Realm, player.Record.CampCityId), $"{player.Record.Level}"]
            : null;

    private static string[]? CityAndEnemy(Player ruler, Func<WorldWarInfo, bool> isMeant)
    {
        if (Any(ruler.Realm, ruler.Realm.Get<Wars>().All.Where(isMeant)) is not { } war)
            return null;
        // Only right if isMeant lets through nothing but wars of the ruler's own country. For
        // country 2 in a war of 3 against 2, Force1 isn't 2, so the enemy is 3.
        var enemy = war.Force1 == ruler.Record.Force ? war.Force2 : war.Force1;
        return [NameOfCity(ruler.Realm, war.City2), NameOfCountry(ruler.Realm, enemy)];
    }

    /// <summary>
    /// Unlike CityAndEnemy, this also covers wars between other countries, so it names both sides,
    /// the attacker first.
    /// </summary>
    private static string[]? CityAndSides(Player ruler, Func<WorldWarInfo, bool> isMeant) =>
        Any(ruler.Realm, ruler.Realm.Get<Wars>().All.Where(isMeant)) is { } war
            ? [NameOfCity(ruler.Realm, war.City2), NameOfCountry(ruler.Realm, war.Force1), NameOfCountry(ruler.Realm, war.Force2)]
            : null;

    private static string[]? CityAndCountry(Player ruler, Func<CityInfoAck, bool> isMeant) =>
        Any(ruler.Realm, ruler.Realm.Land.Cities.Where(isMeant)) is { } city
            ? [NameOfCity(ruler.Realm, city.CityId), NameOfCountry(ruler.Realm, city.Force)]
            : null;

    /// <summary>
    /// A city counts as damaged if its durability is below the most that CityWalls allows for it.
    /// Returns null if the country has no such city.
    /// </summary>
    private static string[]? DamagedCity(Player ruler)
    {
        var realm = ruler.Realm;
        var damaged = realm.Land.Cities.Where(city => city.Force == ruler.Record.Force && city.Durability < CityWalls.Most(realm, city));
        return Any(realm, damaged) is { } city ? [NameOfCity(realm, city.CityId)] : null;
    }

    private static string[] Country(Player ruler) => [NameOfCountry(ruler.Realm, ruler.Record.Force)];

    /// <summary>
    /// The first hour is included and the last is not, so 12:00 is afternoon and no longer morning.
    /// A range may pass midnight: 23:30 and 4:59 are both between 22 and 5.
    /// </summary>
    private static bool IsBetween(Player ruler, int fromHour, int toHour) =>
        ruler.Realm.Calendar.ClockAt(ruler.Realm.Now).IsBetween(new TimeOnly(fromHour, 0), new TimeOnly(toHour, 0));

    /// <summary>
    /// Returns a random element, or null if there is none, which the callers pass on as "no topic".
    /// The copy into an array runs the filter once, so the length and the chosen index refer to the
    /// same elements.
    /// </summary>
    private static T? Any<T>(Realm realm, IEnumerable<T> all)
        where T : class
    {
        T[] choice = [.. all];
        return choice.Length > 0 ? choice[realm.Chance.Next(choice.Length)] : null;
    }

    /// <summary>
    /// The id must belong to an existing city row; there is no substitute text as there is for
    /// countries.
    /// </summary>
    private static string NameOfCity(Realm realm, uint id) => realm.Text(realm.Land.Row(id)!.LocName);

    /// <summary>Returns the name of a country, or the text for cities that belong to no country.</summary>
    private static string NameOfCountry(Realm realm, uint id) =>
        realm.Text(ForceForceTableCustom.findById(realm.Tables.Get<ForceForceTable>(), (int)id)?.Name ?? "LOC_FORCE_NAME_FREE");
}
