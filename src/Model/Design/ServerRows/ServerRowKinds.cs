/*
 * Converts the Protobuf messages in which the game server sends table rows to rows of the client's
 * design tables. Each entry of the list joins a config type with its message type, its row type,
 * the keys of both and one of the converters below. When an item arrives, ServerConfigData looks
 * up the entry by type, and the entry parses each JSON text, calls its converter and changes its
 * table. The converters only build new rows from a message and keep no state, whereas the entries
 * themselves collect the texts for the cache files.
 */
using Google.Protobuf.Collections;
using Hufu.Tables;
using Shareproto;

namespace Hufu.Game.Design;

/// <summary>The nine design tables for which the game server sends rows. Their cache files are read in this order.</summary>
internal static class ServerRowKinds
{
    /// <summary>
    /// The list is created once, because each entry holds the texts collected so far for its cache
    /// file. With isGroup true, all rows with the message's key are deleted before the new ones are
    /// added, so a message must bring its complete group. With isGroup false, one row is added or
    /// replaced by key, so the converter must return a single row. The row key must be the column
    /// that the converter fills from message.Id, such as ItemID for recharges and GroupID for feast
    /// heroes; otherwise old rows aren't found.
    /// </summary>
    public static IReadOnlyList<ServerRowKind> All { get; } =
    [
        new ServerRowKind<ExcAwardAward, AwardAwardData>(ConfigType.AwardAward, m => m.Id, row => row.ID, m => [ToRow(m)], isGroup: false),
        new ServerRowKind<ExcAwardGroup, AwardGroupData>(ConfigType.AwardGroup, m => m.Id, row => row.ID, ToRows, isGroup: true),
        new ServerRowKind<ExcShopProduct, ShopProductData>(ConfigType.ShopProduct, m => m.Id, row => row.ID, ToRows, isGroup: true),
        new ServerRowKind<ExcShopProductInfo, ShopProductInfoData>(ConfigType.ShopProductInfo, m => m.Id, row => row.ID, m => [ToRow(m)], isGroup: false),
        new ServerRowKind<ExcShopRecharge, ShopRechargeData>(ConfigType.ShopRecharge, m => m.Id, row => row.ItemID, m => [ToRow(m)], isGroup: false),
        new ServerRowKind<ExcShopShop, ShopShopData>(ConfigType.ShopShop, m => m.Id, row => row.ID, m => [ToRow(m)], isGroup: false),
        new ServerRowKind<ExcShopGoods, ShopGoodsData>(ConfigType.ShopGoods, m => m.Id, row => row.ID, ToRows, isGroup: true),
        new ServerRowKind<ExcFeastHero, FeastHeroData>(ConfigType.FeastHero, m => m.Id, row => row.GroupID, ToRows, isGroup: true),
        new ServerRowKind<ExcFeastPool, FeastPoolData>(ConfigType.FeastPool, m => m.Id, row => row.ID, m => [ToRow(m)], isGroup: false),
    ];

    /// <summary>
    /// Returns null for a type that isn't in the list. Callers then skip the item, so it reaches
    /// neither a table nor a cache file.
    /// </summary>
    public static ServerRowKind? Find(ConfigType type) => All.FirstOrDefault(kind => kind.Type == type);

