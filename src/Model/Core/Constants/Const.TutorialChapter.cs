/*
 * Collects the text keys by which a guide's steps and the widgets or events they depend on find
 * each other. Both sides have to use the same constant, because a key that differs in one letter
 * simply never matches and the compiler cannot notice it. The keys are grouped by the feature that
 * a guide explains, and the suffix tells the place within it, such as a main screen, a page or a
 * button. Several values are not just the constant's name in lower case, so never type a key from
 * memory.
 */
namespace Hufu.Game.Core;

public static partial class Const
{
    /// <summary>Keys for the guides that help players with the goals of a chapter: the widgets to highlight, and the events to wait for.</summary>
    public static class TutorialChapter
    {
        /// <summary>
        /// The only value here that ends in an underscore: it is a prefix, and the caller completes
        /// it to get a separate key for each thing it stores.
        /// </summary>
        public const string CHAPTER_PLAPREPREFS = "chapter_playerprefs_";
        public const string CHAPTER_GET_DATA = "chapter_get_data";
        /// <summary>
        /// The only value that begins with event_ instead of chapter_, so code that filters keys by
        /// the chapter_ prefix would miss it.
        /// </summary>
        public const string EVENT_CHAPTER_OPEN_MENU_BTN = "event_chapter_open_menu_btn";
        public const string CHAPTER_MENU_BTN_DATA = "chapter_menu_btn_data";
        public const string CHAPTER_MENU_BTN_SHOW = "chapter_menu_btn_show";
        public const string CHAPTER_ADVANTURE_CAMP = "chapter_advanture_camp";
        public const string CHAPTER_ADVANTURE_PANEL_UI = "chapter_advanture_panel_ui";
        public const string CHAPTER_ADVANTURE_MAIN_UI = "chapter_advanture_main_ui";
        public const string CHAPTER_BIOGRAPHYHERO_MAIN_UI = "chapter_biographyhero_main_ui";
        public const string CHAPTER_BIOGRAPHYHERO_BIO_PAGE = "chapter_biographyhero_bio_page";
        /// <summary>
        /// The values of this group write cycle_battle with an underscore, although the constants
        /// write CYCLEBATTLE. A search for one spelling does not find the other.
        /// </summary>
        public const string CHAPTER_CYCLEBATTLE_MAIN_UI = "chapter_cycle_battle_main_ui";
        /// <summary>
        /// Extends the key of the main screen by _button. Such pairs are common here, so compare
        /// whole keys: a test with StartsWith would take the button for the screen.
        /// </summary>
        public const string CHAPTER_CYCLEBATTLE_MAIN_UI_BUTTON = "chapter_cycle_battle_main_ui_button";
        public const string CHAPTER_CYCLEBATTLE_PAGE = "chapter_cycle_battle_page";
        public const string CHAPTER_CYCLEBATTLE_PAGE_BUTTON = "chapter_cycle_battle_page_button";
        public const string CHAPTER_CYCLEBATTLE_ROUND_PAGE = "chapter_cycle_battle_round_page";
        public const string CHAPTER_EQUIPFORGE_MAIN_UI = "chapter_equipforge_main_ui";
        public const string CHAPTER_EQUIPFORGE_MAIN_UI_GIRD = "chapter_equipforge_main_ui_grid";
        public const string CHAPTER_EQUIPFORGE_WEAPON = "chapter_equipforge_weapon";
        public const string CHAPTER_EQUIPFORGE_WEAPON_FORGE = "chapter_equioforge_weapon_forge";
        public const string CHAPTER_CAMPMARKET_MAIN_UI = "chapter_campmarket_main_ui";
        public const string CHAPTER_CAMPMARKET_CAMP_UI = "chapter_campmarket_camp_ui";
        /// <summary>
        /// The next key is this one plus _ui. They are two separate targets, the level entry and
        /// its interface, and must not be swapped.
        /// </summary>
        public const string CHAPTER_CAMPMARKET_CAMP_LEVEL = "chapter_campmarket_camp_level";
        public const string CHAPTER_CAMPMARKET_CAMP_LEVEL_UI = "chapter_campmarket_camp_level_ui";
        public const string CHAPTER_BIOGRAPHYCOUNTRY_MAIN_UI = "chapter_biographycountry_main_ui";
        public const string CHAPTER_BIOGRAPHYCOUNTRY_BIO_PAGE = "chapter_biographycountry_bio_page";
        public const string CHAPTER_BIOGRAPHYCOUNTRY_CHAPTER = "chapter_biographycountry_chapter";
        public const string CHAPTER_BIOGRAPHYCOUNTRY_INFO = "chapter_biographycountry_info";
        public const string CHAPTER_HERO_CHALLENGE_MAIN_UI = "chapter_hero_challenge_main_ui";
        /// <summary>
        /// Four keys below begin with this whole text, for a status change, buttons and the like,
        /// so it must be matched exactly.
        /// </summary>
        public const string CHAPTER_HERO_CHALLENGE_MILITARY = "chapter_hero_challenge_military";
        public const string CHAPTER_HERO_CHALLENGE_MILITARY_CHANEGSTATUS = "chapter_hero_challenge_military_changestatus";
        public const string CHAPTER_HERO_CHALLENGE_MILITARY_GUIDE_BTN = "chapter_hero_challenge_military_guide_btn";
        public const string CHAPTER_HERO_CHALLENGE_MILITARY_VS_BTN = "chapter_hero_challenge_military_vs_btn";
        public const string CHAPTER_HERO_GIFT_PAGE_CITY = "chapter_hero_gift_page_city";
        public const string CHAPTER_RANK_MAIN_UI = "chapter_rank_main_ui";
        public const string CHAPTER_RANK_PAGE_CITY = "chapter_rank_page_city";
        /// <summary>
        /// The city hall has one key here and another with the suffix _end below, which lets a
        /// guide tell two moments at the same place apart.
        /// </summary>
        public const string CHAPTER_RANK_PAGE_CITY_HALL = "chapter_rank_page_city_hall";
        /// <summary>
        /// Marks the end of a dialogue and not a widget, so it is something to wait for.
        /// CHAPTER_QUEST_DIALOGUE_END does the same for the quest guide, and the two differ so that
        /// one guide does not continue on the other's dialogue.
        /// </summary>
        public const string CHAPTER_RANK_DIALOGUE_END = "chapter_rank_dialogue_end";
        public const string CHAPTER_RANK_PAGE_CITY_HALL_END = "chapter_rank_page_city_hall_end";
        public const string CHAPTER_BANQUET_MAIN_UI = "chapter_banquet_main_ui";
        public const string CHAPTER_BANQUET_GRID = "chapter_banquet_grid";
        public const string CHAPTER_BANQUET_UI_PANEL = "chapter_banquet_ui_panel";
        public const string CHAPTER_BANQUET_PREPARE = "chapter_banquet_prepare";
        public const string CHAPTER_FEAST_MAIN_UI = "chapter_feast_main_ui";
        public const string CHAPTER_FEAST_GRID = "chapter_feast_grid";
        public const string CHAPTER_FEAST_START_BTN = "chapter_feast_start_btn";
        public const string CHAPTER_QUEST_CITY_PAGE = "chapter_quest_city_page";
        public const string CHAPTER_QUEST_CITY_HALL = "chapter_quest_city_hall";
        public const string CHAPTER_QUEST_DIALOGUE_END = "chapter_quest_dialogue_end";
        public const string CHAPTER_QUEST_CITY_ENTRY = "chapter_quest_city_entry";
        /// <summary>
        /// The hero list has its own key for levelling and another for star upgrades,
        /// CHAPTER_HEROSTARUP_LISTPANEL. Sharing one would make the two guides react to each other.
        /// </summary>
        public const string CHAPTER_HEROLEVEL_LISTPANEL = "chapter_herolevel_listpanel";
        public const string CHAPTER_HEROSTARUP_MAIN_UI = "chapter_herostarup_main_up";
        public const string CHAPTER_HEROSTARUP_LISTPANEL = "chapter_herostarup_listpanel";
        public const string CHAPTER_HEROSTARUP_HEROINFO = "chapter_herostarup_heroinfo";
        public const string CHAPTER_HEROSTARUP_HEROINFO_BTN = "chapter_herostarup_heroinfo_btn";
        public const string CHAPTER_HEROSTARUP_UP = "chapter_herostarup_up";
        public const string CHAPTER_EQUIPSTRENGTHEN_MAIN_UI = "chapter_equipstrengthen_main_ui";
        public const string CHAPTER_EQUIPSTRENGTHEN_MAIN_UI_GRID = "chapter_equipstrengthen_main_ui_grid";
        public const string CHAPTER_EQUIPSTRENGTHEN_WEAPON_LIST = "chapter_equipstrengthen_weapon_list";
        public const string CHAPTER_EQUIPSTRENGTHEN_WEAPON = "chapter_equipstrengthen_weapon";
        /// <summary>
        /// The two reset keys stand among the strengthening keys but have their own equipreset
        /// prefix, so they are not covered by a search for equipstrengthen.
        /// </summary>
        public const string CHAPTER_EQUIPRESET_WEAPON = "chapter_equipreset_weapon";
        public const string CHAPTER_EQUIPRESET_WEAPON_BTN = "chapter_equipreset_weapon_btn";
        public const string CHAPTER_EQUIPSTRENGTHEN_WEAPON_DETAIL_BTN = "chapter_equipstrengthen_weapon_detail_btn";
        public const string CHAPTER_CAMPBASE_MAIN_UI = "chapter_campbase_main_ui";
        /// <summary>
        /// The base has two button keys: this one, and CHAPTER_CAMPBASE_UPBTN for the upgrade. Take
        /// care not to confuse them, as their names differ by little.
        /// </summary>
        public const string CHAPTER_CAMPBASE_BASEBTN = "chapter_campbase_basebtn";
        public const string CHAPTER_CAMPBASE_LEVELUP = "chapter_campbase_levelup";
        public const string CHAPTER_CAMPBASE_UPBTN = "chapter_campbase_upbtn";
        public const string CHAPTER_CAMPBASE_UPUI = "chapter_campbase_upui";
        public const string CHAPTER_FORCERESOURCE_MAIN_UI = "chapter_forceresource_main_ui";
        public const string CHAPTER_CAMPPRIVISIONS_MAIN_UI = "chapter_campprivisions_main_ui";
        public const string CHAPTER_CAMPPRIVISIONS_BTN = "chapter_campprivisions_btn";
        /// <summary>
        /// Learning a property, learning a skill and taking a challenge each have a military guide
        /// button key. Only the middle part of the text differs, so copy the constant and not the
        /// string.
        /// </summary>
        public const string CHAPTER_HERO_LEARNPROPERTY_MILITARY_GUIDE_BTN = "chapter_hero_learnproperty_military_guide_btn";
        public const string CHAPTER_HERO_LEARNSKILL_MILITARY_GUIDE_BTN = "chapter_hero_learnskill_military_guide_btn";
        public const string CHAPTER_CAMP_FARMLAND_CAMP = "chapter_camp_farmland_camp";
        /// <summary>
        /// Continues the hero challenge group that starts further up. A new key for this feature
        /// must be checked against both places to stay unique.
        /// </summary>
        public const string CHAPTER_HERO_CHALLENGE_OPERATION_UI = "chapter_hero_challenge_operation_ui";
        public const string CHAPTER_HERO_CHALLENGE_OPERATION_BTN = "chapter_hero_challenge_operation_btn";
        public const string CHAPTER_HERO_CHALLENGE_FINISH_TEX = "chapter_hero_challenge_finish_tex";
        public const string CHAPTER_HERO_CHALLENGE_FINISH_TEX_BTN = "chapter_hero_challenge_finish_tex_btn";
        /// <summary>
        /// Ends in _data, like CHAPTER_GET_DATA and CHAPTER_MENU_BTN_DATA, in contrast to the
        /// neighbouring keys for an interface and a button.
        /// </summary>
        public const string CHAPTER_HERO_CHALLENGE_OPERATION_DATA = "chapter_hero_challenge_operation_data";
    }
}
