/*
 * Sets up WorkplacePage for the market, so the market info page follows the greeting.
 */
using Hufu.Game.Core;
using Hufu.Tables;

namespace Hufu.Pages.City;

public sealed class CityMarketUI() : WorkplacePage(
    CityBuildingType.MARKET, AudioBus.MARKET, Const.UIEvents.EVENT_BUILDING_CITY_MARKET_BACK, Const.Menu.PAGE_CITY_MARKET_ENTRY);
