using Hufu.LocalServer.Account;
using Hufu.LocalServer.Net;
using Hufu.Tables;
using NetMsg;

namespace Hufu.LocalServer.World;

/// <summary>Answers requests about the goods of a city and the heroes who live there.</summary>
internal static class CityAnswers
{
    /// <summary>A city's stock of each of its goods is the city's trade value divided by this number, but at least 1.</summary>
    private const uint TradePerWare = 50;

    /// <summary>The level of a city's heroes is the level of the city times this number.</summary>
    private const uint HeroLevels = 5;

    [Answers(MessageId.ReqCityItem)]
    private static CityItemAck Wares(Player player, ReqCityItem request)
    {
        var stock = Math.Max(1, Find(player, request.CityId).Business / TradePerWare);
        return new CityItemAck { CityItem = { player.Realm.Land.Row(request.CityId)!.Specialties.Select(item => new CityItemInfo { ItemId = (uint)item, ItemNum = stock }) } };
    }

    [Answers(MessageId.ReqCityHero)]
    private static CityHeroAck Residents(Player player, ReqCityHero request)
    {
        var city = Find(player, request.CityId);
        var cards = player.Realm.Tables.Get<HeroHeroTable>();
        return new CityHeroAck
        {
            CityHero =
            {
                // Each hero has several cards. Use the one with the fewest stars.
                city.HeroClass.Select(person => cards.filter(card => card.Class == person).MinBy(card => card.Star)).OfType<HeroHeroData>()
                    .Select(card => new CityHeroInfo { HeroId = (uint)card.ID, HeroName = player.Realm.Text(card.Name1), HeroLevel = city.Level * HeroLevels }),
            },
        };
    }

    private static CityInfoAck Find(Player player, uint city) => player.Realm.Land.City(city) ?? throw new Refusal(ErrorCode.NoThisCity);
}
