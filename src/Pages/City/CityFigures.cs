using Hufu.Game.Core;
using Hufu.Game.State;
using Hufu.Game.World;
using Hufu.Tables;

namespace Hufu.Pages.City;

/// <summary>Information about a city that is shown both in the city hall and on the city info page.</summary>
internal static class CityFigures
{
    extension(LocalCityData city)
    {
        public HeroHeroClassData? GovernorRow => HeroHeroClassTable.Instance.findById(city.Governor);

        public string GuildText => city.Guild != 0 ? city.GuildName : Util._T("LOC_UI_COMMON_NONE");

        /// <summary>
        /// Says whether the city is at war or at peace. Once a war is declared, both the attacking and the defending city are at war.
        /// </summary>
        public string StateText => Util._T(
            WorldData.Instance.IsAtWar(city.BaseCityData?.ID ?? 0)
                ? "LOC_UI_CITY_STATE_WAR"
                : "LOC_UI_CITY_STATE_PEACE");
    }
}
