using Hufu.Engine;
using Hufu.Game.State;
using Hufu.Tables;

namespace Hufu.Game.City;

/// <summary>A panel with the facts about a city. To show it on a page, add the part "city-record" to the page's layout.</summary>
public abstract class CityRecord : Component
{
    /// <summary>Shows the data that the design tables contain about the city. Shows dashes for values that only the server knows.</summary>
    public abstract void initCityInfo(WorldCityCityData row);

    /// <summary>Shows the values received from the server.</summary>
    public abstract void UpdateCityInfo(LocalCityData city);
}
