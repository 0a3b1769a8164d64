using Hufu.Game.State;
using Hufu.Tables;

namespace Hufu.Game.Sieges;

/// <summary>What a city brings into a siege. It grows with the city, up to the last row of the table.</summary>
public static class CityStores
{
    /// <param name="city">One of which nothing is known counts as small.</param>
    public static WorldWarBaseData Of(LocalCityData? city) => WorldWarBaseTable.Instance.findByCityLevel(city?.Level ?? 1);
}
