using System.Numerics;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.State;
using Hufu.Game.Ui;
using Hufu.Tables;

namespace Hufu.Pages.Common;

/// <summary>Tells what a thing is, and offers to buy it where a shop has it.</summary>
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
        GoToBtn.Click.Set(() => MenuHelper.ShowBuyItemPage(item?.mID ?? 0));
    }

    protected override void _prepare_()
    {
        MenuManager.Instance.sendEvent(Const.UIEvents.EVENT_ON_PROP_ITEM_DETAIL_PANEL_OPEN);
        item = InitialData as ShowItemDetail;
        if (item == null)
            return;
        Clear();
        Fill(item.mType, item.mID);
        var isSold = item.IsShowBtn && item.mType != AwardItemType.GENERALSOUL && PlayerData.Instance?.GetShopDataByItemId(item.mID) != null;
        GoToBtn.Node.Active = isSold;
        Background.Height = (isSold ? HeightWithPurchase : PlainHeight) + Math.Max(0, ItemDes.PrintedHeight - UsualTextHeight);
        Rim.Height = Background.Height + 2 * RimWidth;
        GoToBtn.Node.LocalPosition = GoToBtn.Node.LocalPosition with { Y = Background.Node.LocalPosition.Y - Background.Height + ButtonFoot };
        Thing.LocalScale = new Vector3(item.mType is AwardItemType.FRIENDSHIP or AwardItemType.GENERALSOUL ? 1 : LargeIcon);
    }

    /// <summary>Nothing of the last thing stays where the next one has nothing to say.</summary>
    private void Clear()
    {
        ItemIcon.Texture = null;
        ItemName.Text = ItemDes.Text = ItemFrame.SpriteName = ItemBg.SpriteName = "";
    }

    private void Fill(AwardItemType type, int id)
    {
        switch (type)
        {
            case AwardItemType.HERO when HeroHeroTable.Instance.findById(id) is { } hero:
                ShowHead(hero.Class);
                SetItemInfo(hero.Name1, hero.Star, Const.GetItemFrameSpriteNameByStar(hero.Star), Util._T(hero.Desc));
                break;
            case AwardItemType.ITEM when ItemPropTable.Instance.findById(id) is { } prop:
                ItemIcon.Texture = ResourceManager.getItemIcon((uint)id);
                SetItemInfo(prop.Name, prop.Star, Const.GetItemFrameSpriteNameByStar(prop.Star), ItemSources.DescriptionOf(prop));
                break;
            case AwardItemType.FRIENDSHIP or AwardItemType.GENERALSOUL when HeroHeroClassTable.Instance.findById(id) is { } character:
                ShowHead(id);
                var frame = type == AwardItemType.FRIENDSHIP
                    ? Const.GetFriendShipFrameByStar(character.Star)
                    : Const.GetGeneralSoulFrameByStar(character.Star);
                SetItemInfo(character.Name1, character.Star, frame, Util._T(character.Desc));
                break;
            case AwardItemType.HERO or AwardItemType.ITEM or AwardItemType.FRIENDSHIP or AwardItemType.GENERALSOUL:
                break;
            default:
                ItemIcon.Texture = ResourceManager.getAwardItemIcon((int)type, id);
                SetItemInfo("", 1, Const.GetItemFrameSpriteNameByStar(1), ItemSources.GetCommonItemDesc(type, id));
                ItemName.Text = Util.getCommmonItemName(type, id);
                ItemName.Color = Color.White;
                break;
        }
    }

    private void SetItemInfo(string name, int star, string frame, string description)
    {
        ItemName.Text = name.Length > 0 ? Util._T(name) : "";
        ItemName.Color = Const.GetItemNameColorByStar(star);
        ItemBg.SpriteName = Const.GetItemBgNameByStar(star);
        ItemFrame.SpriteName = frame;
        ItemDes.Text = description;
    }

    private void ShowHead(int classId)
    {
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
