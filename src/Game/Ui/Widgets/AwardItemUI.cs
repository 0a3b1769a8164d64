/*
 * Fills one entry with the picture, name, frame and number of an award, and can open its details
 * or play a stamp with its multiplier. The general init looks up what the type and id stand for
 * and hands over to the method for a hero, an item, a person or a common award. These all pass
 * through Fill, which decides the frame. The type, id and purchase flag are kept in fields because
 * ShowDetails reads them only at the tap. For the stamp, initCommon has to run before showCrit,
 * because it stores the multiplier and activates the stamp's node.
 */
using System.Numerics;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Tables;
using NetMsg;

namespace Hufu.Game.Ui;

/// <summary>One award in a list. The list decides whether a tap on it shows the details.</summary>
public class AwardItemUI : AwardBox
{
    private const float StampSeconds = 0.2f;
    private const float StampScale = 3;
    private const float WideFrame = 130;
    private const float NarrowFrame = 110;

    private static readonly Color commonName = Color.Parse("FCE093");

    public Label? Num;
    public Node? ActiveTip;

    private int itemId;
    private AwardItemType type;
    private bool offersPurchase = true;
    private int crit = 1;
    /// <summary>
    /// Callback of the running stamp animation; null when none is waiting.
    /// </summary>
    private Action? stampEnded;

    public void init(AwardItem item, bool isOpenGetWay) =>
        init((AwardItemType)item.Type, (int)item.Num, (int)item.Id, isOpenGetWay, (int)item.Isext, isShodeBuyButton: true, isChangeFrame: true);

    /// <summary>
    /// The first match decides, in the order card, item, person, common. If nothing matches, the
    /// name, number and picture stay as they were. The frame height is set before the branches, so
    /// InitFriendAndSoul can still replace 130 with 110.
    /// </summary>
    public virtual void init(AwardItemType type, int num, int id, bool isOpenGetWay, int isext, bool isShodeBuyButton, bool isChangeFrame)
    {
        this.type = type;
        itemId = id;
        offersPurchase = isShodeBuyButton;
        if (isChangeFrame)
            Frame?.Height = WideFrame;
        if (isOpenGetWay)
            Events.Of(this).Click.Set(ShowDetails);
        Crit?.Node.Active = false;
        ActiveTip?.Active = isext == 1;
        var thing = new ThingFacts(type, id);
        if (thing.Card is { } hero)
            initHero(hero, num, isext);
        else if (thing.Item is { } item)
            initItem(item, num, isext);
        else if (thing.Person is { } person)
            InitFriendAndSoul(person, type, num, isext);
        else if (thing.IsCommon)
            FillCommon(type, num, id, isext);
    }

    /// <summary>
    /// Stores type and id itself, so it also works without init. The hero's stars color only the
    /// name; frame and background are those of one star.
    /// </summary>
    public void initHero(HeroHeroData data, int num, int isext)
    {
        type = AwardItemType.HERO;
        itemId = data.ID;
        Crit?.Node.Active = false;
        SetStarName(data.Name1, data.Star);
        Fill(num, isext, Const.GetItemFrameSpriteNameByStar(1), 1);
        SetArms(data);
        SetHeroIcon(data.Class);
    }

    public void initItem(ItemPropData data, int num, int isext)
    {
        type = AwardItemType.ITEM;
        itemId = data.ID;
        Crit?.Node.Active = false;
        SetStarName(data.Name, data.Star);
        Fill(num, isext, Const.GetItemFrameSpriteNameByStar(data.Star), data.Star);
        SetArms(null);
        SetIcon(ResourceManager.getItemIcon((uint)data.ID));
    }

    /// <summary>
    /// Shows an award for a certain hero: friendship with the hero, or souls or seal pieces that the player collects to recruit the hero.
    /// </summary>
    public void InitFriendAndSoul(HeroHeroClassData heroData, AwardItemType type, int num, int isext)
    {
        // The type and id fields aren't set here, so a tap shows the details of what init stored
        // before.
        SetStarName(heroData.Name1, heroData.Star);
        var frame = type switch
        {
            AwardItemType.FRIENDSHIP => Const.GetFriendShipFrameByStar(heroData.Star),
            AwardItemType.GENERALSOUL => Const.GetGeneralSoulFrameByStar(heroData.Star),
            _ => Frame?.SpriteName ?? "",
        };
        // For types other than friendship and souls, this writes the frame's present sprite name
        // back, unless isext is 1.
        Fill(num, isext, frame, heroData.Star);
        SetArms(null);
        Frame?.Height = NarrowFrame;
        SetHeroIcon(heroData.ID);
    }

    /// <summary>Shows an award of money, resources or points, such as gold, wood or experience.</summary>
    /// <param name="crit">Multiplier of the award. <see cref="showCrit"/> displays it.</param>
    public void initCommon(AwardItemType type, int num, int id, int crit, bool isOpenGetWay)
    {
        this.type = type;
        itemId = id;
        this.crit = crit;
        if (isOpenGetWay)
            Events.Of(this).Click.Set(ShowDetails);
        // The stamp's node becomes active but stays transparent until showCrit starts its
        // animation.
        Crit?.Node.Active = true;
        Crit?.Alpha = 0;
        FillCommon(type, num, id, isext: 0);
    }

    public void setIcon(Texture? icon) => SetIcon(icon);

    /// <summary>
    /// Shows the award's multiplier with an animation, and then calls <paramref name="cb"/>. If the award wasn't multiplied, calls <paramref
    /// name="cb"/> at once.
    /// </summary>
    public void showCrit(float delay, Action? cb)
    {
        // Only the multipliers 2 and 4 have a stamp, with the sprites Crit2 and Crit4. With any
        // other value, or without a stamp widget, the callback runs right away so that the
        // caller's sequence goes on.
        if (Crit is not { } stamp || crit is not (2 or 4))
        {
            cb?.Invoke();
            return;
        }

        stamp.SpriteName = $"Crit{crit}";
        stampEnded = cb;
        stamp.Node.LocalScale = Vector3.One;
        // The stamp shrinks from three times its size to normal. Its alpha changes in OnStart, so
        // it stays invisible during the delay.
        Tween.Value(StampScale, 1, StampSeconds, scale => stamp.Node.LocalScale = new Vector3(scale, scale, 1), stamp.Node)
            .After(delay)
            .Ease(Easing.OutQuart)
            .OnStart(() => stamp.Alpha = 1)
            .Then(EndStamp);
    }

    private void EndStamp()
    {
        // The field is cleared before the call, so a callback that starts another stamp doesn't
        // lose its new callback.
        var call = stampEnded;
        stampEnded = null;
        call?.Invoke();
    }

    private void FillCommon(AwardItemType type, int num, int id, int isext)
    {
        SetName(Util.getCommmonItemName(type, id), commonName);
        Fill(num, isext, Const.GetItemFrameSpriteNameByStar(1), 1);
        SetArms(null);
        SetIcon(ResourceManager.getAwardItemIcon((int)type, id));
    }

    private void Fill(int num, int isext, string frame, int groundStar)
    {
        Num?.Text = Util.GetNumber(num);
        // An extra award ignores the frame and stars that the caller chose.
        if (isext == 1)
            SetLook(Const.GetItemFrameSpriteNameByStar(ExtraFrame), ExtraGround);
        else
            SetLook(frame, groundStar);
    }

    private void ShowDetails()
    {
        if (Node.ActiveInTree)
            MenuHelper.ShowPropDetailPage(itemId, type, offersPurchase);
    }
}
