using Hufu.LocalServer.Account;
using Hufu.Tables;
using NetMsg;

namespace Hufu.LocalServer.Shop;

/// <summary>What one ruler has ordered for money, and what he has been given for it.</summary>
internal sealed class Purchases : RulerPart
{
    /// <summary>The type of goods whose gift is a number of gold.</summary>
    private const int GoldPack = 3;

    /// <summary>What a ruler has paid in all is counted in hundredths.</summary>
    private const uint Hundredths = 100;

    /// <summary>The goods of each order.</summary>
    private readonly Dictionary<ulong, uint> orders = [];
    private readonly HashSet<ulong> finished = [];
    private readonly Dictionary<uint, PurchaseRecord> records = [];

    /// <summary>Everything that was ever bought, each kind of goods once.</summary>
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

    /// <summary>The goods of an order; 0 for an unknown one.</summary>
    public uint GoodsOf(ulong order) => orders.GetValueOrDefault(order);

    /// <summary>Takes the price of an order and hands its goods out, both only once however often its proof is shown.</summary>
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