    private static AwardAwardData ToRow(ExcAwardAward message)
    {
        var items = message.Items;
        // The row has four fixed item slots, while the message has a list. Slots without an item
        // get 0 as type, id and number: with two items, slots 3 and 4 are all 0. Items after the
        // fourth are ignored.
        return new AwardAwardData
        {
            ID = Int(message.Id),
            ExpCell = message.Exp,
            ExpHeroCell = message.Exphero,
            CoinCell = message.Coin,
            GoldCell = message.Gold,
            ContributionCell = message.Contribution,
            ReputationCell = message.Reputation,
            Item1Type = TypeOf(items, 0),
            Item1Id = Int(items.ElementAtOrDefault(0)?.Id ?? 0),
            Item1Num = Int(items.ElementAtOrDefault(0)?.Num ?? 0),
            Item2Type = TypeOf(items, 1),
            Item2Id = Int(items.ElementAtOrDefault(1)?.Id ?? 0),
            Item2Num = Int(items.ElementAtOrDefault(1)?.Num ?? 0),
            Item3Type = TypeOf(items, 2),
            Item3Id = Int(items.ElementAtOrDefault(2)?.Id ?? 0),
            Item3Num = Int(items.ElementAtOrDefault(2)?.Num ?? 0),
            Item4Type = TypeOf(items, 3),
            Item4Id = Int(items.ElementAtOrDefault(3)?.Id ?? 0),
            Item4Num = Int(items.ElementAtOrDefault(3)?.Num ?? 0),
            AwardDesc = message.Awarddesc,
            RandomPercent = message.Randompercent,
            RandomGroup = Int(message.Randomgroup),
            RandomTimes = Ints(message.Randomtimes),
            RandomTimesPercent = [.. message.Randomtimespercent],
        };
    }

    /// <summary>
    /// Each entry becomes a row with the id of the message, which is how the next message for this
    /// group finds and deletes them all. A message without entries leaves the group empty.
    /// </summary>
    private static IEnumerable<AwardGroupData> ToRows(ExcAwardGroup message) => message.Cfgs.Select(entry => new AwardGroupData
    {
        ID = Int(message.Id),
        Percent = entry.Percent,
        Type = (AwardItemType)entry.Type,
        ItemID = Int(entry.Itemid),
        NumMin = Int(entry.Nummin),
        NumMax = Int(entry.Nummax),
    });

    /// <summary>
    /// All entries of a message share one ID, so a single row is only identified together with
    /// other columns such as PlatformId.
    /// </summary>
    private static IEnumerable<ShopProductData> ToRows(ExcShopProduct message) => message.Products.Select(entry => new ShopProductData
    {
        ID = Int(message.Id),
        PlatformId = Int(entry.Platformid),
        ProductId = entry.Productid,
        LocalePrice = entry.Localeprice,
    });

    private static ShopProductInfoData ToRow(ExcShopProductInfo message) => new()
    {
        ID = Int(message.Id),
        Price = Int(message.Price),
        Name = message.Name,
    };

    /// <summary>
    /// PriceScore becomes 0 if it exceeds the range of int, while the other numbers become
    /// negative.
    /// </summary>
    private static ShopRechargeData ToRow(ExcShopRecharge message) => new()
    {
        ItemID = Int(message.Id),
        Type = Int(message.Type),
        OriginalNum = Int(message.Originalnum),
        GoalNumber = Int(message.Goalnumber),
        DayGoalNumber = Int(message.Daygoalnumber),
        GiftGoalNumber = Int(message.Giftgoalnumber),
        PriceScore = IntOrZero(message.Pricescore),
        Des = message.Des,
        PlatformId = Ints(message.Platformid),
        AlwaysFirst = Int(message.Alwaysfirst),
        GiftGoalAllNum = Int(message.Giftgoalallnum),
        ProductInfoId = Int(message.Productid),
        GiftGoalNumberAfterFirst = Int(message.Giftgoalnumberafterfirst),
    };

    private static ShopShopData ToRow(ExcShopShop message) => new()
    {
        ID = Int(message.Id),
        RefreshType = (ShopRefreshType)message.Refreshtype,
        RefreshData = [.. message.Refreshdata],
        BuyTime = Int(message.Buytime),
        CanRefreshByCurrency = message.Canrefreshbycurrency,
        RefreshCurrency = (CurrencyType)message.Refreshcurrency,
        CanRefreshByItem = message.Canrefreshbyitem,
        RefreshPrice = Ints(message.Refreshprice),
        UsePriceRefreshTimes = Int(message.Usepricerefreshtime),
        UsePriceRefreshMaxTimes = Int(message.Usepricerefreshmaxtimes),
        RefreshByItem = Int(message.Refreshbyitem),
        GoodsNumber = Int(message.Goodsnumber),
        Group = Ints(message.Groups),
        GroupChance = Ints(message.Groupchance),
        GroupMinNumber = Ints(message.Groupminnumber),
    };

