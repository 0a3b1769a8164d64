using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Tables;
using NetMsg;

namespace Hufu.Game.State;

public sealed partial class PlayerData
{
    private readonly List<LocalPropData> props = [];
    private readonly Dictionary<long, LocalPropData> propsByUid = [];

    /// <summary>Raised with the ids of the stacks in a push, and of those that have become smaller.</summary>
    public Notice<List<long>, List<long>> OnItemsChanged { get; } = new();

    /// <summary>The player's items, in the order in which they were received.</summary>
    public IReadOnlyList<LocalPropData> Props => OnItemsChanged.Of(props);

    /// <summary>Items received since the player last opened the bag, in order of arrival. The list can contain an item twice.</summary>
    public List<LocalPropData> NewItems { get; } = [];

    /// <summary>Whether the player's items have been received.</summary>
    public bool ReqItem { get; private set; }

    public LocalPropData? GetPropByUid(long uid) => OnItemsChanged.Of(propsByUid).GetValueOrDefault(uid);

    public LocalPropData? GetPropByid(int id) => OnItemsChanged.Of(props).Find(prop => prop.BasePropData.ID == id);

    public LocalPropData? GetCampSpeedUpItem(ItemType type, int id) =>
        OnItemsChanged.Of(props).Find(prop => prop.BasePropData.Type == type && prop.BasePropData.ID == id);

    public int GetStarUpMaterialNumber(int id) => GetCampSpeedUpItem(ItemType.ITEM_MATERIAL, id)?.Number ?? 0;

    public List<LocalPropData> GetPropListOfType(ItemType type) => OnItemsChanged.Of(props).FindAll(prop => prop.BasePropData.Type == type);

    /// <summary>Returns the player's item boxes that contain a resource, sorted by id.</summary>
    /// <param name="sourceId">A constant from <see cref="Const.ConsumeResourceTypeId"/>.</param>
    public List<LocalPropData> GetBagItemBoxList(int sourceId)
    {
        var boxes = OnItemsChanged.Of(props).FindAll(prop =>
            prop.BasePropData.Type == ItemType.ITEM_BOX && prop.Number > 0 && IsBoxOf(sourceId, prop.BasePropData.ID));
        boxes.Sort(static (a, b) => (a.BasePropData.ID, a.UID).CompareTo((b.BasePropData.ID, b.UID)));
        return boxes;
    }

    private static bool IsBoxOf(int sourceId, int boxId) => sourceId switch
    {
        Const.ConsumeResourceTypeId.PROVISIONS => boxId is >= 21 and <= 23 or >= 62 and <= 64,
        Const.ConsumeResourceTypeId.WOOD => boxId is >= 31 and <= 33 or >= 62 and <= 64,
        Const.ConsumeResourceTypeId.STONE => boxId is >= 51 and <= 53 or >= 62 and <= 64,
        Const.ConsumeResourceTypeId.IRON => boxId is >= 41 and <= 43 or >= 62 and <= 64,
        Const.ConsumeResourceTypeId.COIN => boxId is >= 5010 and <= 5012,
        Const.ConsumeResourceTypeId.SOLDIERS => boxId is >= 11 and <= 19,
        _ => false,
    };

    private void OnItemAck(NetMessage message)
    {
        if (Util.BodyOf<ItemAck>(message) is { } reply)
        {
            var changed = new List<long>();
            var fallen = new List<long>();
            var isAnyGone = false;
            foreach (var info in reply.Items)
            {
                changed.Add((long)info.Uid);
                if (ItemPropTable.Instance.findById((int)info.Id) != null)
                    isAnyGone |= TakeItem(info, fallen);
            }

            if (isAnyGone)
                props.RemoveAll(prop => propsByUid.GetValueOrDefault(prop.UID) != prop);
            OnItemsChanged.Raise(changed, fallen);
        }

        ReqItem = true;
    }

    /// <summary>Adds or updates a stack. Returns true if it is used up; pages that still show it then see the number 0.</summary>
    private bool TakeItem(ItemInfo info, List<long> fallen)
    {
        var uid = (long)info.Uid;
        if (!propsByUid.TryGetValue(uid, out var prop))
        {
            prop = new LocalPropData();
            prop.UpdateItem(info);
            props.Add(prop);
            propsByUid.Add(uid, prop);
            return false;
        }

        if (info.Num == 0)
        {
            prop.Number = 0;
            return propsByUid.Remove(uid);
        }

        if (prop.IsSubNumber(info))
            fallen.Add(uid);
        prop.UpdateItem(info);
        return false;
    }
}
