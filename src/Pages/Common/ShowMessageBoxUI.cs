/*
 * Fills one page from a ShowItemDetail, whose type and ID are resolved by ThingFacts. _prepare_
 * clears the previous content, lets Fill choose the pictures and texts by the kind of thing, and
 * then fits the frame and the purchase button to the length of the description. Opening and
 * closing are both announced by events.
 */
using System.Numerics;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Ui;
using Hufu.Tables;

namespace Hufu.Pages.Common;

/// <summary>Describes an item, a hero or a resource, and offers to buy it if a shop sells it.</summary>
public sealed class ShowMessageBoxUI : PopupPage
{
    private const float PlainHeight = 360;
    private const float HeightWithPurchase = 464;
    private const float UsualTextHeight = 152;
    private const float ButtonFoot = 64;
    private const float RimWidth = 16;
    private const float LargeIcon = 1.3f;

    public Node ColliderBackground;
    public Button CloseBtn;
    public Button GoToBtn;
    public Widget Background;
    public Widget Rim;
    public Node Thing;
    public Image ItemIcon;
    public Sprite ItemFrame;
    public Sprite ItemBg;
    public Label ItemName;
    public Label ItemDes;

    private ShowItemDetail? item;

    protected override void _init_()
    {
        LeaveBy(ColliderBackground, CloseBtn.Node);
        // Reads the item at the time of the click, because the handler is set once while the item
        // changes with each display.
        GoToBtn.Click.Set(() => MenuHelper.ShowBuyItemPage(item?.mID ?? 0));
    }

    protected override void _prepare_()
    {
        MenuManager.Instance.sendEvent(Const.UIEvents.EVENT_ON_PROP_ITEM_DETAIL_PANEL_OPEN);
        item = InitialData as ShowItemDetail;
        if (item == null)
            return;
        Clear();
        Fill(new ThingFacts(item.mType, item.mID));
        // Hero souls never get the button, even if a shop has an entry for them.
        var isSold = item.IsShowBtn && item.mType != AwardItemType.GENERALSOUL && PlayerData.Instance?.GetShopDataByItemId(item.mID) != null;
        GoToBtn.Node.Active = isSold;
        // Must follow Fill, since the printed height depends on the new text. A sold item with a
        // text height of 200 gets 464 + 48 = 512, and the rim 544. Texts up to 152 add nothing.
        Background.Height = (isSold ? HeightWithPurchase : PlainHeight) + Math.Max(0, ItemDes.PrintedHeight - UsualTextHeight);
        Rim.Height = Background.Height + 2 * RimWidth;
        // Keeps the button 64 above the lower edge, however tall the background has become.
        GoToBtn.Node.LocalPosition = GoToBtn.Node.LocalPosition with { Y = Background.Node.LocalPosition.Y - Background.Height + ButtonFoot };
        Thing.LocalScale = new Vector3(item.mType is AwardItemType.FRIENDSHIP or AwardItemType.GENERALSOUL ? 1 : LargeIcon);
    }

    /// <summary>
    /// Removes the texts and pictures of the item that was shown before. Otherwise some of them could remain, because not every item has all texts
    /// and pictures.
    /// </summary>
    private void Clear()
    {
        ItemIcon.Texture = null;
        ItemName.Text = ItemDes.Text = ItemFrame.SpriteName = ItemBg.SpriteName = "";
    }

    /// <summary>
    /// The first match wins: card, item, person, then common resource. If none matches, the page
    /// stays blank as Clear has left it.
    /// </summary>
    private void Fill(ThingFacts thing)
    {
        if (thing.Card is { } hero)
        {
            ShowHead(hero.Class);
            SetItemInfo(thing, hero.Star, Const.GetItemFrameSpriteNameByStar(hero.Star));
        }
        else if (thing.Item is { } prop)
        {
            ItemIcon.Texture = thing.Icon;
            SetItemInfo(thing, prop.Star, Const.GetItemFrameSpriteNameByStar(prop.Star));
        }
        else if (thing.Person is { } person)
        {
            ShowHead(person.ID);
            SetItemInfo(thing, person.Star, thing.Type switch
            {
                AwardItemType.FRIENDSHIP => Const.GetFriendShipFrameByStar(person.Star),
                AwardItemType.GENERALSOUL => Const.GetGeneralSoulFrameByStar(person.Star),
                _ => Const.GetHeroPatchFrameByStar(person.Star),
            });
        }
        else if (thing.IsCommon)
        {
            ItemIcon.Texture = thing.Icon;
            SetItemInfo(thing, 1, Const.GetItemFrameSpriteNameByStar(1));
            // Has to come after SetItemInfo, which colors the name by its stars.
            ItemName.Color = Color.White;
        }
    }

    /// <summary>
    /// The frame is passed in separately because it depends on the kind of thing, while the name
    /// color and the background depend only on the stars.
    /// </summary>
    private void SetItemInfo(ThingFacts thing, int star, string frame)
    {
        ItemName.Text = thing.Name;
        ItemName.Color = Const.GetItemNameColorByStar(star);
        ItemBg.SpriteName = Const.GetItemBgNameByStar(star);
        ItemFrame.SpriteName = frame;
        ItemDes.Text = thing.Description;
    }

    private void ShowHead(int classId)
    {
        // Remembers which item the picture is for. If the page shows another item by the time it
        // arrives, the late picture is ignored and can't replace the right one.
        var asked = item;
        ResourceManager.getHeroIconByClass(classId, picture =>
        {
            if (asked == item)
                ItemIcon.Texture = picture;
        });
    }

    protected override void Leave()
    {
        base.Leave();
        MenuManager.Instance.sendEvent(Const.UIEvents.EVENT_ON_PROP_ITEM_DETAIL_PANEL_CLOSE);
    }
}
