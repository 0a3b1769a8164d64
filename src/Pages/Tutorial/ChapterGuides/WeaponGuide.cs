using static Hufu.Game.Core.Const.TutorialChapter;

namespace Hufu.Pages.Tutorial;

/// <summary>The menu in which weapons stand.</summary>
public sealed class ChapterActionEquipForgeMainUI() : ChapterActionBase(
    ("PageMain", CHAPTER_EQUIPFORGE_MAIN_UI), ("PageMain", CHAPTER_EQUIPFORGE_MAIN_UI), Light.Ring, ("PageMain", CHAPTER_EQUIPFORGE_MAIN_UI_GIRD));

/// <summary>The weapons.</summary>
public sealed class ChapterActionEquipForgeGrid() : ChapterActionBase(
    ("PageMain", CHAPTER_EQUIPFORGE_MAIN_UI_GIRD), ("PageMain", CHAPTER_EQUIPFORGE_MAIN_UI_GIRD), Light.Frame);

/// <summary>The forge.</summary>
public sealed class ChapterActionEquipForgeWeapon() : ChapterActionBase(
    ("PageWeaponEntrance", CHAPTER_EQUIPFORGE_WEAPON), ("PageWeaponEntrance", CHAPTER_EQUIPFORGE_WEAPON), Light.Ring);

/// <summary>The order to forge.</summary>
public sealed class ChapterActionEquipForgeStart() : ChapterActionBase(
    ("PageWeaponForgeMain", CHAPTER_EQUIPFORGE_WEAPON_FORGE), ("PageWeaponForgeMain", CHAPTER_EQUIPFORGE_WEAPON_FORGE), Light.Frame);

/// <summary>The properties of a weapon.</summary>
public sealed class ChapterActionEquipResetWeaponDetail() : ChapterActionBase(
    ("PageWeaponDetail", CHAPTER_EQUIPRESET_WEAPON), ("PageWeaponDetail", CHAPTER_EQUIPRESET_WEAPON), Light.Frame);

/// <summary>The order to draw them anew.</summary>
public sealed class ChapterActionEquipResetWeaponDetailBtn() : ChapterActionBase(
    ("PageWeaponDetail", CHAPTER_EQUIPRESET_WEAPON_BTN), ("PageWeaponDetail", CHAPTER_EQUIPRESET_WEAPON_BTN), Light.Frame);

/// <summary>The menu in which weapons stand.</summary>
public sealed class ChapterActionEquipStrengthenMainUI() : ChapterActionBase(
    ("PageMain", CHAPTER_EQUIPSTRENGTHEN_MAIN_UI), ("PageMain", CHAPTER_EQUIPSTRENGTHEN_MAIN_UI), Light.Ring, ("PageMain", CHAPTER_EQUIPSTRENGTHEN_MAIN_UI_GRID));

/// <summary>The weapons.</summary>
public sealed class ChapterActionEquipStrengthenGrid() : ChapterActionBase(
    ("PageMain", CHAPTER_EQUIPSTRENGTHEN_MAIN_UI_GRID), ("PageWeaponEntrance", CHAPTER_EQUIPSTRENGTHEN_MAIN_UI_GRID), Light.Frame);

/// <summary>The list of weapons.</summary>
public sealed class ChapterActionEquipStrengthenWeaponList() : ChapterActionBase(
    ("PageWeaponEntrance", CHAPTER_EQUIPSTRENGTHEN_WEAPON_LIST), ("PageWeaponList", CHAPTER_EQUIPSTRENGTHEN_WEAPON_LIST), Light.Ring);

/// <summary>The first weapon of the list.</summary>
public sealed class ChapterActionEquipStrengthenWeapon() : ChapterActionBase(
    ("PageWeaponList", CHAPTER_EQUIPSTRENGTHEN_WEAPON), ("PageWeaponDetail", CHAPTER_EQUIPSTRENGTHEN_WEAPON), Light.Frame);

/// <summary>The order to strengthen it.</summary>
public sealed class ChapterActionEquipStrengthenWeaponDetail() : ChapterActionBase(
    ("PageWeaponDetail", CHAPTER_EQUIPSTRENGTHEN_WEAPON_DETAIL_BTN), ("PageWeaponDetail", CHAPTER_EQUIPSTRENGTHEN_WEAPON_DETAIL_BTN), Light.Frame);
