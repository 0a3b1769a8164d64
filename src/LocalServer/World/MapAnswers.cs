using Hufu.LocalServer.Account;
using Hufu.LocalServer.Net;
using NetMsg;

namespace Hufu.LocalServer.World;

/// <summary>Answers requests about the map: cities and the countries that own them.</summary>
internal static class MapAnswers
{
    /// <summary>
    /// Returns the data of all cities when the client opens the map. Also sends the client a list of the other players on the map and their marching
    /// teams.
    /// </summary>
    [Answers(MessageId.ReqAllCityForces)]
    public static AllCityForcesAck OpenMap(Player player)
    {
        Passersby.Greet(player);
        return AllCities(player);
    }

    public static AllCityForcesAck AllCities(Player player)
    {
        var all = new AllCityForcesAck();
        foreach (var city in player.Realm.Land.Cities)
        {
            all.CityId.Add(city.CityId);
            all.Force.Add(city.Force);
            all.Governor.Add(city.Governor);
            all.Guild.Add(city.Guild);
            all.GuildName.Add(city.GuildName);
            all.Level.Add(city.Level);
            all.SoldiersNumber.Add(city.Reserver);
            all.Provisions.Add(city.Provisions);
            all.Durability.Add((int)city.Durability);
            all.Nowstate.Add(city.Nowstate);
            all.Changetime.Add(city.Changetime);
            all.HeroClass.Add(new CityHeroClass { HeroClass = { city.HeroClass.Select(player.Realm.Land.HeroClass).OfType<HeroClassInfo>() } });
        }
        return all;
    }

    [Answers(MessageId.ReqCityInfo)]
    public static CityInfosAck Cities(Player player, ReqCityInfo request)
    {
        var cities = request.CityId.Select(player.Realm.Land.City).OfType<CityInfoAck>().ToArray();
        Refusal.Unless(cities.Length == request.CityId.Count, ErrorCode.NoThisCity);
        return new CityInfosAck { Citys = { cities } };
    }

    [Answers(MessageId.ReqHeroClass)]
    public static HeroClassAck HeroClasses(Player player, ReqHeroClass request) =>
        new() { Hero = { request.ClassId.Select(player.Realm.Land.HeroClass).OfType<HeroClassInfo>() } };

    [Answers(MessageId.CSGetForceActive)]
    public static SCGetForceActive WeakestForce(Player player)
    {
        // Find the country with the fewest players. New players get an award for joining it.
        var force = Forces.ToChoose(player.Realm).MinBy(force => player.Realm.Get<RulerRoll>().Followers.GetValueOrDefault((uint)force.ID));
        return new SCGetForceActive { Force = (uint)(force?.ID ?? 0), Award = 200 };
    }
}
