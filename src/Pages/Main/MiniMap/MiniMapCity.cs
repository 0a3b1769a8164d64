using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.State;
using Hufu.Game.World;

namespace Hufu.Pages.Main;

/// <summary>A city on the small map: the seal of its holder, its name, the player's home, and whether it is under attack.</summary>
public sealed class MiniMapCity : Component
{
    public Sprite CityIcon;
    public Label CityName;
    public Node CampCityIcon;
    public Node Mark;

    public void Show(int id, LocalCityData city)
    {
        (CityIcon.SpriteName, CityName.Text) = (ForceLook.Seal(city.Force), Util.CityName(id));
        CampCityIcon.Active = id == PlayerData.Instance.CampCityId;
    }
}
