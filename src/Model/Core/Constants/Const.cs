/*
 * Gathers numbers and names that unrelated parts of the game must agree on, such as layers,
 * speeds, shop ids and connection indexes. Nothing here runs or holds state. The numeric ids are
 * plain integers and not enums, so the compiler accepts a shop id where a resource id is expected,
 * and only the name of the nested class shows which range a value belongs to. Several ranges have
 * gaps, so do not loop from the first id to the last.
 */
namespace Hufu.Game.Core;

/// <summary>
/// Constants for the whole game. Most files of this partial class are in this folder. Constants that use the types of another folder are in that
/// folder.
/// </summary>
public static partial class Const
{
    /// <summary>
    /// Layer numbers, not bit masks. To use one in a mask it has to be shifted: LAYER_LAND is 9,
    /// and its mask is 1 &lt;&lt; 9, which is 512.
    /// </summary>
    public const int LAYER_WATER = 4;
    public const int LAYER_UI = 5;
    public const int LAYER_LAND = 9;
    public const int LAYER_LAND_COLLIDER = 10;
    public const int LAYER_LEGION_COLLIDER = 11;
    public const int LAYER_MAP_COLLIDER = 15;
    public const int LAYER_PLAYER = 17;
    public const int LAYER_CITIES = 18;
    public const int LAYER_MONSTERS = 19;
    public const int LAYER_SOLDIERS = 20;
    public const int LAYER_CARTS = 21;
    public const int LAYER_BARROWS = 22;
    public const int LAYER_VS = 23;
    public const int LAYER_TOWN = 24;
    public const int LAYER_RESOURCE = 25;

    /// <summary>
    /// Width and height are floats, so dividing them gives the ratio 1.78 (16:9); with integers the
    /// result would be 1.
    /// </summary>
    public const float DefaultScreenWidth = 1920;
    public const float DefaultScreenHeight = 1080;

    /// <summary>Health points per soldier.</summary>
    public const int SoldierToHealth = 60;
    public const float WorldPlayerSpeed = 60;
    public const float WorldCartSpeed = 3;
    public const float WorldWarTeamSpeed = 6;
    /// <summary>
    /// The formation indexes 100 and 200 are reserved for special formations, so ordinary
    /// formations must not reach these numbers.
    /// </summary>
    public const int PvpBattleFormationIndex = 100;
    public const int ResourceSoldierBattleFormationIndex = 200;

    /// <summary>Name of the preference with the version of the downloaded content.</summary>
    public const string VERSION_NAME = "AssetBundleVersion";

    public const string GOOGLE_NAME = "GOOGLE";
    public const string FACEBOOK_NAME = "FACEBOOK";
    public const string GOOGLEGAMES_NAME = "GOOGLEGAMES";
    public const string GAMECENTER_NAME = "GAMECENTER";

    /// <summary>
    /// The names come in pairs for the selected and the unselected state. Change both of a pair
    /// together, or a widget keeps the old look in one state.
    /// </summary>
    public const string SELECTED_BUTTON_NAME = "ButtonBackgroundGreen";
    public const string UNSELECTED_BUTTON_NAME = "ButtonBackgroundYellow";
    public const string SELECTED_TAB_NAME = "HeroListTabSelected";
    public const string UNSELECTED_TAB_NAME = "HeroListTabUnselected";
    public const string SELECTED_SORT_NAME = "HeroListSortSelected";
    public const string UNSELECTED_SORT_NAME = "HeroListSortUnselected";

    public static class AssetBundles
    {
        public const string AB_DATA_NAME = "data";
        public const string AB_LUA_NAME = "lua";
        public const string AB_HERO_ICON_NAME = "hero_icon";
    }

    /// <summary>Indexes of the client's connections.</summary>
    public static class Server
    {
        public const int LoginServer = 0;
        public const int OnlineServer = 1;
        public const int BattleServer = 2;
        /// <summary>
        /// The number of connections, not a connection itself. The indexes run from 0 to 2, so an
        /// array of this length has a place for each; raise it when an index is added.
        /// </summary>
        public const int Num = 3;
    }

    public static class ProtoCmd
    {
        public const int WorldWarStartToOnline = 32004;
    }

    /// <summary>Captions of the button that binds an account to the partner platform.</summary>
    public static class BindAccountCN
    {
        /// <summary>
        /// Shown while no account is bound; it means "bind account". The other caption means
        /// "account already bound".
        /// </summary>
        public const string WEVROBINDBTN_BIND = "绑定账号";
        public const string WEVROBINDBTN_ALREADYBIND = "账号已绑定";
    }

    public static class ConsumeResourceTypeId
    {
        /// <summary>
        /// Zero is a real resource here, so an id that was never set reads as provisions and cannot
        /// serve as "none".
        /// </summary>
        public const int PROVISIONS = 0;
        public const int WOOD = 1;
        public const int STONE = 2;
        public const int IRON = 3;
        public const int COIN = 4;
        /// <summary>
        /// Does not follow on from COIN: the ids jump from 4 to 14, so they cannot index an array
        /// of six elements.
        /// </summary>
        public const int SOLDIERS = 14;
    }

    public static class Shops
    {
        public const int SHOP_CITY = 1;
        public const int SHOP_HERO = 2;
        public const int SHOP_ACTIVITY_SHOP = 5;
        /// <summary>
        /// The digit in the name is an offset from SHOP_ACTIVITY_SHOP, which is 5: shop 1 has id 6,
        /// and shop 3 has id 8.
        /// </summary>
        public const int SHOP_ACTIVITY_SHOP1 = 6;
        public const int SHOP_ACTIVITY_SHOP2 = 7;
        public const int SHOP_ACTIVITY_SHOP3 = 8;
        public const int SHOP_FIXED = 10;
        public const int SHOP_SCRIPT = 95;
        public const int SHOP_Exploit = 96;
        public const int SHOP_TIMELIMIT = 97;
        public const int SHOP_GUILD = 98;
        public const int SHOP_PVP = 99;
        public const int SHOP_SOUL = 100;
    }

    public static class ChapterArgsPath
    {
        public const string STRING_PATH_HERO_ID = "string_path_hero_id";
    }

    public static class DialogueCityHallEntry
    {
        public const string CITY_HALL_ENTRY = "dialogue_city_hall_entry";
    }
}
