using Hufu.Engine;

namespace Hufu.Pages.Recruiting;

/// <summary>
/// An entry in the list of banquets that the player can hold. Each kind of banquet uses up its own kind of letter, and the entry shows how many of
/// these letters the player has.
/// </summary>
public sealed class BanquetItemInfo : Component
{
    public Image ItemIcon;
    public Label ItemName;
    public Label ItemNumber;
    public Node ItemSelect;
}
