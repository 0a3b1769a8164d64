/*
 * Sets up WorkplacePage for the farmland, so that the farmland info page follows the greeting.
 */
using Hufu.Game.Core;
using Hufu.Tables;

namespace Hufu.Pages.City;

public sealed class CityFarmlandUI() : WorkplacePage(
    CityBuildingType.FARMLAND, AudioBus.FARMLAND, Const.UIEvents.EVENT_BUILDING_CITY_FARMLAND_BACK, Const.Menu.PAGE_CITY_FARMLAND_ENTRY);
