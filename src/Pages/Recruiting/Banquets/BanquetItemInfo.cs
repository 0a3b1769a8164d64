using Hufu.Engine;

namespace Hufu.Pages.Recruiting;

/// <summary>One type of the letters that are needed to hold a banquet.</summary>
public sealed class BanquetItemInfo : Component
{
    public Image ItemIcon;
    public Label ItemName;
    public Label ItemNumber;
    public Node ItemSelect;
}
