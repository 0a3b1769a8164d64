using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Tables;
using NetMsg;

namespace Hufu.Game.State;

public sealed partial class PlayerData
{
    private readonly List<LocalPropData> props = [];
    private readonly Dictionary<long, LocalPropData> propsByUid = [];

    /// <summary>
    /// Raised when the server has sent items. The first list contains the ids of all stacks that the server sent. The second list contains the ids of
    /// the stacks that have become smaller but aren't empty.
    /// </summary>
    public Notice<List<long>, List<long>> OnItemsChanged { get; } = new();

    /// <summary>The player's items, in the order in which the server sent them.</summary>
    public IReadOnlyList<LocalPropData> Props => OnItemsChanged.Of(props);

    /// <summary>Items that the player got since they last opened the bag, the oldest first. An item can be in the list several times.</summary>
    public List<LocalPropData> NewItems { get; } = [];

    /// <summary>Whether the server has sent the player's items.</summary>
    public bool ReqItem { get; private set; }

    public LocalPropData? GetPropByUid(long uid) => OnItemsChanged.Of(propsByUid).GetValueOrDefault(uid);

    public LocalPropData? GetPropByid(int id) => OnItemsChanged.Of(props).Find(prop => prop.BasePropData.ID == id);

    public LocalPropData? GetCampSpeedUpItem(ItemType type, int id) =>
        OnItemsChanged.Of(props).Find(prop => prop.BasePropData.Type == type && prop.BasePropData.ID == id);

    public int GetStarUpMaterialNumber(int id) => GetCampSpeedUpItem(ItemType.ITEM_MATERIAL, id)?.Number ?? 0;

    public List<LocalPropData> GetPropListOfType(ItemType type) => OnItemsChanged.Of(props).FindAll(prop => prop.BasePropData.Type == type);

    /// <summary>Returns the boxes in the player's bag that contain a certain resource, sorted by id.</summary>
    /// <param name="sourceId">The resource, a constant of <see cref="Const.ConsumeResourceTypeId"/>.</param>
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

    /// <summary>Adds or updates a stack of items.</summary>
    /// <param name="fallen">If the stack has become smaller but isn't empty, its id is added to this list.</param>
    /// <returns>True if the stack has become empty. The caller must then remove the stack from <c>props</c>.</returns>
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
