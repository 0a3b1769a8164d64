using Hufu.Game.State;

namespace Hufu.Game.RedPoints;

/// <summary>Items that came since the player last looked into the bag.</summary>
public sealed class UiTipsBag
{
    /// <summary>The bag's page takes out what was seen.</summary>
    public List<LocalPropData> mPropList => Player.NewItems;

    public bool GetBagPropTips() => mPropList.Count > 0;

    /// <param name="list">All items of the change.</param>
    /// <param name="subList">Those of them that became fewer.</param>
    public void UpdateBagPropTips(List<long> list, List<long> subList)
    {
        foreach (var uid in list)
        {
            if (!subList.Contains(uid) && Player.GetPropByUid(uid) is { Number: > 0 } prop)
                mPropList.Add(prop);
        }
    }
}
