using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Tables;

namespace Hufu.Pages.City;

/// <summary>One of a city's wares.</summary>
public sealed class CityInfoSpecialty : Component
{
    public Image ItemTexture;
    public Sprite Frame;
    public Label ItemName;

    /// <param name="number">How many the city holds, if that is known.</param>
    public void Init(int itemId, uint? number = null)
    {
        var item = ItemPropTable.Instance.findById(itemId);
        ItemTexture.Texture = ResourceManager.getItemIcon((uint)itemId);
        Frame.SpriteName = Const.GetItemFrameNameByStar(item?.Star ?? 1);
        var name = item == null ? CityInfoUI.Unknown : Util._T(item.Name);
        ItemName.Text = number == null ? name : $"{name} x{number}";
    }
}
