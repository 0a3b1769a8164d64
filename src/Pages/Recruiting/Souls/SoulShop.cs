/*
 * Lists the goods of the soul shop and keeps the list, the details panel and the stone count up to
 * date. `Follow` subscribes to the notices and then draws everything once; later changes arrive
 * through the same methods. `Refresh` has `PropWrapContent` call `OnUpdateScrollView` for its
 * entries, and a click on an entry fills `InfoPanel`. `Shop` and `Rules` are looked up anew at
 * each read and can be null, so callers must allow for that.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Heroes;
using Hufu.Game.Net;
using Hufu.Game.State;
using Hufu.Game.Ui;
using Hufu.Protocol;
using Hufu.Tables;

namespace Hufu.Pages.Recruiting;

/// <summary>Sells heroes, hero souls and items, mostly for soul stones. The shop's goods must be requested before this page is opened.</summary>
public sealed class SoulShop : PopupPage
{
    internal const uint Stones = USER_ATTR.SVR_FOREVER_SOULSTONE;

    public UIBetterWrapContent PropWrapContent;
    public SoulShopDetail InfoPanel;
    public SoulShopRefresh Delivery;
    public Label SoulStoneLabel;
    public Node SoulStoneBtn;
    public Node CloseBtn;

    /// <summary>
    /// The entry clicked last, kept so that its selection mark can be removed when another is
    /// clicked.
    /// </summary>
    private SoulShopItem? lastItem;

    internal static LocalShopData? Shop => Player.ShopDataGet(Const.Shops.SHOP_SOUL);

    internal static ShopShopData? Rules => ShopShopTable.Instance.findById(Const.Shops.SHOP_SOUL);

    internal static void GetSoulStoneBtn() => MenuHelper.ShowGetWayMessageBoxUI((int)Stones, SourceItemType.USER_ATTR, varType: AwardItemType.USER_ATTR);

    protected override void _init_()
    {
        LeaveBy(CloseBtn);
        Events.Of(SoulStoneBtn).Click.Set(GetSoulStoneBtn);
        PropWrapContent.onUpdateItem = OnUpdateScrollView;
    }

    /// <summary>
    /// Entered here and left in `_submit_`; the two calls must stay paired.
    /// </summary>
    protected override void _prepare_() => AudioManager.Instance.EnterAudioBus(AudioBus.SOUL_SHOP);

    protected override void Follow(Following on)
    {
        on.Hear(Player.OnShopChanged, Refresh);
        on.Hear(Player.OnHeroesChanged, static (uids, changes) => Newcomers.PresentFirst(uids, changes, Newcomers.ByPurchase));
        on.Hear(Player.PlayerAttributeData.OnAttributeChanged, UpdateSoulStone);
        on.Hear<Const.GiveAwardArgs>(Const.UIEvents.EVENT_ON_RECIVE_GIVE_AWARD, OnGiveAward);
        // The value is requested only if it isn't held yet. The subscription above comes first, so
        // the label follows when the attribute changes.
        if (!Player.PlayerAttributeData.HasUserAttr(Stones))
            NetHelper.reqGetUserAttr(Stones);
        UpdateSoulStone();
        Refresh();
    }

    protected override void _submit_()
    {
        AudioManager.Instance.LeaveAudioBus(AudioBus.SOUL_SHOP);
        InfoPanel.CloseInfoPanel();
    }

    protected override void Leave()
    {
        MenuManager.Instance.sendEvent(Const.UIEvents.EVENT_HEROLIST_DECOMP_CLOSE);
        base.Leave();
    }

    private void UpdateSoulStone() => SoulStoneLabel.Text = $"{Player.PlayerAttributeData.GetUserAttrValue(Stones)}";

    private void Refresh()
    {
        // Must be reset before the list is filled, because `OnUpdateScrollView` only ever turns it
        // on. Otherwise a hero from earlier goods would still cause the question before a refresh.
        Delivery.IsHaveHero = false;
        PropWrapContent.Show(Shop?.GoodsList.Count ?? 0);

        // Close the details if the shop's goods were refreshed and another offer has taken the place of the selected one.
        if (InfoPanel.Node.Active && !IsSameOffer(InfoPanel.Goods.GoodData, Shop?.GoodsList.ElementAtOrDefault(InfoPanel.Goods.Index)))
            InfoPanel.CloseInfoPanel();

        // If there is no offer at that index any more, the right side is a pair of nulls, which
        // equals no real offer, so the details close.
        static bool IsSameOffer(LocalGoodsData chosen, LocalGoodsData? present) => (chosen.ItemType, chosen.ItemId) == (present?.ItemType, present?.ItemId);
    }

    private void OnUpdateScrollView(UIBetterWrapContent.WrapItem item)
    {
        if (Shop?.GoodsList.ElementAtOrDefault(item.actualIndex) is not { } goods)
            return;
        var entry = item.trans.Get<SoulShopItem>()!;
        entry.InitItem(goods, item.actualIndex);
        // Needs `InitItem` first, because `IsSoldOut` reads the goods set there. A hero who is
        // sold out can't be lost by a refresh and doesn't count.
        Delivery.IsHaveHero |= goods.ItemType == AwardItemType.HERO && !entry.IsSoldOut;
        // The handler holds the entry and not the goods, so a click uses whatever offer the entry
        // shows at that moment.
        Events.Of(entry).Click.Set(() => OnClickGoods(entry));
    }

    private void OnClickGoods(SoulShopItem entry)
    {
        // The old mark goes before the new one is set, so clicking the same entry twice leaves it
        // selected.
        lastItem?.Select.Active = false;
        lastItem = entry;
        entry.Select.Active = true;
        InfoPanel.UpdateDetail(entry);
    }

    private void OnGiveAward(Const.GiveAwardArgs offer)
    {
        offer.isOpen = false;
        // The wrapper's award takes precedence over the plain one. With no award or an empty one
        // nothing is shown; otherwise the callback hides the shop page.
        if ((offer.awardInfo.mAwardWrapper?.Award ?? offer.awardInfo.mAwardInfo) is { Items.Count: > 0 })
            AwardLine.Show(offer.awardInfo, _ => MenuManager.Instance.hidePage(PageName));
    }
}
