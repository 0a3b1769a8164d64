/*
 * Keeps its own `SoulShopItem` in `Goods`, filled from the clicked entry by `UpdateDetail`, so the
 * list may reuse that entry without changing the offer shown here. The buy button, the hero button
 * and the icon all act on `Goods`, which means `UpdateDetail` must run before the panel is used. A
 * successful purchase closes the panel.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Game.Ui;
using Hufu.Tables;

namespace Hufu.Pages.Recruiting;

/// <summary>The details of the selected offer, and the button that buys it.</summary>
public sealed class SoulShopDetail : Component
{
    public Node InfoPanelBg;
    public Node InfoClose;

    /// <summary>The selected offer. It looks the same as in the list of offers.</summary>
    public SoulShopItem Goods;

    public Label DescLabel;
    public Label InfoTotalStone;
    public Node SellOut;
    public Node BuyBtn;
    public Node HeroDetialBtn;

    public void UpdateDetail(SoulShopItem entry)
    {
        var goods = entry.GoodData;
        // The index is carried over because the purchase request names the offer by it, and
        // `SoulShop.Refresh` uses it to check that the offer is still there.
        Goods.InitItem(goods, entry.Index);
        DescLabel.Text = entry.Desc;
        // Shows how much the player already owns: souls of that class, heroes of the same class,
        // or the number of that item, with 0 if there is none.
        InfoTotalStone.Text = Util.Fill("LOC_UI_SOULSHOP_HAVE", goods.ItemType switch
        {
            AwardItemType.GENERALSOUL => Player.GetGeneralSoulByClass(goods.ItemId),
            AwardItemType.HERO => Player.Heroes.Count(hero => hero.BaseHeroData.Class == entry.Hero?.Class),
            _ => Player.GetPropByid(goods.ItemId)?.Number ?? 0,
        });
        SellOut.Active = entry.IsSoldOut;
        BuyBtn.Active = !entry.IsSoldOut;
        HeroDetialBtn.Active = entry.Hero != null;
        Node.Active = true;
    }

    public void CloseInfoPanel() => Node.Active = false;

    protected override void OnWake()
    {
        Events.Of(InfoPanelBg).Click.Set(CloseInfoPanel);
        Events.Of(InfoClose).Click.Set(CloseInfoPanel);
        Events.Of(BuyBtn).Click.Set(OnClickBuyBtn);
        Events.Of(HeroDetialBtn).Click.Set(OnClickHeroDetialBtn);
        Events.Of(Goods.IconTexture).Click.Set(OnClickHeroDetialBtn);
    }

    private static void Offer(string question, Action go) => MenuHelper.Confirm(Util._T(question), go);

    private void OnClickHeroDetialBtn()
    {
        // For an item `Hero` is null, so a tap on its icon does nothing. The list holds just this
        // hero, so there are no neighbors to page to.
        if (Goods.Hero is { } card && Util.sGenerateLocalHeroFromHero(card.ID) is { } hero)
            MenuHelper.ShowFeastHeroPage(hero, [hero]);
    }

    private void OnClickBuyBtn()
    {
        var goods = Goods.GoodData;
        // Buys one piece if the money suffices. A lack of gold opens the gold message, and a lack
        // of any other currency offers the ways to get soul stones.
        if (Util.HasEnoughMoney(goods.CurrencyType, goods.DiscountPrice, (int)SoulShop.Stones))
            this.Ask(done => NetHelper.reqBuyShop(Const.Shops.SHOP_SOUL, Goods.Index, 1, done), OnBuyShopAck);
        else if (goods.CurrencyType == CurrencyType.GOLD)
            MenuHelper.ShowMessageBoxConfirmByCurrencyType(CurrencyType.GOLD);
        else
            Offer("LOC_UI_SOULSHOP_SOUL_STONE_NOT_WNOUGH", SoulShop.GetSoulStoneBtn);
    }

    /// <summary>
    /// Doesn't redraw the offers itself. `SoulShop` does that when it hears `Player.OnShopChanged`.
    /// </summary>
    private void OnBuyShopAck()
    {
        Tip.Say("LOC_UI_SOULSHOP_PURCHASE_SICCESS");
        CloseInfoPanel();
    }
}
