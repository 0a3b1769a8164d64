using Hufu.LocalServer.Account;
using Hufu.Tables;
using NetMsg;

namespace Hufu.LocalServer.World;

/// <summary>
/// The durability of the cities' walls. Attacks reduce it, and it recovers while nobody attacks. When a city's walls are destroyed, the attacker's
/// country gets the city. After that, the city can't be attacked for a while.
/// </summary>
internal sealed class CityWalls : RealmPart
{
    /// <summary>State of a city that can't be attacked.</summary>
    public const uint Protected = 2;

    private const uint SecondsOfPeace = 3_600;
    private const uint SecondsOfMending = 60;

    /// <summary>
    /// The design tables give the repair speed in thousandths of the full durability per minute. For example, 10 means that damaged walls regain 1%
    /// per minute.
    /// </summary>
    private const uint MendingUnits = 1_000;

    /// <summary>After a city was captured, its durability is this share of the maximum.</summary>
    private const float LeftAfterFall = 0.3f;

    /// <summary>Time of the next repair for each damaged city, by the city's id.</summary>
    private readonly Dictionary<uint, uint> mending = [];

    /// <summary>Time at which the protection of each protected city ends, by the city's id.</summary>
    private readonly Dictionary<uint, uint> peace = [];

    public override uint Due => Earliest(mending.Values.Concat(peace.Values));

    /// <summary>Returns the full durability of a city's walls.</summary>
    public static uint Most(Realm realm, CityInfoAck city) =>
        (uint)(realm.Tables.Get<WorldCityLevelDataTable>().find(row => row.Level == city.Level)?.DurabilityMax ?? 0);

    /// <summary>
    /// Damages the walls of a city that belongs to another country. Returns true if this captures the city. Capitals can't be captured.
    /// </summary>
    public static bool Strike(Player attacker, uint cityId, uint damage)
    {
        var realm = attacker.Realm;
        if (realm.Land.City(cityId) is not { Nowstate: not Protected } city || city.Force == attacker.Record.Force)
            return false;
        var walls = realm.Get<CityWalls>();
        var least = Forces.ToChoose(realm).Any(force => force.Capital == cityId) ? 1 : 0;
        city.Durability = (uint)Math.Max(least, (long)city.Durability - damage);
        walls.mending[cityId] = realm.Now + SecondsOfMending;
        if (city.Durability > 0)
            return false;
        Take(realm, cityId, attacker.Record.Force);
        return true;
    }

    /// <summary>Gives a city to the country that has captured it.</summary>
    public static void Take(Realm realm, uint cityId, uint country)
    {
        var walls = realm.Get<CityWalls>();
        var city = realm.Land.City(cityId)!;
        city.Force = country;
        city.Governor = GovernorFor(realm, city);
        city.Guild = 0;
        city.GuildName = "";
        city.Durability = (uint)(Most(realm, city) * LeftAfterFall);
        city.Nowstate = Protected;
        city.Changetime = realm.Now;
        walls.peace[cityId] = realm.Now + SecondsOfPeace;
        walls.mending[cityId] = realm.Now + SecondsOfMending;
        realm.Report(new CityFell(cityId, city.Force));
    }

    /// <summary>Reduces a city's durability by a fraction of its maximum. The city is never captured by this.</summary>
    public void Ravage(uint cityId, double share)
    {
        var city = Realm.Land.City(cityId)!;
        city.Durability = (uint)Math.Max(1, city.Durability - Most(Realm, city) * share);
        mending[cityId] = Realm.Now + SecondsOfMending;
    }

    public override void Advance()
    {
        foreach (var id in DueOf(peace))
        {
            peace.Remove(id);
            Realm.Land.City(id)!.Nowstate = 0;
        }

        var speed = (uint)Realm.Tables.Get<WorldCityCommonDataTable>().row(0).DurabilitySpeed;
        foreach (var id in DueOf(mending))
        {
            var city = Realm.Land.City(id)!;
            var most = Most(Realm, city);
            var next = Realm.Again(SecondsOfMending);
            var rounds = (next - Realm.Now) / SecondsOfMending;
            city.Durability = (uint)Math.Min(most, city.Durability + (ulong)rounds * Math.Max(1, most * speed / MendingUnits));
            if (city.Durability < most)
                mending[id] = next;
            else
                mending.Remove(id);
        }
    }

    /// <summary>
    /// Returns the id of the hero who becomes a city's new governor, or 0 if there is none. The governor must belong to the city's country and govern
    /// no other city. The city's original governor is preferred.
    /// </summary>
    private static uint GovernorFor(Realm realm, CityInfoAck city)
    {
        var governing = realm.Land.Cities.Where(other => other != city).Select(other => (int)other.Governor).ToHashSet();
        var present = realm.Tables.Get<HeroHeroTable>().filter(card => card.Use).Select(card => card.Class).ToHashSet();
        var free = realm.Tables.Get<HeroHeroClassTable>().filter(hero => hero.Force == city.Force && present.Contains(hero.ID) && !governing.Contains(hero.ID));
        return (uint)(free.OrderByDescending(hero => hero.ID == realm.Land.Row(city.CityId)?.Governor).FirstOrDefault()?.ID ?? 0);
    }

    private uint[] DueOf(Dictionary<uint, uint> moments) => [.. moments.Where(entry => Realm.Left(entry.Value) == 0).Select(entry => entry.Key)];
}
