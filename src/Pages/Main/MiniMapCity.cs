using Hufu.Engine;
using Hufu.Game.State;
using Hufu.Tables;

namespace Hufu.Pages.Main;

/// <summary>A city on the small map: the seal of its holder, the player's home, and whether it is under attack.</summary>
public sealed class MiniMapCity : Component
{
    public Sprite CityIcon;
    public Node CampCityIcon;
    public Node Mark;

    public void Show(LocalCityData city)
    {
        CityIcon.SpriteName = ForceForceTable.Instance.findById(city.Force)?.IconSmall ?? "Force0";
        CampCityIcon.Active = city.BaseCityData!.ID == PlayerData.Instance.CampCityId;
    }
}
