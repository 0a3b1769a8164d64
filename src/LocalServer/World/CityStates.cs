using Hufu.Tables;
using NetMsg;

namespace Hufu.LocalServer.World;

/// <summary>The current state of all cities, such as their owners and stores.</summary>
internal sealed class CityStates : RealmPart, IPushed<CityStates>
{
    public Ledger<CityInfoAck> All { get; } = new(city => city.CityId);

    /// <summary>
    /// Sends all players the changes to the cities' walls, owners and states. Clients request all other data about cities when they need it.
    /// </summary>
    public void Push(CityStates before)
    {
        foreach (var city in All.ChangedSince(before.All))
        {
            if (before.All.Find(city.CityId) is not { } was)
                continue;
            if (city.Durability != was.Durability)
                Realm.PushToAll(MessageId.SCCityInfoAck, new CityInfoAck { CityId = city.CityId, Durability = city.Durability });
            if (city.Force != was.Force)
                Realm.PushToAll(MessageId.SCCityChangeForceNtf, new SCCityChangeForceNtf { CityId = city.CityId, Force = city.Force });
            else if (city.Nowstate != was.Nowstate)
                Realm.PushToAll(MessageId.ReqCityInfo, new CityInfosAck { Citys = { city.Clone() } });
        }
    }

    /// <summary>
    /// Adds the cities that the realm doesn't have yet: all cities of a new realm, or those that an update has added to the design tables.
    /// </summary>
    [Hears(Order = int.MinValue)]
    private static void FoundCities(Realm realm, Opened news)
    {
        var cities = realm.Get<CityStates>().All;
        foreach (var row in realm.Tables.Get<WorldCityCityTable>().filter(row => cities.Find((uint)row.ID) == null))
            cities.Add(Found(realm, row));
    }

    private static CityInfoAck Found(Realm realm, WorldCityCityData row) => new()
    {
        CityId = (uint)row.ID,
        Force = (uint)(realm.Tables.Get<ForceForceTable>().filter(force => force.Cities.Contains(row.ID)).LastOrDefault()?.ID ?? 0),
        Governor = (uint)row.Governor,
        Level = (uint)row.Level,
        Agriculture = (uint)row.AgricultureDevelopment,
        Business = (uint)row.BusinessDevelopment,
        Military = (uint)row.MilitaryDevelopment,
        CultureDevelopment = (uint)row.CultureDevelopment,
        Money = (uint)row.Money,
        Provisions = (uint)row.Provisions,
        Wood = (uint)row.Wood,
        Stone = (uint)row.Stone,
        Iron = (uint)row.Iron,
        Reserver = (uint)row.Reserver,
        Population = (uint)row.Population,
        Loyalty = (uint)row.Loyalty,
        Durability = (uint)row.Durability,
        // The numbers of soldiers, in the order of the soldier types.
        Soldiers = { (uint)row.Archer, (uint)row.Cavalry, (uint)row.CrossbowMan, (uint)row.Elephant, (uint)row.Infantry, (uint)row.SwordShield },
        SoldiersWounded = { new uint[6] },
        HeroClass = { realm.Tables.Get<HeroHeroClassTable>().filter(hero => hero.City == row.ID).Select(hero => (uint)hero.ID) },
        GuildName = "",
    };
}
