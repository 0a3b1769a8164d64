using NetMsg;
using ItemInfo = NetMsg.ItemInfo;

namespace Hufu.LocalServer.Shop;

/// <summary>What is in a ruler's <see cref="Bag"/>.</summary>
internal sealed class ItemStacks : RulerPart, IPushed<ItemStacks>
{
    public Ledger<ItemInfo> Stacks { get; } = new(stack => stack.Uid);

    public int Order => RecordOrder.Belongings;

    public void Push(ItemStacks before)
    {
        if (Stacks.ChangesSince(before.Stacks, gone => new ItemInfo { Uid = gone }) is { } changes)
            Player.Push(MessageId.ReqItem, new ItemAck { Items = { changes } });
    }
}
