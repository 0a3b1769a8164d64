using Hufu.LocalServer.Account;
using Hufu.LocalServer.Net;
using Hufu.Tables;
using ItemInfo = NetMsg.ItemInfo;

namespace Hufu.LocalServer.Shop;

/// <summary>Adds items to a player's bag and removes them. Items of the same kind share a stack.</summary>
internal static class Bag
{
    public static ItemPropData Row(Player player, uint item) =>
        ItemPropTableCustom.findById(player.Realm.Tables.Get<ItemPropTable>(), (int)item) ?? throw new Refusal(ErrorCode.NoThisItem);

    public static ItemInfo? Stack(Player player, uint item) => player.Items.FirstOrDefault(stack => stack.Id == item);

    /// <summary>
    /// Returns a stack of items from the player's bag. Refuses the request if there is no such stack, or if the stack has too few items.
    /// </summary>
    public static ItemInfo Own(Player player, ulong stack, uint number)
    {
        var found = player.Items.Find(stack) ?? throw new Refusal(ErrorCode.NoThisItem);
        Refusal.Unless(number > 0 && found.Num >= number, ErrorCode.ItemNotEnough);
        return found;
    }

    public static void Put(Player player, uint item, uint number)
    {
        if (number == 0)
            return;
        Row(player, item);
        var stack = Stack(player, item) ?? player.Items.Add(new ItemInfo { Uid = player.Realm.NextId(), Id = item });
        stack.Num += number;
        player.Report(new StackChanged(item, (int)number));
    }

    public static void Take(Player player, ItemInfo stack, uint number)
    {
        Refusal.Unless(stack.Num >= number, ErrorCode.ItemNotEnough);
        stack.Num -= number;
        if (stack.Num == 0)
            player.Items.Remove(stack.Uid);
        player.Report(new StackChanged(stack.Id, -(int)number));
    }

    /// <summary>Uses up one item of a type, such as a military order or a ticket.</summary>
    public static void TakeOne(Player player, ItemType type, ErrorCode refusal = ErrorCode.ItemNotEnough) =>
        Take(player, player.Items.FirstOrDefault(stack => Row(player, stack.Id).Type == type) ?? throw new Refusal(refusal), 1);
}
