using NetMsg;
using ItemInfo = NetMsg.ItemInfo;

namespace Hufu.LocalServer.Shop;

/// <summary>The contents of a player's <see cref="Bag"/>.</summary>
internal sealed class ItemStacks : RulerPart, IPushed<ItemStacks>
{
    public Ledger<ItemInfo> Stacks { get; } = new(stack => stack.Uid);

    public int Order => RecordOrder.Belongings;

    /// <summary>
    /// Sends the changed stacks to the client. A used-up stack is sent with its item id and the number 0. Without the item id, the client would
    /// ignore the change.
    /// </summary>
    public void Push(ItemStacks before)
    {
        if (Stacks.ChangesSince(before.Stacks, gone => new ItemInfo { Uid = gone, Id = before.Stacks.Find(gone)!.Id }) is { } changes)
            Player.Push(MessageId.ReqItem, new ItemAck { Items = { changes } });
    }
}
