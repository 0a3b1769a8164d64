/*
 * Turns game data such as item ids, award types, quest types and background ids into texture paths
 * and loads the pictures. Awards take the longest route: heroes and items branch off first,
 * general souls use the icon of a hero class, and the remaining types get a fixed path from two
 * switch tables. The methods keep no state here, and their results can be null, so callers must
 * handle a missing picture.
 */
using Hufu.Engine;
using Hufu.Tables;
using NetMsg;

namespace Hufu.Game.Core;

/// <content>Pictures of items, awards, quests and places.</content>
public sealed partial class ResourceManager
{
    private const string UnknownItem = "UI_Prop/material_5201";

    public static Texture? getPaintStory(string name) => getTexture(Const.ResourcePath.UI_PREFAB + name);

    public static Texture? getBackground(string name) => getTexture(Const.ResourcePath.UI_CITY_BUILDING_BACKGROUND + name);

    /// <summary>
    /// For an id without a table row, the icon name is null and adds nothing, so the first path is
    /// only the prefix.
    /// </summary>
    public static Texture? getItemIcon(uint itemId) =>
        LoadOr(Const.ResourcePath.PROP + ItemPropTable.Instance.findById((int)itemId)?.Icon, "UI_Prop/bookskillempty");

    public static Texture? getAwardItemIcon(AwardItem item) => item.Type switch
    {
        (uint)AwardItemType.HERO => getHeroIconById((int)item.Id),
        (uint)AwardItemType.ITEM => getItemIcon(item.Id),
        _ => getAwardItemIcon((int)item.Type, (int)item.Id),
    };

    /// <summary>Returns the picture of an award that is neither a hero nor an item.</summary>
    public static Texture? getAwardItemIcon(int type, int id)
    {
        // A soul whose class isn't in the table falls through to AwardPath, which gives it the
        // UnknownItem picture.
        if (type == (int)AwardItemType.GENERALSOUL && HeroHeroClassTable.Instance.findById(id) != null)
            return getHeroIconByClass(id);
        return AwardPath((AwardItemType)type, id) is { } path ? getTexture(path) : null;
    }

    /// <summary>
    /// The enum value is joined as its member name, so renaming a member changes the path that is
    /// looked up.
    /// </summary>
    public static Texture? getQuestIcon(QuestSubType type) => LoadOr(Const.ResourcePath.QUESTICON + type, "UI_QuestIcon/VISIT");

    public static Texture? getQuestPaint(QuestSubType type) => LoadOr(Const.ResourcePath.QUESTPAINT + type, "UI_QuestPaint/VISIT");

    public static Texture? getFeastForceIcon(string name) => LoadOr(Const.ResourcePath.FEAST + name, "UI_Feast/Feastcaocao");

    public static Texture? getWeaponIcon(string name) => LoadOr(Const.ResourcePath.WEAPON + name, "UI_Weapon/zel_normal");

    public static Texture? getPaintBackground(PaintBG paint)
    {
        // A missing row and a row whose picture can't be loaded both end in the warning and the
        // default background below.
        if (PaintBackgroundTable.Instance.find(row => row.ID == paint) is { } row
            && getBackground(row.BackgroundPaint) is { } background)
        {
            return background;
        }

        Log.Warning($"missing background paint {paint}");
        return getTexture("s_UI_BackgroundTexture/AdvantureBanquetBackground");
    }

    private static string? AwardPath(AwardItemType type, int id) => type switch
    {
        AwardItemType.EXP => "UI_Prop/exp",
        AwardItemType.EXP_HERO => "UI_Prop/expHero",
        AwardItemType.COIN => "UI_Prop/coin",
        AwardItemType.GOLD => "UI_Prop/gold",
        AwardItemType.CONTRIBUTION => "UI_Prop/contribution",
        AwardItemType.REPUTATION => "UI_Prop/reputation",
        AwardItemType.WOOD => "UI_Prop/wood",
        AwardItemType.IRON => "UI_Prop/iron",
        AwardItemType.STONE => "UI_Prop/stone",
        AwardItemType.PROVISIONS => "UI_Prop/provisions",
        AwardItemType.SOLDIERS => "UI_Prop/soldiers",
        AwardItemType.EXPLOIT => "UI_Prop/exploit",
        AwardItemType.USER_ATTR => UserAttributePath(id),
        _ => UnknownItem,
    };

    /// <summary>
    /// Attribute 9 gives "UI_Prop/legionContribution", but an unlisted id such as 10 gives null, so
    /// getAwardItemIcon returns null without loading anything. Unlisted award types get UnknownItem
    /// instead.
    /// </summary>
    private static string? UserAttributePath(int id) => id switch
    {
        9 => "UI_Prop/legionContribution",
        11 => UnknownItem,
        100003 => "UI_Prop/pvpMedal",
        100005 => "UI_Prop/Huoyue",
        100024 => "UI_Prop/SoulStone",
        110309 => "UI_Prop/SevenQues_Score",
        _ => null,
    };
}
