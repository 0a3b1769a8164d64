using Hufu.LocalServer.Account;
using Hufu.LocalServer.Net;
using Hufu.Tables;
using NetMsg;

namespace Hufu.LocalServer.World;

/// <summary>What a city holds and who lives in it.</summary>
internal static class CityAnswers
{
    /// <summary>A city keeps one of each of its wares for so many points of trade.</summary>
    private const uint TradePerWare = 50;

    /// <summary>Its heroes are so many levels strong for each level of its own.</summary>
    private const uint HeroLevels = 5;

    [Answers(MessageId.ReqCityItem)]
    private static CityItemAck Wares(Player player, ReqCityItem request)
    {
        var stock = Math.Max(1, Find(player, request.CityId).Business / TradePerWare);
        return new CityItemAck { CityItem = { player.Realm.Land.Row(request.CityId)!.Specialties.Select(item => new CityItemInfo { ItemId = (uint)item, ItemNum = stock }) } };
    }

    /// <summary>Each is told as the least of his cards.</summary>
    [Answers(MessageId.ReqCityHero)]
    private static CityHeroAck Residents(Player player, ReqCityHero request)
    {
        var city = Find(player, request.CityId);
        var cards = player.Realm.Tables.Get<HeroHeroTable>();
        return new CityHeroAck
        {
            CityHero =
            {
                city.HeroClass.Select(person => cards.filter(card => card.Class == person).MinBy(card => card.Star)).OfType<HeroHeroData>()
                    .Select(card => new CityHeroInfo { HeroId = (uint)card.ID, HeroName = player.Realm.Text(card.Name1), HeroLevel = city.Level * HeroLevels }),
            },
        };
    }

    private static CityInfoAck Find(Player player, uint city) => player.Realm.Land.City(city) ?? throw new Refusal(ErrorCode.NoThisCity);
}
