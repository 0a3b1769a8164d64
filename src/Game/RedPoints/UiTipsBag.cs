using Hufu.Game.State;

namespace Hufu.Game.RedPoints;

/// <summary>Remembers the items that the player has received since they last looked into the bag.</summary>
public sealed class UiTipsBag
{
    /// <summary>
    /// The items that the player has received but not seen yet. The bag's page removes items from this list when the player has seen them.
    /// </summary>
    public List<LocalPropData> mPropList => Player.NewItems;

    public bool GetBagPropTips() => mPropList.Count > 0;

    /// <param name="list">Ids of all changed items.</param>
    /// <param name="subList">Ids of the items whose number has decreased.</param>
    public void UpdateBagPropTips(List<long> list, List<long> subList)
    {
        foreach (var uid in list)
        {
            if (!subList.Contains(uid) && Player.GetPropByUid(uid) is { Number: > 0 } prop)
                mPropList.Add(prop);
        }
    }
}
