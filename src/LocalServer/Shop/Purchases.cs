using Hufu.LocalServer.Account;
using Hufu.Tables;
using NetMsg;

namespace Hufu.LocalServer.Shop;

/// <summary>What one ruler has ordered for money, and what he has been given for it.</summary>
internal sealed class Purchases(Player player)
{
    private readonly Dictionary<ulong, ShopRechargeData> orders = [];
    private readonly HashSet<ulong> finished = [];
    private readonly Dictionary<uint, PurchaseRecord> records = [];

    /// <summary>Everything that was ever bought, each kind of goods once.</summary>
    public IEnumerable<PurchaseRecord> Records => records.Values;

    public static ShopRechargeData? Find(Player player, uint goods) =>
        ShopRechargeTableCustom.findById(player.Realm.Tables.Get<ShopRechargeTable>(), (int)goods);

    public ulong Order(ShopRechargeData goods)
    {
        var id = player.Realm.NextId();
        orders.Add(id, goods);
        return id;
    }

    /// <summary>The goods of an order; 0 for an unknown one.</summary>
    public uint GoodsOf(ulong order) => (uint)(orders.GetValueOrDefault(order)?.ItemID ?? 0);

    /// <summary>Hands the goods of a paid order out, however often its proof is shown only once.</summary>
    public ErrorCode Finish(ulong order)
    {
        if (!orders.TryGetValue(order, out var goods))
            return ErrorCode.GoodsNotExist;
        if (!finished.Add(order))
            return ErrorCode.HasBeenFinished;
        var isFirst = records.TryAdd((uint)goods.ItemID, new PurchaseRecord { GoodsId = (uint)goods.ItemID, PuchaseTime = player.Realm.Now });
        player.Record.Gold += (uint)goods.GoalNumber;
        player.Give(Treasury.Reckon(player, isFirst ? goods.GiftGoalNumber : goods.GiftGoalNumberAfterFirst));
        DiscountCard.Of(goods)?.Extend(player, goods);
        var total = USER_ATTR.SVR_FOREVER_RECHARGE_TOTAL;
        player.SetAttribute(total, player.ReadAttribute(total) + (uint)goods.PriceScore);
        return ErrorCode.NoError;
    }
}
