using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Tables;

namespace Hufu.Game.Ui;

/// <summary>What all boxes for rewards and items have in common: a picture in a frame with a name, shown by star.</summary>
public abstract class AwardBox : Component
{
    /// <summary>The frame and the ground of what comes on top of the usual reward.</summary>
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

    /// <summary>The icon comes later; the picture that is there stays until then.</summary>
    protected void LoadIcon(ItemPropData item)
    {
        filling++;
        if (Icon != null)
            ItemIconLoader.Load(Icon, item, keepsOld: true);
    }

    /// <summary>The head of a hero may come later; it is dropped when the box shows something else by then.</summary>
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

    /// <summary>The arms of a hero's soldiers; nothing for what is no hero.</summary>
    protected void SetArms(HeroHeroData? hero) => LegionType?.SpriteName = hero == null ? "" : Const.GetHeroTypeIconByClass(hero.Class);
}
