using Hufu.Tables;
using NetMsg;

namespace Hufu.Game.State;

/// <summary>A stack of items owned by the player.</summary>
public sealed class LocalPropData
{
    private static readonly ItemPropData noItem = new();

    private int lastNumber;

    public long UID { get; set; }

    /// <summary>The item's table row. An empty row if the table doesn't contain the item.</summary>
    public ItemPropData BasePropData { get; set; } = noItem;

    public int Number { get; set; }

    public void UpdateItem(ItemInfo info)
    {
        TakeRow(info);
        UID = (long)info.Uid;
        Number = lastNumber = (int)info.Num;
    }

    /// <summary>Returns whether the stack has become smaller.</summary>
    /// <param name="info">The server's new data of the stack.</param>
    public bool IsSubNumber(ItemInfo info)
    {
        TakeRow(info);
        return (int)info.Num < lastNumber;
    }

    public LocalPropData ShallowClone() => new() { UID = UID, BasePropData = BasePropData, Number = Number };

    private void TakeRow(ItemInfo info)
    {
        if (BasePropData.ID != info.Id)
            BasePropData = ItemPropTable.Instance.findById((int)info.Id) ?? noItem;
    }
}
