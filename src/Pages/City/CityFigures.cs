using Hufu.Game.Core;
using Hufu.Game.State;
using Hufu.Game.World;
using Hufu.Tables;

namespace Hufu.Pages.City;

/// <summary>What both the hall and the page of information make of a city's record.</summary>
internal static class CityFigures
{
    extension(LocalCityData city)
    {
        public HeroHeroClassData? GovernorRow => HeroHeroClassTable.Instance.findById(city.Governor);

        public string GuildText => city.Guild != 0 ? city.GuildName : Util._T("LOC_UI_COMMON_NONE");

        /// <summary>A war counts from its declaration, and for the city of the attacker too.</summary>
        public string StateText => Util._T(
            WorldData.Instance.IsAtWar(city.BaseCityData?.ID ?? 0)
                ? "LOC_UI_CITY_STATE_WAR"
                : "LOC_UI_CITY_STATE_PEACE");
    }
}
