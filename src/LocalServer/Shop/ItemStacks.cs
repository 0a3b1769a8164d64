using NetMsg;
using ItemInfo = NetMsg.ItemInfo;

namespace Hufu.LocalServer.Shop;

/// <summary>The contents of a ruler's <see cref="Bag"/>.</summary>
internal sealed class ItemStacks : RulerPart, IPushed<ItemStacks>
{
    public Ledger<ItemInfo> Stacks { get; } = new(stack => stack.Uid);

    public int Order => RecordOrder.Belongings;

    /// <summary>
    /// Pushes the changed stacks. Used-up stacks are sent with their item id, because the client ignores records without a known item.
    /// </summary>
    public void Push(ItemStacks before)
    {
        if (Stacks.ChangesSince(before.Stacks, gone => new ItemInfo { Uid = gone, Id = before.Stacks.Find(gone)!.Id }) is { } changes)
            Player.Push(MessageId.ReqItem, new ItemAck { Items = { changes } });
    }
}
