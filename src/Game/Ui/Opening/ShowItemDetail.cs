using Hufu.Tables;

namespace Hufu.Game.Ui;

/// <summary>The thing that the item page tells about.</summary>
public sealed class ShowItemDetail
{
    public int mID;
    public AwardItemType mType;

    /// <summary>The page may offer to buy it.</summary>
    public bool IsShowBtn = true;
}