    /// <summary>
    /// The message's id fills both ID and Group. ID is the key by which the whole group is
    /// replaced.
    /// </summary>
    private static IEnumerable<ShopGoodsData> ToRows(ExcShopGoods message) => message.Cfgs.Select(entry => new ShopGoodsData
    {
        ID = Int(message.Id),
        Group = Int(message.Id),
        ItemType = (AwardItemType)entry.Itemtype,
        ItemID = Int(entry.Itemid),
        ItemNumber = Int(entry.Itemnumber),
        Currency = (CurrencyType)entry.Currency,
        Price = Int(entry.Price),
        CurrencyID = Int(entry.Currencyid),
        IsOutstanding = entry.Isoutstanding,
        IsDiscount = entry.Isdiscount,
        DiscountNumber = Int(entry.Discountnumber),
        MaxBuyNum = Int(entry.Maxbuynum),
        SellDay = Int(entry.Sellday),
    });

    private static IEnumerable<FeastHeroData> ToRows(ExcFeastHero message) => message.Datas.Select(entry => new FeastHeroData
    {
        GroupID = Int(message.Id),
        Rarity = Int(entry.Rarity),
        HeroID = Int(entry.Heroid),
        Chance = Int(entry.Chance),
    });

    /// <summary>
    /// Three similar columns have message fields with other spellings: ExtAward comes from
    /// Exxtaward, NunExAward from Numexaward and ExAward from Exaward.
    /// </summary>
    private static FeastPoolData ToRow(ExcFeastPool message) => new()
    {
        ID = Int(message.Id),
        GroupID = Int(message.Groupid),
        Rarities = Ints(message.Rarities),
        Chances = Ints(message.Chances),
        PriceType = (CurrencyType)message.Pricetype,
        OnePrice = Int(message.Oneprice),
        TenPrice = Int(message.Tenprice),
        HasFreeTimes = message.Hasfreetimes,
        FreeConditionType = (FeastFreeConditionType)message.Freeconditiontype,
        FreeParameter = Int(message.Freeparameter),
        FreeIconName = message.Freeiconname,
        DrawCardOnline = Int(message.Drawcardonline),
        Position = message.Position,
        Size = message.Size,
        Paint = Ints(message.Paint),
        MustFive = [.. message.Mustfive],
        ExtAward = Int(message.Exxtaward),
        State = Int(message.State),
        NunExAward = Int(message.Numexaward),
        ExAward = Int(message.Exaward),
        AttrKey = Int(message.Attrkey),
    };

    /// <summary>
    /// The index starts at 0, so index 0 belongs to Item1Type. A missing item and a type beyond the
    /// range of int both result in type 0.
    /// </summary>
    private static AwardItemType TypeOf(RepeatedField<AwardItem> items, int index) =>
        (AwardItemType)IntOrZero(items.ElementAtOrDefault(index)?.Type ?? 0);

    /// <summary>Converts a number without an overflow check. Values above the range of int become negative.</summary>
    private static int Int(uint number) => unchecked((int)number);

    /// <summary>
    /// For example, 3,000,000,000 becomes 0 here, but -1,294,967,296 in Int. The largest int,
    /// 2,147,483,647, is kept.
    /// </summary>
    private static int IntOrZero(uint number) => number > int.MaxValue ? 0 : (int)number;

    /// <summary>
    /// Keeps the order of the numbers. An empty list results in an empty array, not in null.
    /// </summary>
    private static int[] Ints(RepeatedField<uint> numbers) => [.. numbers.Select(Int)];
}
