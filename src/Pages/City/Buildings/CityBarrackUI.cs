/*
 * Sets up WorkplacePage for the barracks, so that the barracks info page follows the greeting.
 */
using Hufu.Game.Core;
using Hufu.Tables;

namespace Hufu.Pages.City;

public sealed class CityBarrackUI() : WorkplacePage(
    CityBuildingType.BARRACK, AudioBus.BARRACK, Const.UIEvents.EVENT_BUILDING_CITY_BARRACK_BACK, Const.Menu.PAGE_CITY_BARRACK_ENTRY);
