using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Tables;

namespace Hufu.Game.Ui;

/// <summary>
/// Base class of the boxes that show an award or an item: its picture and name, in a frame whose color depends on the number of stars.
/// </summary>
public abstract class AwardBox : Component
{
    // Numbers that choose the frame and the background of an extra award, which the player gets in addition to the usual award. The look of most
    // other awards depends on their number of stars, but all extra awards look the same.
    protected const int ExtraFrame = 16;
    protected const int ExtraGround = 10;

    public Image? Icon;
    public Sprite? Frame;
    public Sprite? Background;
    public Label? Name;
    public Sprite? LegionType;
    public Sprite? Crit;

    private int filling;

    protected void SetIcon(Texture? picture)
    {
        filling++;
        if (Icon != null)
            ItemIconLoader.Cancel(Icon);
        Icon?.Texture = picture;
    }

    /// <summary>Loads an item's icon in the background. The previous picture stays visible until the icon is loaded.</summary>
    protected void LoadIcon(ItemPropData item)
    {
        filling++;
        if (Icon != null)
            ItemIconLoader.Load(Icon, item, keepsOld: true);
    }

    /// <summary>Shows a hero's portrait as soon as it is loaded. If the icon is changed before that, the portrait is ignored.</summary>
    protected void SetHeroIcon(int classId)
    {
        SetIcon(null);
        var turn = filling;
        ResourceManager.getHeroIconByClass(classId, picture =>
        {
            if (turn == filling && !IsDestroyed)
                Icon?.Texture = picture;
        });
    }

    protected void SetLook(string frame, int groundStar)
    {
        Frame?.SpriteName = frame;
        Background?.SpriteName = Const.GetItemBgNameByStar(groundStar);
    }

    protected void SetName(string name, Color color)
    {
        Name?.Text = name;
        Name?.Color = color;
    }

    protected void SetStarName(string key, int star) => SetName(Util.GetItemName(Util._T(key)), Const.GetItemNameColorByStar(star));

    /// <summary>Shows the icon for the kind of soldiers that a hero leads. Without a hero, hides it.</summary>
    protected void SetArms(HeroHeroData? hero) => LegionType?.SpriteName = hero == null ? "" : Const.GetHeroTypeIconByClass(hero.Class);
}
