/*
 * Fills one entry of a list with an item's icon, name, star-dependent background and number owned.
 * Show stores the item first, because Worth is computed from it on each read.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.State;

namespace Hufu.Pages.Teams;

/// <summary>One type of item that adds soldiers to the reserve.</summary>
public sealed class SoldierToken : Component
{
    public Sprite Background;
    public Sprite Frame;
    public Image Icon;
    public Label Num;
    public Label Name;
    public Label Value;

    public LocalPropData Item { get; private set; } = null!;

    /// <summary>Number of soldiers that one token adds.</summary>
    public int Worth => Util.GetAwardAwardData(Item.BasePropData.ExtraID)?.Item1Num ?? 0;

    public void Show(LocalPropData item, string worthKey)
    {
        Item = item;
        Node.Name = $"{item.BasePropData.ID}";
        Background.SpriteName = Const.GetItemBgNameByStar(item.BasePropData.Star);
        Frame.SpriteName = Const.GetItemFrameSpriteNameByStar(item.BasePropData.Star);
        Icon.Texture = ResourceManager.getItemIcon((uint)item.BasePropData.ID);
        Name.Text = Util._T(item.BasePropData.Name);
        Value.Text = Util._T(worthKey) + Worth;
        ShowCount(item.Number);
        // With none left, the entry stays visible but turns gray and can't be pressed.
        Icon.Gray = item.Number == 0;
        Node.Get<Button>()!.Disabled = item.Number == 0;
    }

    /// <summary>
    /// Writes a number only from 2 up: 5 gives "5", while 1 and 0 give an empty label. The gray
    /// icon and the button change only in Show.
    /// </summary>
    public void ShowCount(int count) => Num.Text = count > 1 ? $"{count}" : "";
}
