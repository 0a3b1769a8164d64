using Hufu.Game.State;
using Hufu.Tables;

namespace Hufu.Game.Sieges;

/// <summary>
/// The supplies of a city at the start of a siege. They increase with the city's level. Levels that aren't in the design table get the supplies of
/// its last row.
/// </summary>
public static class CityStores
{
    /// <param name="city">Null counts as a city of level 1.</param>
    public static WorldWarBaseData Of(LocalCityData? city) => WorldWarBaseTable.Instance.findByCityLevel(city?.Level ?? 1);
}
