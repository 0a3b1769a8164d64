using Hufu.Engine;
using Hufu.Tables;

namespace Hufu.Game.City;

/// <summary>The point of a town over which a building's button floats, and towards which the camera flies.</summary>
public sealed class CityBuilding : Component
{
    public CityBuildingType BuildingType { get; set; }
}
