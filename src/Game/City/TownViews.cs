using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.State;
using Hufu.Tables;

namespace Hufu.Game.City;

/// <summary>Pictures of a city from within its walls.</summary>
public static class TownViews
{
    public static Texture? Of(WorldCityCityData? city, CityBuildingType building) => ResourceManager.getTexture($"TownView/{city?.CityScene}/{building}");

    /// <summary>
    /// Returns a picture of the city's most typical place: the main street of a capital, otherwise the building for its strongest field of
    /// development.
    /// </summary>
    public static Texture? Of(LocalCityData city)
    {
        var strength = Math.Max(city.MilitaryDevelopment, Math.Max(city.BusinessDevelopment, city.AgricultureDevelopment));
        var building = city.BaseCityData?.CityType switch
        {
            CityType.CAPITAL => CityBuildingType.STREET,
            _ when strength == city.BusinessDevelopment => CityBuildingType.MARKET,
            _ when strength == city.AgricultureDevelopment => CityBuildingType.FARMLAND,
            _ => CityBuildingType.BARRACK,
        };
        return Of(city.BaseCityData, building);
    }
}
