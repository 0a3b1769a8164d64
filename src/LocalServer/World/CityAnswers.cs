using Hufu.LocalServer.Account;
using Hufu.LocalServer.Net;
using Hufu.Tables;
using NetMsg;

namespace Hufu.LocalServer.World;

/// <summary>Answers requests about the goods of a city and the heroes who live there.</summary>
internal static class CityAnswers
{
    /// <summary>
    /// Number of trade points per piece of goods. For example, a city with 200 trade points has 4 pieces of each of its goods. Every city has at
    /// least one piece of each.
    /// </summary>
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
                // The table can contain several cards of the same hero. Send the card with the fewest stars.
                city.HeroClass.Select(person => cards.filter(card => card.Class == person).MinBy(card => card.Star)).OfType<HeroHeroData>()
                    .Select(card => new CityHeroInfo { HeroId = (uint)card.ID, HeroName = player.Realm.Text(card.Name1), HeroLevel = city.Level * HeroLevels }),
            },
        };
    }

    private static CityInfoAck Find(Player player, uint city) => player.Realm.Land.City(city) ?? throw new Refusal(ErrorCode.NoThisCity);
}
