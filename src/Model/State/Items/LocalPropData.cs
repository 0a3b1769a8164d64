using Hufu.Tables;
using NetMsg;

namespace Hufu.Game.State;

/// <summary>One stack of items that the player owns.</summary>
public sealed class LocalPropData
{
    private static readonly ItemPropData noItem = new();

    private int lastNumber;

    public long UID { get; set; }

    /// <summary>The item's row; an empty one for an item that the tables don't know.</summary>
    public ItemPropData BasePropData { get; set; } = noItem;

    public int Number { get; set; }

    public void UpdateItem(ItemInfo info)
    {
        TakeRow(info);
        UID = (long)info.Uid;
        Number = lastNumber = (int)info.Num;
    }

    /// <summary>The server now counts fewer than it did at the last update.</summary>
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
