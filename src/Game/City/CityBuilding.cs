using Hufu.Engine;
using Hufu.Tables;

namespace Hufu.Game.City;

/// <summary>Marks the point of a town where a building's button is shown, and towards which the camera flies.</summary>
public sealed class CityBuilding : Component
{
    public CityBuildingType BuildingType { get; set; }
}
