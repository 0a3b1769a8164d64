using Hufu.LocalServer.Account;
using Hufu.LocalServer.Heroes;
using Hufu.LocalServer.Net;
using Hufu.Tables;
using NetMsg;

namespace Hufu.LocalServer.Shop;

/// <summary>The offers of one shop for one player. They are replaced regularly.</summary>
internal sealed class Counter
{
    private readonly Player player;
    private readonly uint shop;
    private readonly List<ShopItem> goods = [];
    private uint nextDelivery;

    private Counter(Player player, uint shop)
    {
        this.player = player;
        this.shop = shop;
        Renew();
    }

    private ShopShopData Rules => ShopShopCustom.findById(player.Realm.Tables.Get<ShopShopTable>(), (int)shop) ?? throw new Refusal(ErrorCode.GoodsNotExist);

    private bool IsDue => Rules.RefreshType != ShopRefreshType.NONE && player.Realm.Left(nextDelivery) == 0;

    /// <summary>Whether the shop always offers all its goods, so that each offer keeps its position.</summary>
    private bool IsFixed => Rules.GoodsNumber == 0;

    /// <summary>
    /// Returns the shop's offers, so that the player can buy one of them. Throws a <see cref="Refusal"/> if the offers have expired since the player
    /// saw them. A purchase request contains only the item's position in the list, and the new offers could have a different item at this position.
    /// Shops that always offer all their goods don't throw the exception, because each item keeps its position.
    /// </summary>
    public static Counter AsSeen(Player player, uint shop)
    {
        Refusal.Unless(player.Get<Counters>().ByShop.GetValueOrDefault(shop) is not { IsDue: true, IsFixed: false }, ErrorCode.ShopRefreshed);
        return Of(player, shop);
    }

    public static Counter Of(Player player, uint shop)
    {
        var counters = player.Get<Counters>().ByShop;
        if (!counters.TryGetValue(shop, out var counter))
            counters.Add(shop, counter = new Counter(player, shop));
        if (counter.IsDue)
            counter.Renew();
        return counter;
    }

    public ShopItemAck Show() => new() { ShopId = shop, LeftTime = player.Realm.Left(nextDelivery), Items = { goods } };

    public void Buy(uint position, uint number)
    {
        Refusal.Unless(position < goods.Count, ErrorCode.GoodsNotExist);
        var offer = goods[(int)position];
        var limit = offer.Maxbuynum != 0 ? offer.Maxbuynum : (uint)Rules.BuyTime;
        Refusal.Unless(number is > 0 and <= 99, ErrorCode.WrongNumber);
        Refusal.Unless(limit == 0 || offer.BuyTimes + number <= limit, ErrorCode.NoTimes);
        var trade = ShopTrade.Of(shop);
        var currency = (CurrencyType)offer.CurrencyType;
        var price = Price(offer) * number;
        player.Pay(currency, price, offer.CurrencyId);
        player.GiveQuietly(new AwardItem { Type = offer.ItemType, Id = offer.ItemId, Num = trade.IsByThePiece ? number : offer.ItemNum * number });
        offer.BuyTimes += number;
        if (trade.IsByThePiece)
            offer.ItemNum -= number;
        player.Report(new Bought(shop, offer, number));
        player.Did(GoalType.SHOP_BUY_NUM, number);
        if (trade.Purchase is { } purchase)
            player.Did(purchase);
        if (trade.Spending is { } spending && currency != CurrencyType.GOLD)
            player.Did(spending, price);
    }

    /// <summary>Replaces the shop's offers at once. The player pays for this with an item or with money.</summary>
    public void RenewForPrice()
    {
        if (Rules.CanRefreshByItem && Bag.Stack(player, (uint)Rules.RefreshByItem) is { } notes)
        {
            Bag.Take(player, notes, 1);
            Renew();
            return;
        }

        Refusal.Unless(Rules.CanRefreshByCurrency && Rules.RefreshPrice.Length > 0, ErrorCode.ShopRefreshed);
        var counter = (uint)Rules.UsePriceRefreshTimes;
        var used = player.ReadAttribute(counter);
        Refusal.Unless(used < Rules.UsePriceRefreshMaxTimes, ErrorCode.NoTimes);
        player.Pay(Rules.RefreshCurrency, (uint)Rules.RefreshPrice[Math.Min(used, Rules.RefreshPrice.Length - 1)]);
        player.SetAttribute(counter, used + 1);
        Renew();
    }

    private static uint Price(ShopItem offer) =>
        offer is { IsDiscount: true, Discount: > 0 } ? (offer.Price * offer.Discount + 99) / 100 : offer.Price;

    private void Renew()
    {
        goods.Clear();
        goods.AddRange(shop == Tavern.HeroShop ? Tavern.Wanderers(player, Rules) : Delivery());
        nextDelivery = Rules.RefreshType switch
        {
            ShopRefreshType.INTERVAL => player.Realm.Now + (uint)Rules.RefreshData[0],
            ShopRefreshType.HOUR => Rules.RefreshData.Min(hour => player.Realm.Calendar.NextHour(player.Realm.Now, (int)hour)),
            _ => 0,
        };
    }

    /// <summary>
    /// Returns the goods for the next list of offers. Shops with fixed offers return all goods in the order of the table. Other shops pick goods at
    /// random: first the minimum number from each group, then any others until the list is full.
    /// </summary>
    private IEnumerable<ShopItem> Delivery()
    {
        var offers = player.Realm.Tables.Get<ShopGoodsTable>().filter(row => Rules.Group.Contains(row.Group)).ToArray();
        if (!IsFixed)
        {
            player.Realm.Chance.Shuffle(offers);
            var least = Rules.Group.Zip(Rules.GroupMinNumber, (group, number) => offers.Where(row => row.Group == group).Take(number));
            offers = [.. least.SelectMany(rows => rows).Union(offers).Take(Rules.GoodsNumber)];
        }

        return offers.Select(row => new ShopItem
        {
            ItemId = (uint)row.ItemID,
            ItemNum = (uint)row.ItemNumber,
            ItemType = (uint)row.ItemType,
            CurrencyType = (uint)row.Currency,
            CurrencyId = (uint)row.CurrencyID,
            Price = (uint)row.Price,
            IsOutstanding = row.IsOutstanding,
            IsDiscount = row.IsDiscount,
            Discount = (uint)row.DiscountNumber,
            Maxbuynum = (uint)(ShopTrade.Of(shop).IsByThePiece ? row.ItemNumber : row.MaxBuyNum),
        });
    }
}
