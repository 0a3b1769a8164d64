using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.State;

namespace Hufu.Game.Ui;

/// <summary>A stack of items in a list of the player's items.</summary>
public sealed class PropListProp : Component
{
    public Label PropName;
    public Image PropTexture;
    public Label PropNumber;
    public Sprite Background;
    public Sprite Frame;

    /// <summary>Marks the stack that the player has selected. The list shows and hides this node.</summary>
    public Node Selected;

    /// <summary>A red dot, shown in the bag if the item is new.</summary>
    public Node Tips;

    public int Index { get; set; }

    public LocalPropData? PropData { get; private set; }

    public void InitPropData(LocalPropData data)
    {
        Fill(data, Const.GetItemFrameNameByStar(data.BasePropData.Star));
        PropName.Color = Const.GetItemNameColorByStar(data.BasePropData.Star);
    }

    public void InitBagPropData(LocalPropData data)
    {
        Fill(data, Const.GetItemFrameSpriteNameByStar(data.BasePropData.Star));
        Tips.Active = Player.NewItems.Contains(data);
    }

    public void UpdateNumber() => PropNumber.SetNumber(PropData?.Number ?? 0);

    private void Fill(LocalPropData data, string frame)
    {
        PropData = data;
        PropName.Text = Util._T(data.BasePropData.Name);
        Frame.SpriteName = frame;
        Background.SpriteName = Const.GetItemBgNameByStar(data.BasePropData.Star);
        UpdateNumber();
        PropTexture.Texture = ItemIcons.Of(data.BasePropData);
    }
}
