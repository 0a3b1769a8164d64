using Hufu.Engine;

namespace Hufu.Pages.Recruiting;

/// <summary>One kind of letter with which a banquet is held.</summary>
public sealed class BanquetItemInfo : Component
{
    public Image ItemIcon;
    public Label ItemName;
    public Label ItemNumber;
    public Node ItemSelect;
}
