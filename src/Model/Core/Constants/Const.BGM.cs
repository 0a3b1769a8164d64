/*
 * Gives game code constant names for its background music, so that callers needn't spell out the
 * strings. The values follow two patterns, words such as "BgmCity" and plain digits such as
 * "1103", and both are strings. Nothing here loads or plays a piece or checks that it exists, so a
 * mistyped value still compiles. Constants are copied into the assemblies that use them, so those
 * must be rebuilt after a value changes.
 */
namespace Hufu.Game.Core;

public static partial class Const
{
    /// <summary>Names of the pieces of background music.</summary>
    public static class BGM
    {
        public const string BGM_LOGIN = "BgmLogin";
        public const string BGM_WORLD = "BgmWorld";
        public const string BGM_NORTHWEST_WORLD = "BgmWorldNorthWest";
        public const string BGM_SOUTHWEST_WORLD = "BgmWorldSouthWest";
        /// <summary>
        /// Has the same value as BGM_WORLD, unlike the other three corners of the world, so
        /// comparing names can't tell these two apart.
        /// </summary>
        public const string BGM_NORTHEAST_WORLD = "BgmWorld";
        public const string BGM_SOUTHEAST_WORLD = "BgmWorldSouthEast";
        public const string BGM_CITY = "BgmCity";
        /// <summary>
        /// The digits are a name, not a number to calculate with. The small and middle city have
        /// such names, while BGM_CITY has a word.
        /// </summary>
        public const string BGM_CITY_SMALL = "1103";
        public const string BGM_CITY_MIDDLE = "1104";
        public const string BGM_CITYHALL = "BgmCityhall";
        public const string BGM_MARKET = "BgmMarket";
        public const string BGM_FARMLAND = "BgmFarmland";
        public const string BGM_BARRACK = "BgmBarrack";
        public const string BGM_MANSION = "BgmMansion";
        public const string BGM_STREET = "1101";
        public const string BGM_CAMP = "BgmCamp";
        public const string BGM_VS = "1011";
        public const string BGM_BIOGRAPHY = "BgmStoryMain";
        public const string BGM_BIOGRAPHY_HERO = "BgmStoryHero";
        public const string BGM_BIOGRAPHY_HERO_CHAPTER = "1105";
        public const string BGM_BIOGRAPHY_COUNTRY = "BgmStoryCountry";
        public const string BGM_BIOGRAPHY_COUNTRY_CHAPTER = "BgmCountrySelect";
        public const string BGM_BANQUET = "1002";
        public const string BGM_BATTLE = "BgmBattle";
        public const string BGM_FORMATION = "BgmFormation";
        public const string BGM_WORLD_WAR = "1009";
        public const string BGM_MAP = "1001";
        public const string BGM_GUILD = "1004";
        public const string BGM_SOUL_SHOP = "1005";
        public const string BGM_FEAST = "1003";
        public const string BGM_SHOP = "1007";
        public const string BGM_PVP = "1008";
        public const string BGM_WORLD_WAR_LIST = "1010";
        public const string BGM_CYCLE_BATTLE = "1012";
    }
}
