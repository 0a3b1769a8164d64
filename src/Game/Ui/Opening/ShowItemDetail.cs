using Hufu.Tables;

namespace Hufu.Game.Ui;

/// <summary>The item or other award that the details page shows.</summary>
public sealed class ShowItemDetail
{
    public int mID;
    public AwardItemType mType;

    /// <summary>Whether the page may offer to buy the item.</summary>
    public bool IsShowBtn = true;
}
