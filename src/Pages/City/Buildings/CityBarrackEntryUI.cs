/*
 * Shows the city's military development on the info page that BuildingDesk builds, fills and
 * closes, and adds no controls of its own.
 */
using Hufu.Game.City;
using Hufu.Game.Core;
using Hufu.Game.State;
using Hufu.Tables;

namespace Hufu.Pages.City;

/// <summary>The info page of the barracks.</summary>
public sealed class CityBarrackEntryUI() : BuildingDesk(CityBuildingType.BARRACK, "LOC_UI_CITY_BARRACK_NAME", Const.UIEvents.EVENT_BUILDING_CITY_BARRACK_BACK)
{
    private protected override Development DevelopmentOf(LocalCityData city) => Development.Of(city.MilitaryDevelopment);
}
