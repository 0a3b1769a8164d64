using Hufu.Game.Core;
using Hufu.Tables;
using NetMsg;

namespace Hufu.Pages.Camp;

/// <summary>What the game shows when it offers to fill one of the camp's resource stores.</summary>
/// <param name="ResourcesStr">The resource, and the amount that the store holds when it is full.</param>
/// <param name="Item">The item that the player needs if filling the store isn't free.</param>
public sealed record FullPropsInitData(CampType Type, string ResourcesStr, ItemPropData? Item)
{
    public const int FULL_GRANARY_ORDER_ID = 5511;

    /// <summary>How many of <see cref="Item"/> the player has.</summary>
    public int FullPropsNumber => Item == null ? 0 : Player.GetCampSpeedUpItem(Item.Type, Item.ID)?.Number ?? 0;

    public static FullPropsInitData Of(CampType kind)
    {
        var store = Store.Of(kind)!;
        var order = ItemPropTable.Instance.findByType(ItemType.ITEM_CAMP_FULL_OUTPUT).Find(static item => item.ID == FULL_GRANARY_ORDER_ID);
        return new FullPropsInitData(kind, $"{Util._T(store.Good.WordKey)} {store.Room}", order);
    }
}
