using Hufu.LocalServer.Account;
using Hufu.LocalServer.Net;
using Hufu.Tables;

namespace Hufu.LocalServer.Shop;

/// <summary>
/// Lets players use items from their bag. The effect of each type of item is in a separate method, marked with <see cref="UsesAttribute"/>.
/// </summary>
/// <typeparam name="TUse">Type of the second parameter of these methods, for example <see cref="ItemUse"/>.</typeparam>
internal static class ItemUses<TUse>
{
    private static readonly Dictionary<ItemType, Action<Player, TUse>> uses = Marks.Of<UsesAttribute>()
        .Where(use => use.Method.Takes(typeof(Player), typeof(TUse)))
        .ToDictionary(use => use.Mark.Type, use => use.Method.CreateDelegate<Action<Player, TUse>>());

    /// <summary>Removes items from the player's bag and applies their effect.</summary>
    /// <param name="stack">Id of the stack in the bag from which the items are taken.</param>
    /// <param name="describe">Returns the data that the effect needs, for example the hero who gets the item. Receives the item's table row.</param>
    public static void Use(Player player, ulong stack, uint number, Func<ItemPropData, TUse> describe)
    {
        var things = Bag.Own(player, stack, number);
        var row = Bag.Row(player, things.Id);
        var use = uses.GetValueOrDefault(row.Type) ?? throw new Refusal(ErrorCode.ItemTypeError);
        Bag.Take(player, things, number);
        use(player, describe(row));
    }
}
