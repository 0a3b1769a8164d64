using Hufu.LocalServer.Account;
using Hufu.Tables;
using NetMsg;

namespace Hufu.LocalServer.World;

/// <summary>
/// The durability of cities: attacks wear it down, masons mend it while nobody strikes, and a city whose walls are gone goes to the
/// attacker and is left in peace for a while.
/// </summary>
internal sealed class CityWalls : RealmPart
{
    /// <summary>The state of a city that can't be attacked.</summary>
    public const uint Protected = 2;

    private const uint SecondsOfPeace = 3_600;
    private const uint SecondsOfMending = 60;

    /// <summary>The table's speed of mending counts in thousandths of the whole wall.</summary>
    private const uint MendingUnits = 1_000;

    /// <summary>What stands of a wall after its city has fallen.</summary>
    private const float LeftAfterFall = 0.3f;

    /// <summary>The damaged cities, with the moment at which each is worked on next.</summary>
    private readonly Dictionary<uint, uint> mending = [];

    /// <summary>The cities that are left in peace, and until when.</summary>
    private readonly Dictionary<uint, uint> peace = [];

    public override uint Due => Earliest(mending.Values.Concat(peace.Values));

    /// <summary>The whole wall of a city.</summary>
    public static uint Most(Realm realm, CityInfoAck city) =>
        (uint)(realm.Tables.Get<WorldCityLevelDataTable>().find(row => row.Level == city.Level)?.DurabilityMax ?? 0);

    /// <summary>Takes durability from a foreign city; true when it has fallen, which is reported as <see cref="CityFell"/>. Capitals hold out.</summary>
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

    /// <summary>Gives a city to a country.</summary>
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

    /// <summary>Raiders break a share of a city's whole wall, but take no city.</summary>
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

    /// <summary>Somebody of its country who governs no other city, and first of all the one who has always been at home there; 0 if there is nobody.</summary>
    private static uint GovernorFor(Realm realm, CityInfoAck city)
    {
        var governing = realm.Land.Cities.Where(other => other != city).Select(other => (int)other.Governor).ToHashSet();
        var present = realm.Tables.Get<HeroHeroTable>().filter(card => card.Use).Select(card => card.Class).ToHashSet();
        var free = realm.Tables.Get<HeroHeroClassTable>().filter(hero => hero.Force == city.Force && present.Contains(hero.ID) && !governing.Contains(hero.ID));
        return (uint)(free.OrderByDescending(hero => hero.ID == realm.Land.Row(city.CityId)?.Governor).FirstOrDefault()?.ID ?? 0);
    }

    private uint[] DueOf(Dictionary<uint, uint> moments) => [.. moments.Where(entry => Realm.Left(entry.Value) == 0).Select(entry => entry.Key)];
}
