using static Hufu.Game.Core.Const.Menu;
using static Hufu.Game.Core.Const.TutorialChapter;

namespace Hufu.Pages.Tutorial;

/// <summary>Points at the button that opens the main menu.</summary>
public sealed class ChapterActionEquipForgeMainUI() : ChapterActionBase(
    (PAGE_MAIN, CHAPTER_EQUIPFORGE_MAIN_UI), (PAGE_MAIN, CHAPTER_EQUIPFORGE_MAIN_UI), Light.Ring, (PAGE_MAIN, CHAPTER_EQUIPFORGE_MAIN_UI_GIRD));

/// <summary>Points at the button in the main menu that opens the page for weapons.</summary>
public sealed class ChapterActionEquipForgeGrid() : ChapterActionBase(
    (PAGE_MAIN, CHAPTER_EQUIPFORGE_MAIN_UI_GIRD), (PAGE_MAIN, CHAPTER_EQUIPFORGE_MAIN_UI_GIRD), Light.Frame);

/// <summary>Points at the button that opens the forge.</summary>
public sealed class ChapterActionEquipForgeWeapon() : ChapterActionBase(
    (PAGE_WEAPON_ENTRANCE, CHAPTER_EQUIPFORGE_WEAPON), (PAGE_WEAPON_ENTRANCE, CHAPTER_EQUIPFORGE_WEAPON), Light.Ring);

/// <summary>Points at the button that starts forging.</summary>
public sealed class ChapterActionEquipForgeStart() : ChapterActionBase(
    (PAGE_WEAPON_FORGE_MAIN, CHAPTER_EQUIPFORGE_WEAPON_FORGE), (PAGE_WEAPON_FORGE_MAIN, CHAPTER_EQUIPFORGE_WEAPON_FORGE), Light.Frame);

/// <summary>Points at the tab with the properties of a weapon.</summary>
public sealed class ChapterActionEquipResetWeaponDetail() : ChapterActionBase(
    (PAGE_WEAPON_DETAIL, CHAPTER_EQUIPRESET_WEAPON), (PAGE_WEAPON_DETAIL, CHAPTER_EQUIPRESET_WEAPON), Light.Frame);

/// <summary>Points at the button that replaces a weapon's properties with new random ones.</summary>
public sealed class ChapterActionEquipResetWeaponDetailBtn() : ChapterActionBase(
    (PAGE_WEAPON_DETAIL, CHAPTER_EQUIPRESET_WEAPON_BTN), (PAGE_WEAPON_DETAIL, CHAPTER_EQUIPRESET_WEAPON_BTN), Light.Frame);

/// <summary>Points at the button that opens the main menu.</summary>
public sealed class ChapterActionEquipStrengthenMainUI() : ChapterActionBase(
    (PAGE_MAIN, CHAPTER_EQUIPSTRENGTHEN_MAIN_UI), (PAGE_MAIN, CHAPTER_EQUIPSTRENGTHEN_MAIN_UI), Light.Ring, (PAGE_MAIN, CHAPTER_EQUIPSTRENGTHEN_MAIN_UI_GRID));

/// <summary>Points at the button in the main menu that opens the page for weapons.</summary>
public sealed class ChapterActionEquipStrengthenGrid() : ChapterActionBase(
    (PAGE_MAIN, CHAPTER_EQUIPSTRENGTHEN_MAIN_UI_GRID), (PAGE_WEAPON_ENTRANCE, CHAPTER_EQUIPSTRENGTHEN_MAIN_UI_GRID), Light.Frame);

/// <summary>Points at the button to the list of weapons.</summary>
public sealed class ChapterActionEquipStrengthenWeaponList() : ChapterActionBase(
    (PAGE_WEAPON_ENTRANCE, CHAPTER_EQUIPSTRENGTHEN_WEAPON_LIST), (PAGE_WEAPON_LIST, CHAPTER_EQUIPSTRENGTHEN_WEAPON_LIST), Light.Ring);

/// <summary>Points at the first weapon in the list.</summary>
public sealed class ChapterActionEquipStrengthenWeapon() : ChapterActionBase(
    (PAGE_WEAPON_LIST, CHAPTER_EQUIPSTRENGTHEN_WEAPON), (PAGE_WEAPON_DETAIL, CHAPTER_EQUIPSTRENGTHEN_WEAPON), Light.Frame);

/// <summary>Points at the button that strengthens the weapon.</summary>
public sealed class ChapterActionEquipStrengthenWeaponDetail() : ChapterActionBase(
    (PAGE_WEAPON_DETAIL, CHAPTER_EQUIPSTRENGTHEN_WEAPON_DETAIL_BTN), (PAGE_WEAPON_DETAIL, CHAPTER_EQUIPSTRENGTHEN_WEAPON_DETAIL_BTN), Light.Frame);
