using Hufu.LocalServer.Account;
using Hufu.LocalServer.Net;
using Hufu.LocalServer.Shop;
using Hufu.LocalServer.World;
using Hufu.Tables;
using NetMsg;

namespace Hufu.LocalServer.Heroes;

/// <summary>
/// Lets players recruit heroes. Some heroes live in cities. A player can recruit each of them only once. The hero shop sells random heroes who don't
/// live in the player's current city.
/// </summary>
internal sealed class Tavern : RulerPart
{
    public const uint HeroShop = 2;

    private readonly HashSet<uint> hired = [];

    [Answers(MessageId.ReqRecruitHero)]
    public static RecruitHeroAck Hire(Player player, ReqRecruitHero request)
    {
        var offer = player.Realm.Tables.Get<RecruitRecruitTable>().find(row => row.ID == request.RecruitId && row.InUse)
            ?? throw new Refusal(ErrorCode.NoThisHero);
        Refusal.Unless(!offer.CityOnly || player.Record.CampCityId == offer.City, ErrorCode.NoThisCity);
        Refusal.Unless(player.Get<Tavern>().hired.Add(request.RecruitId), ErrorCode.AlreadyRecruited);
        Refusal.Unless(player.Record.Contribution >= offer.Contribution, ErrorCode.NotEnoughContribution);
        player.Pay(offer.PriceType, (uint)offer.Price);
        Recruiting.Give(player, (uint)offer.Hero);
        player.Push(MessageId.ReqRecruitedHero, Hired(player, new ReqRecruitedHero { RecruitIds = { request.RecruitId } }));
        return new RecruitHeroAck { RecruitId = request.RecruitId };
    }

    [Answers(MessageId.ReqRecruitedHero)]
    public static RecruitedHeroAck Hired(Player player, ReqRecruitedHero request) => new()
    {
        RecruitId = { request.RecruitIds },
        Recruited = { request.RecruitIds.Select(player.Get<Tavern>().hired.Contains) },
    };

    /// <summary>
    /// Returns random heroes for the shop, all different. Each city can have its own list of heroes for the shop. If the player's current city has
    /// none, the list of their country's capital is used. Heroes who live in the current city are left out.
    /// </summary>
    public static List<ShopItem> Wanderers(Player player, ShopShopData shop)
    {
        var lists = player.Realm.Tables.Get<ShopHeroesTable>();
        var capital = player.Realm.Tables.Get<ForceForceTable>().find(force => force.ID == player.Record.Force)?.Capital;
        var list = lists.find(row => row.City == player.Record.CityId) ?? lists.find(row => row.City == capital) ?? lists.row(0);
        var residents = player.Realm.Tables.Get<RecruitRecruitTable>().filter(row => row.InUse && row.City == player.Record.CityId).ConvertAll(static row => row.Hero);
        var ranks = shop.Group.Zip(shop.GroupChance, (stars, chance) => (Cards: CardsOf(list, stars).Except(residents).ToList(), Chance: chance)).ToList();
        var goods = new List<ShopItem>();
        while (goods.Count < shop.GoodsNumber && ranks.FindAll(rank => rank.Cards.Count > 0) is { Count: > 0 } left)
        {
            var cards = player.Realm.Chance.Pick(left, rank => rank.Chance).Cards;
            var card = cards[player.Realm.Chance.Next(cards.Count)];
            cards.Remove(card);
            goods.Add(Priced(player, card));
        }

        return goods;
    }

    private static List<int> CardsOf(ShopHeroesData list, int stars) => [.. stars switch { 3 => list.Heroes3, 4 => list.Heroes4, _ => list.Heroes5 }];

    private static ShopItem Priced(Player player, int card)
    {
        var chances = player.Realm.Tables.Get<ShopHeroCurrencyChanceTable>().row(0);
        var prices = player.Realm.Tables.Get<ShopHeroPriceTable>().find(row => row.Hero == card) ?? throw new Refusal(ErrorCode.NoThisHero);
        (CurrencyType Currency, int Price, int Chance)[] ways =
        [
            (CurrencyType.COIN, prices.CoinPrice, chances.CoinChance),
            (CurrencyType.GOLD, prices.GoldPrice, chances.GoldChance),
            (CurrencyType.CONTRIBUTION, prices.ContributionPrice, chances.ContributionChance),
            (CurrencyType.EXPLOIT, prices.ExploitPrice, chances.ExploitChance),
        ];
        var (currency, price, _) = player.Realm.Chance.Pick(ways, way => way.Chance);
        return new ShopItem { ItemType = (uint)AwardItemType.HERO, ItemId = (uint)card, ItemNum = 1, CurrencyType = (uint)currency, Price = (uint)price };
    }
}
