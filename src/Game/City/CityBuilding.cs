using Hufu.Engine;
using Hufu.Tables;

namespace Hufu.Game.City;

/// <summary>
/// The position of a building in a town. The building's button is shown near this position. When the player enters the building, the camera flies
/// towards it.
/// </summary>
public sealed class CityBuilding : Component
{
    public CityBuildingType BuildingType { get; set; }
}
