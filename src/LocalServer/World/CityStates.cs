using Hufu.Tables;
using NetMsg;

namespace Hufu.LocalServer.World;

/// <summary>The cities as they stand now: their lords and stores.</summary>
internal sealed class CityStates : RealmPart, IPushed<CityStates>
{
    public Ledger<CityInfoAck> All { get; } = new(city => city.CityId);

    /// <summary>Everybody sees walls crumble and cities change hands; the rest of a city is asked for.</summary>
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

    /// <summary>Also those that the design data has got since the realm began.</summary>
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
        // In the order of the soldier kinds.
        Soldiers = { (uint)row.Archer, (uint)row.Cavalry, (uint)row.CrossbowMan, (uint)row.Elephant, (uint)row.Infantry, (uint)row.SwordShield },
        SoldiersWounded = { new uint[6] },
        HeroClass = { realm.Tables.Get<HeroHeroClassTable>().filter(hero => hero.City == row.ID).Select(hero => (uint)hero.ID) },
        GuildName = "",
    };
}
