/*
 * Turns a star grade or weapon quality into the name of a frame, background or icon, or into a
 * colour. Methods that take a class id first look up the hero's starting grade with
 * GetHeroRealStar and then call their ByStar counterpart, so an unknown class is shown as grade 3.
 * Many hero names end in a metal from MetalOf, and the weapon effects and flags take their hue
 * from WeaponHueOf. Star and quality are different scales, which GetWeaponHeroNameColorByStar
 * converts. Numbers outside a scale give a default and no exception.
 */
using Hufu.Engine;
using Hufu.Tables;

namespace Hufu.Game.Core;

/// <content>The frames, marks and colours for star grades and qualities.</content>
public static partial class Const
{
    /// <summary>Returns the star grade that a hero starts with.</summary>
    public static int GetHeroRealStar(int classId) => HeroHeroClassTable.Instance.findById(classId)?.BaseStar ?? 3;

    /// <summary>
    /// Grade 4 gives HeroFrame_Silver. The other metal-based names follow the same pattern, but
    /// only this prefix ends in an underscore.
    /// </summary>
    public static string GetHeroFrameByStar(int star) => $"HeroFrame_{MetalOf(star)}";

    public static string GetHeroFrameByClass(int classId) => GetHeroFrameByStar(GetHeroRealStar(classId));

    public static string GetGeneralSoulFrameByStar(int star) => $"HeroInfo_Soul{MetalOf(star)}";

    public static string GetGeneralSoulFrame(int classId) => GetGeneralSoulFrameByStar(GetHeroRealStar(classId));

    public static string GetFriendShipFrameByStar(int star) => $"HeroInfo_Favor{MetalOf(star)}";

    public static string GetFriendShipFrame(int classId) => GetFriendShipFrameByStar(GetHeroRealStar(classId));

    public static string GetHeroPatchFrameByStar(int star) => $"HeroInfo_Patch{MetalOf(star)}";

    public static string GetHeroPatchFrame(int classId) => GetHeroPatchFrameByStar(GetHeroRealStar(classId));

    public static string GetTeamHeroFrameByStar(int star) => $"Team_HeroFrame{MetalOf(star)}";

    public static string GetTeamHeroFrame(int classId) => GetTeamHeroFrameByStar(GetHeroRealStar(classId));

    /// <summary>
    /// Uses the grade's number instead of a metal. Everything except 3 and 4 gets frame 5,
    /// including grades 1 and 2, which are copper elsewhere.
    /// </summary>
    public static string GetCardHeroFrameByStar(int star) => star is 3 or 4 ? $"HeroCardFrame{star}" : "HeroCardFrame5";

    public static string GetCardHeroFrame(int classId) => GetCardHeroFrameByStar(GetHeroRealStar(classId));

    public static string GetHeroTypeIconByStar(int star, SoldierType type) => $"{MetalOf(star)}_{GetSoldierTypeName(type)}";

    /// <summary>
    /// Reads the class row twice, once for the grade and once for the soldier type. If the row is
    /// missing, the result is the copper archer icon.
    /// </summary>
    public static string GetHeroTypeIconByClass(int classId) =>
        GetHeroTypeIconByStar(GetHeroRealStar(classId), HeroHeroClassTable.Instance.findById(classId)?.SoldierType ?? SoldierType.SOLDIER_ARCHER);

    /// <summary>
    /// Has only four frames, so from grade 3 to 5 the frame number is one less than the grade: 3
    /// gives ItemFrame2.
    /// </summary>
    public static string GetItemFrameNameByStar(int star) => star switch
    {
        3 => "ItemFrame2",
        4 => "ItemFrame3",
        5 or 6 or 7 => "ItemFrame4",
        _ => "ItemFrame1",
    };

    /// <summary>
    /// Here number and grade agree from 2 to 5. The values 10, 15 and 16 are not grades but select
    /// special frames.
    /// </summary>
    public static string GetItemFrameSpriteNameByStar(int star) => star switch
    {
        2 => "ItemFrameSprite2",
        3 => "ItemFrameSprite3",
        4 => "ItemFrameSprite4",
        5 or 6 or 7 => "ItemFrameSprite5",
        10 => "ItemFrameGift",
        15 => "ItemFrameInvitation",
        16 => "ItemFrameActive",
        _ => "ItemFrameSprite1",
    };

    public static string GetItemBgNameByStar(int star) => star switch
    {
        2 => "ItemBackground2",
        3 => "ItemBackground3",
        4 => "ItemBackground4",
        5 => "ItemBackground5",
        10 => "ItemBackgroundActive",
        _ => "ItemBackground1",
    };

    /// <summary>Returns the localization key of the quality's name.</summary>
    public static string GetItemQualityByStar(int star) => $"LOC_UI_COMMON_STAR_{(star is >= 2 and <= 7 ? star : 1)}";

    /// <summary>
    /// Shares the table of GetSkillNameColorByStar, so changing a colour there also changes item
    /// names. Its values must stay in a form that Color.Parse accepts.
    /// </summary>
    public static Color GetItemNameColorByStar(int star) => Color.Parse(GetSkillNameColorByStar(star));

    public static string GetSkillNameColorByStar(int star) => star switch
    {
        1 or 2 => "8AD852",
        3 => "6DBEF5",
        4 => "D17FF5",
        5 or 6 or 7 => "F0B544",
        _ => "FFFFFF",
    };

    public static string GetWeaponBgByQuality(int quality) => quality switch
    {
        1 => "Weapon_GreenFrame",
        2 => "Weapon_BlueFrame",
        3 => "Weapon_VioletFrame",
        4 => "Weapon_GoldFrame",
        _ => "Weapon_NormalFrame",
    };

    /// <summary>
    /// The brackets are part of the result, so it is meant to be put into a text and not to be
    /// parsed like the plain digits of GetSkillNameColorByStar.
    /// </summary>
    public static string GetWeaponColorByQuality(int quality) => quality switch
    {
        1 => "[8ad852]",
        2 => "[4489f0]",
        3 => "[cc5dcd]",
        4 => "[f0b544]",
        _ => "[ffffff]",
    };

    /// <summary>
    /// Converts stars to the weapon scale, which is one lower from 3 to 5: star 4 becomes quality 3
    /// and gives [cc5dcd]. Quality 0 has no entry of its own and therefore gives white.
    /// </summary>
    public static string GetWeaponHeroNameColorByStar(int star) => GetWeaponColorByQuality(star switch
    {
        3 => 2,
        4 => 3,
        5 or 6 or 7 => 4,
        _ => 0,
    });

    /// <summary>
    /// Quality 2 gives Weapon_List_Blue_Bg. A quality without a hue gives an empty string, so
    /// callers must be ready for no picture name.
    /// </summary>
    public static string GetWeaponTexEffByQuality(int quality) =>
        WeaponHueOf(quality) is { } hue ? $"Weapon_List_{hue}_Bg" : "";

    public static string GetWeaponFlagByQuality(int quality) =>
        WeaponHueOf(quality) is { } hue ? $"Weapon_flag_{hue}" : "";

    /// <summary>
    /// Gold is the fallback, so 0 and negative grades are gold too, not copper.
    /// </summary>
    private static string MetalOf(int star) => star switch
    {
        1 or 2 or 3 => "Copper",
        4 => "Silver",
        _ => "Gold",
    };

    /// <summary>
    /// Null means that the quality has no coloured decoration, and the two callers turn it into an
    /// empty string.
    /// </summary>
    private static string? WeaponHueOf(int quality) => quality switch
    {
        1 => "Green",
        2 => "Blue",
        3 => "Purple",
        4 => "Orange",
        _ => null,
    };
}
