using Hufu.Engine;
using Hufu.Game.State;
using Hufu.Tables;

namespace Hufu.Game.City;

/// <summary>What is known about a city, as a sheet that any page can lay out: "city-record" is the part.</summary>
public abstract class CityRecord : Component
{
    /// <summary>Fills it from the design data; what only the server knows is dashes.</summary>
    public abstract void initCityInfo(WorldCityCityData row);

    /// <summary>Fills in what the server has told.</summary>
    public abstract void UpdateCityInfo(LocalCityData city);
}
