/*
 * Buys heroes, souls and items in the soul shop and renews its goods, checking stones, notes and
 * gold after each step. Open goes through the roster's soul tab, and purchases are made by
 * choosing goods on the shelf and then using the detail panel beside it.
 */
using Hufu.Game.Heroes;
using Hufu.Game.Ui;
using Hufu.LocalServer.Shop;
using Hufu.Pages.Heroes;
using Hufu.Pages.Recruiting;
using Hufu.Tables;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Play.Tests;

public sealed class SoulShopTests(PlayedRuler game) : RecruitingTest(game)
{
    private const uint Stones = 100024;
    private const int Notes = 5002;

    [Fact]
    public void Heroes_souls_and_items_are_bought_once_for_stones()
    {
        // Without stones, the attempt to buy leads through a question to the page that tells where
        // to get them.
        Arrange(static player => player.SetAttribute(Stones, 0));
        var shop = Open();
        var shelf = Cells<SoulShopItem>(shop.PropWrapContent);
        var detail = shop.InfoPanel;
        PlayedGame.Keep("soul-shop");
        Tap(shelf[0]);
        Tap(detail.BuyBtn);
        Agree();
        Close(PAGE_GET_WAY_MESSAGEBOX_UI);
        Tap(detail.HeroDetialBtn);
        Close(PAGE_FEAST_HERO);

        var stones = new NetMsg.AwardItem { Type = (uint)AwardItemType.USER_ATTR, Id = Stones, Num = 2000 };
        Arrange(player => player.Give(new NetMsg.Award { Items = { stones } }));
        Close(PAGE_BAG_USE_ITEM);
        Assert.False(shop.IsShowed);
        // Closing the award page has closed the shop as well, so it is opened again; the
        // references fetched earlier stay in use.
        Open();
        Tap(shelf[0]);
        PlayedGame.Keep("soul-detail");
        Tap(detail.BuyBtn);
        Assert.Equal(shelf[0].GoodData.ItemId, Welcome());
        Assert.Equal($"{2000 - int.Parse(shelf[0].PriceLabel.Text)}", shop.SoulStoneLabel.Text);

        var souls = shelf[2].GoodData;
        var item = shelf[7].GoodData;
        // The expected stocks are worked out before the purchase: what is held now plus the amount
        // on offer.
        var expected = (Player.GetGeneralSoulByClass(souls.ItemId) + souls.Number, Held(item.ItemId) + item.Number);
        foreach (var goods in new[] { shelf[2], shelf[7] })
        {
            Tap(goods);
            Tap(detail.BuyBtn);
        }

        Assert.Equal(expected, (Player.GetGeneralSoulByClass(souls.ItemId), Held(item.ItemId)));
        PlayedGame.Keep("soul-sold");
        Tap(shelf[2]);
        Assert.True(shelf[2].SellOutSprite.Active && detail.SellOut.Active && !detail.BuyBtn.Active);
    }

    [Fact]
    public void New_goods_cost_a_note_and_then_ever_more_gold_and_the_question_can_be_turned_off()
    {
        Hold(Notes, 1);
        // The note pays first. Then 35 gold drops by 10 to 25 and by 20 to 5, which is too little
        // for another refresh.
        HoldGold(35);
        var delivery = Open().Delivery;
        foreach (var shown in new[] { "1", "35/10", "25/20" })
        {
            Assert.Equal(shown, delivery.RefreshNumber.Text);
            Tap(delivery.RefreshBtn);
            Agree(PAGE_MESSAGEBOX_TOGGLE_CONFIRM);
        }

        Assert.Equal((0, 5, true), (Held(Notes), Gold, delivery.RefreshBtn.Disabled));
        HoldGold(1000);
        Hold(Notes, 2);
        Tap(delivery.RefreshBtn);
        Game.Tap("Quiet");
        Agree(PAGE_MESSAGEBOX_TOGGLE_CONFIRM);
        Tap(delivery.RefreshBtn);
        // Both notes are spent although only the first refresh was confirmed, so the second went
        // through without a question.
        Assert.Equal((0, false), (Held(Notes), MenuManager.Instance.isPageShowed(PAGE_MESSAGEBOX_TOGGLE_CONFIRM)));
        Arrange(static player => player.SetAttribute(20013, 10));
        // Gold is still plentiful, so it is the attribute that disables the button here.
        Assert.Equal(("0", true), (delivery.RefreshNumber.Text, delivery.RefreshBtn.Disabled));
    }

    private SoulShop Open()
    {
        OpenRoster<SoulTab>(HeroListType.HERO_LIST_SOUL);
        Tap(PlayedGame.Find<HeroListUI>(Roster).SoulShopButton);
        return Game.Await<SoulShop>(PAGE_SOUL_SHOP);
    }
}
