/*
 * Gives sounds a readable name in place of the text that identifies them. Three kinds of value are
 * mixed: numbers written as text, plain names, and prefixes that are incomplete until a number is
 * appended. A prefix used alone names no finished sound, and a number appended to a complete name
 * gives a different name. The class also holds the volume that goes with battle sounds.
 */
namespace Hufu.Game.Core;

public static partial class Const
{
    /// <summary>Names of the sounds. If a name ends with an underscore, the caller appends a number.</summary>
    public static class SoundEffect
    {
        /// <summary>
        /// Numeric names are strings, not integers, so they can be passed to the same code as names
        /// such as CampDrum.
        /// </summary>
        public const string BANQUET_TOAST = "2071";
        public const string BATTLE_LOSE = "2009";
        public const string BATTLE_WIN = "2008";
        public const string BATTLE_START = "2035";
        public const string BATTLE_SOLDIER = "2042";
        public const string CAMP_INFANTRY = "CampInfantry";
        public const string CAMP_ARCHER = "CampArcher";
        public const string CAMP_DRUM = "CampDrum";
        public const string CAMP_STEP = "CampStep";
        public const string CITYHALL_OFFICER = "CityHallOfficer";
        public const string LOGIN_START = "LoginStart";
        public const string QUEST_CONSTRUCT_AGR = "QuestConstructAgr";
        public const string QUEST_CONSTRUCT_BUS = "QuestConstructBus";
        public const string QUEST_CONSTRUCT_MIL = "QuestConstructMil";
        public const string QUEST_CONSCRIPTION = "QuestConscription";
        /// <summary>
        /// Not interchangeable with BTN_CLICK, which stands for the separate sound 2058.
        /// </summary>
        public const string UI_BUTTON_CLICK = "ButtonClick";
        public const string VS_DASH = "VsDash";
        public const string VS_DIE = "VsDie";
        public const string VS_DIE_2 = "VsDie2";
        public const string VS_DRAW = "VsDraw";
        public const string VS_HIT = "VsHit";
        public const string VS_INTRO = "VsIntro";
        public const string VS_INTRO_2 = "VsIntro2";
        public const string VS_HORSE = "VSHorse";
        /// <summary>
        /// Incomplete without a number: appending 2 gives horse_n_2, for example. The other three
        /// horse prefixes and MONSTER work in the same way.
        /// </summary>
        public const string HORSE_NORTH = "horse_n_";
        public const string HORSE_SOUTH = "horse_s_";
        public const string HORSE_EQUIPMENT = "horse_e_";
        public const string HORSE_OTHER = "horse_o_";
        /// <summary>
        /// Already contains its number, unlike the horse prefixes above. Appending another would
        /// turn boat_1 into a name such as boat_12.
        /// </summary>
        public const string BOAT = "boat_1";
        public const string MONSTER = "monster_";
        public const string CART = "cart_1";
        public const string BARROW = "barrow_1";
        public const string WORLD_WAR_1 = "2021";
        /// <summary>
        /// A different sound from BANQUET_TOAST, which is 2071.
        /// </summary>
        public const string BANQUET = "banquet";
        public const string COLLAPSE = "Collapse";
        public const string LIGHTNING = "Lightning";
        public const string RAIN = "Rain";
        public const string DECLARE_WAR_SUCCEED = "DeclareWar";
        public const string DECLARE_WAR_FAIL = "BgmAAA";
        /// <summary>
        /// The HERO_SOUND_TYPE values name a kind of hero sound, and each equals the part of its
        /// constant's name after that prefix. Do not mix them up with the similarly named constants
        /// above: BATTLE_WIN is 2008, but HERO_SOUND_TYPE_BATTLE_WIN is the text BATTLE_WIN.
        /// </summary>
        public const string HERO_SOUND_TYPE_APPEARANCE = "APPEARANCE";
        public const string HERO_SOUND_TYPE_BATTLE_START = "BATTLE_START";
        public const string HERO_SOUND_TYPE_BATTLE_WIN = "BATTLE_WIN";
        public const string HERO_SOUND_TYPE_BATTLE_LOSE = "BATTLE_LOSE";
        public const string HERO_SOUND_TYPE_VS_START = "VS_START";
        public const string HERO_SOUND_TYPE_VS_WIN = "VS_WIN";
        public const string HERO_SOUND_TYPE_VS_LOSE = "VS_LOSE";
        public const string HERO_SOUND_TYPE_STARTUP_AWAKEN = "STARTUP_AWAKEN";
        public const string HERO_SOUND_TYPE_STARTUP_UNPARALLELED = "STARTUP_UNPARALLELED";
        public const string BTN_CLICK = "2058";
        public const string WINDOW_POP = "2060";
        public const string TEXT_TIP = "2062";
        public const string ERROR_TIP = "2063";
        public const string LOADING_SCREEN = "2068";
        public const string AWARD_ITEM = "2064";
        public const string RECHARGE_SUCCESS = "2069";
        public const string NEW_MAIL = "2066";
        public const string NEW_MESSAGE = "2067";
        public const string CLOUD_SHOW = "2061";
        public const string WORLD_WAR_ENTER = "2047";
        public const string WORLD_WAR_WIN = "2055";
        public const string WORLD_WAR_LOSE = "2056";
        public const string WORLD_WAR_TIE = "2057";
        /// <summary>
        /// Drawing one card and drawing ten have their own sounds, 2029 and 2030, so the caller has
        /// to choose by the size of the draw.
        /// </summary>
        public const string DRAW_CARD_ONE = "2029";
        public const string DRAW_CARD_TEN = "2030";
        public const string HERO_DECOMP = "2031";
        public const string TEAM_MOVE = "2013";
        public const string CAMP_BUILDING_LEVEL_UP = "2024";

        /// <summary>Volume of all sounds of a battle.</summary>
        public const float AUDIO_BATTLE_VOLUME = 0.3f;
    }
}
