using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Tables;

namespace Hufu.Pages.City;

/// <summary>An item that a city is known for or has in its stores.</summary>
public sealed class CityInfoSpecialty : Component
{
    public Image ItemTexture;
    public Sprite Frame;
    public Label ItemName;

    /// <param name="number">Number of items in the city's stores, if known.</param>
    public void Init(int itemId, uint? number = null)
    {
        var item = ItemPropTable.Instance.findById(itemId);
        ItemTexture.Texture = ResourceManager.getItemIcon((uint)itemId);
        Frame.SpriteName = Const.GetItemFrameNameByStar(item?.Star ?? 1);
        var name = item == null ? CityInfoUI.Unknown : Util._T(item.Name);
        ItemName.Text = number == null ? name : $"{name} x{number}";
    }
}
