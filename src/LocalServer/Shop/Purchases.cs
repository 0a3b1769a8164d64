using Hufu.LocalServer.Account;
using Hufu.Tables;
using NetMsg;

namespace Hufu.LocalServer.Shop;

/// <summary>Goods that a player has ordered for play money, and which of these orders have been paid.</summary>
internal sealed class Purchases : RulerPart
{
    /// <summary>Type of goods that contain free gold in addition to the purchased gold.</summary>
    private const int GoldPack = 3;

    /// <summary>Clients expect the total of the player's payments in hundredths. A price of 6 therefore adds 600 to the total.</summary>
    private const uint Hundredths = 100;

    /// <summary>Id of the ordered goods, by order id.</summary>
    private readonly Dictionary<ulong, uint> orders = [];
    private readonly HashSet<ulong> finished = [];
    private readonly Dictionary<uint, PurchaseRecord> records = [];

    /// <summary>All purchased goods, one record for each kind.</summary>
    public IEnumerable<PurchaseRecord> Records => records.Values;

    public static ShopRechargeData? Find(Player player, uint goods) =>
        ShopRechargeTableCustom.findById(player.Realm.Tables.Get<ShopRechargeTable>(), (int)goods);

    public ulong Order(ShopRechargeData goods)
    {
        Player.Report(new Ordering(goods));
        var id = Realm.NextId();
        orders.Add(id, (uint)goods.ItemID);
        return id;
    }

    /// <summary>Returns the id of the ordered goods, or 0 if the order is unknown.</summary>
    public uint GoodsOf(ulong order) => orders.GetValueOrDefault(order);

    /// <summary>
    /// Takes the payment for an order and gives the goods. If the client repeats its request, the player doesn't pay again and gets nothing more.
    /// </summary>
    public ErrorCode Finish(ulong order)
    {
        if (Find(Player, GoodsOf(order)) is not { } goods)
            return ErrorCode.GoodsNotExist;
        if (finished.Contains(order))
            return ErrorCode.HasBeenFinished;
        if (!Player.Get<Purse>().Pay(goods))
            return ErrorCode.NoMoney;
        finished.Add(order);
        var isFirst = records.TryAdd((uint)goods.ItemID, new PurchaseRecord { GoodsId = (uint)goods.ItemID, PuchaseTime = Realm.Now });
        Player.Record.Gold += (uint)goods.GoalNumber;
        if (goods.Type == GoldPack)
            Player.Record.Bindgold += (uint)(isFirst ? goods.GiftGoalNumber : goods.GiftGoalNumberAfterFirst);
        DiscountCard.Of(goods)?.Extend(Player, goods);
        Player.AddToAttribute(USER_ATTR.SVR_FOREVER_RECHARGE_TOTAL, (uint)goods.PriceScore * Hundredths);
        Player.Did(GoalType.NUM_RECHARGE_TIMES);
        Player.Did(GoalType.NUM_RECHARGE_NUM, (uint)goods.GoalNumber);
        Player.Report(new Recharged(goods));
        return ErrorCode.NoError;
    }
}
