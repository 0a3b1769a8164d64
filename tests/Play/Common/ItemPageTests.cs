/*
 * Opens item pages in a running game, acts on them as a player would and compares the pages with
 * the player's data. Open waits for a page and keeps a picture of it, Close leaves it with the
 * back key, and Boxes and Counts read the contents of an award page. The tests share one game, so
 * those that check the player's goods or gold read the amounts first and compare the change, not a
 * fixed total.
 */
using System.Numerics;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Ui;
using Hufu.LocalServer;
using Hufu.Pages.Items;
using Hufu.Tables;
using NetMsg;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Play.Tests.Common;

/// <summary>Tests the pages for using, buying, receiving and finding items.</summary>
public sealed class ItemPageTests(PlayedRuler game) : IClassFixture<PlayedRuler>
{
    private const string AwardPage = PAGE_BAG_USE_ITEM;
    private const int GrainBox = 21;
    private const int Token = 12;

    private static PlayerData Player => PlayerData.Instance;

    /// <summary>
    /// Adds both kinds of gold, so that the price checks hold whichever kind pays.
    /// </summary>
    private static long Gold => Player.SpecialMoney + Player.BindSpecialMoney;

    [Fact]
    public void Boxes_are_opened_in_the_chosen_number_and_their_content_is_shown()
    {
        var boxes = Player.GetPropByid(GrainBox)!.Number;
        var grain = Player.Provisions;
        Assert.True(MenuHelper.TryShowGetBagItemBoxPage(Const.ConsumeResourceTypeId.PROVISIONS));
        var list = Open<GetBagItemBoxUI>(PAGE_COMMON_GRTUSEBAGITENBOX, "boxes");
        var row = list.BoxWrapContent.Items[0].trans.Get<BoxRow>()!;
        PlayedGame.Tap(row.UseButton.Node);
        var amount = Open<PropsDetailUI>(PAGE_PROPS_DETAIL, "use-item");
        Assert.Equal($"{boxes}/{boxes}", amount.ItemPercentage.Text);

        var slider = amount.ItemSlider.Node.Position;
        // The drag lowers the number to its least. At 1 the minus button changes nothing and the
        // plus button gives 2, which is then the number of boxes used.
        PlayedGame.Drag(new Vector2(slider.X, slider.Y), new Vector2(slider.X - 400, slider.Y));
        PlayedGame.Tap(amount.SubtBtn.Node);
        PlayedGame.Tap(amount.AddBtn.Node);
        Assert.Equal($"2/{boxes}", amount.ItemPercentage.Text);
        PlayedGame.Tap(amount.OKBtn.Node);

        var award = Open<BagUseItemAwardUI>(AwardPage, "award-one");
        // The expected number comes from the change in the player's provisions, so the page must
        // show what was really received.
        Assert.Equal([Util.GetNumber((int)(Player.Provisions - grain))], Counts(award));
        Assert.Equal(0, Boxes(award).Single().Node.Position.X, 1f);
        game.TakeAward();
        Assert.Equal($"{boxes - 2}", row.Box.Number!.Text);
        Close(PAGE_COMMON_GRTUSEBAGITENBOX);
    }

    [Fact]
    public void An_award_merges_its_entries_and_calls_back_once()
    {
        // Entries of the same type and ID share one box, in order of first appearance. Item 5010
        // gives 3 + 2 = 5, and the wood entry of 0 gets no box. The 100 coins with extra 2 aren't
        // added to the 500 but appear in brackets behind them, although they come first in the
        // list.
        var award = new Award
        {
            Items =
            {
                Entry(AwardItemType.COIN, 100, extra: 2), Entry(AwardItemType.COIN, 500), Entry(AwardItemType.ITEM, 3, 5010),
                Entry(AwardItemType.ITEM, 2, 5010, extra: 1), Entry(AwardItemType.WOOD, 0), Entry(AwardItemType.GOLD, 20, extra: 1),
                Entry(AwardItemType.GENERALSOUL, 4, 2), Entry(AwardItemType.ITEM, 1, 104), Entry(AwardItemType.ITEM, 7, 64),
            },
        };
        var calls = 0;
        // The second round shows the same object again. Its numbers would differ if the first
        // showing had changed the award while merging.
        for (var round = 1; round <= 2; round++)
        {
            MenuHelper.ShowAwardPage(award, () => calls++, crit: 2);
            Assert.Equal(["500(+100)", "5", "20", "4", "1", "7"], Counts(Open<BagUseItemAwardUI>(AwardPage, "award")));
            PlayedGame.Tap(0, 480);
            game.AwaitGone(AwardPage);
            Assert.Equal(round, calls);
        }
    }

    [Fact]
    public void Awards_that_come_together_are_looked_at_one_after_the_other()
    {
        var taken = new List<uint>();
        for (var coins = 1u; coins <= 3; coins++)
            Win(coins);
        for (var coins = 1; coins <= 3; coins++)
        {
            Assert.Equal([$"{coins}"], Counts(Open<BagUseItemAwardUI>(AwardPage, "award-in-line")));
            PlayedGame.Step(300);
            // An award's callback must not run while its page is still open. Before award 2 is
            // taken, for example, the list holds just award 1.
            Assert.Equal(coins - 1, taken.Count);
            // An award that arrives while the second is open must line up behind the third.
            if (coins == 2)
                Win(4);
            game.Tap("TakeButton");
        }

        game.Await(AwardPage);
        Close(AwardPage);
        Assert.Equal([1, 2, 3, 4], taken);

        // After a reconnection, the client no longer shows awards that arrived earlier, here 5 and 6. Award 7 arrives later, so the client must show
        // it.
        Win(5);
        Win(6);
        game.LoseLinkInWorld();
        Assert.Equal(MenuPanel.Status.NONE, MenuManager.Instance.getPageState(AwardPage));
        Win(7);
        game.Await(AwardPage);
        Close(AwardPage);
        // The callbacks of awards 5 and 6 don't run either, so their numbers are missing here.
        Assert.Equal([1, 2, 3, 4, 7], taken);

        void Win(uint coins) => MenuHelper.ShowAwardPage(new Award { Items = { Entry(AwardItemType.COIN, coins) } }, () => taken.Add(coins));
    }

    [Fact]
    public void A_long_award_can_be_dragged_to_its_end()
    {
        // Twelve different IDs keep the entries from merging, which gives a row too long for the
        // screen.
        MenuHelper.ShowAwardPage(new Award { Items = { Enumerable.Range(0, 12).Select(static i => Entry(AwardItemType.FRIENDSHIP, 5, (uint)i + 1)) } }, null);
        var page = Open<BagUseItemAwardUI>(AwardPage, "award-long");
        var boxes = Boxes(page);
        Assert.True(Sees(boxes[0]) && !Sees(boxes[^1]));
        PlayedGame.Drag(new Vector2(700, -20), new Vector2(-700, -20));
        PlayedGame.Step(60);
        Assert.True(page.IsShowed && Sees(boxes[^1]));
        Close(AwardPage);

        static bool Sees(PropItemBox box) => Math.Abs(box.Node.Position.X) < 800;
    }

    [Fact]
    public void An_item_is_bought_from_the_page_that_tells_about_it()
    {
        var shop = Player.GetShopDataByItemId(Token)!;
        var goods = shop.GoodsList[shop.GetGoodsIndex(Token)];
        var owned = Player.GetPropByid(Token)!.Number;
        var gold = Gold;
        MenuHelper.ShowPropDetailPage(Token, AwardItemType.ITEM);
        game.Tap("GoToBtn");
        game.Tap("AddButton");
        Open<BuyItemUI>(PAGE_BUY_ITEM, "buy-item");
        game.Tap("BuyButton");
        game.AwaitGone(PAGE_BUY_ITEM);
        // The add button raises the number from 1 to 2, so both the goods received and the price
        // count twice.
        Assert.Equal((owned + 2 * goods.Number, gold - 2 * goods.DiscountPrice), (Player.GetPropByid(Token)!.Number, Gold));
        Close(PAGE_SHOW_MESSAGE_BOX_UI);
    }

    [Fact]
    public void Attempts_are_sold_only_when_none_are_left_and_each_costs_more()
    {
        const uint key = 110302;
        var prices = ParameterCustom.findByKey(ParameterAttrBuyTable.Instance, (int)key)!.Price;
        var answers = new List<bool>();
        // The attribute is set back to 0 before the second purchase, yet the price moves on to
        // prices[1]: it follows the purchases made, not the attempts left. With one attempt left,
        // nothing is paid, the callback gets false and a message appears.
        Assert.Equal(prices[0], Buy(left: 0));
        Assert.Equal(1u, Player.PlayerAttributeData.GetUserAttrValue(key));
        Assert.Equal(prices[1], Buy(left: 0));
        Assert.Equal(0, Buy(left: 1));
        Assert.Equal([true, true, false], answers);
        game.Await(PAGE_MESSAGEBOX);
        Close(PAGE_MESSAGEBOX);

        long Buy(uint left)
        {
            game.World.Arrange(SampleNames.Ruler, player => player.SetAttribute(key, left));
            MenuManager.Instance.showPage(PAGE_BUY_USER_ATTR, new Const.BuyAttrData((int)key, answers.Add));
            Open<BuyUserAttrUI>(PAGE_BUY_USER_ATTR, "buy-tries");
            var gold = Gold;
            game.Tap("BuyButton");
            game.AwaitGone(PAGE_BUY_USER_ATTR);
            // The new balance is read only after the game has settled. Old minus new makes the
            // price positive.
            game.Settle();
            return gold - Gold;
        }
    }

    [Fact]
    public void The_currency_bar_tells_the_ways_to_a_resource()
    {
        PlayedGame.Tap(PlayedGame.Find<CurrencyUpdate>(PAGE_MINI_MAP).IronLabel!.Node);
        var page = Open<GetWayPanelUI>(PAGE_GET_WAY_MESSAGEBOX_UI, "ways");
        Assert.Equal(Util.getCommmonItemName(AwardItemType.IRON, 0), page.ItemProp.Name!.Text);
        Assert.True(PlayedGame.Sees(Util._T("LOC_WAY_NAME_17")) && !page.NoHaveWayDesc.Active);
        Close(PAGE_GET_WAY_MESSAGEBOX_UI);

        MenuHelper.ShowGetWayMessageBoxUI(9, SourceItemType.RESOURCE, varType: AwardItemType.WOOD);
        Assert.True(Open<GetWayPanelUI>(PAGE_GET_WAY_MESSAGEBOX_UI, "no-ways").NoHaveWayDesc.Active);
        Close(PAGE_GET_WAY_MESSAGEBOX_UI);
    }

    [Fact]
    public void What_a_box_can_bring_is_listed()
    {
        var items = AwardAwardTable.Instance.filter(static _ => true).Select(static row => Util.GetCommonAwardData(row.ID)!).MaxBy(static list => list.Count)!;
        MenuManager.Instance.showPage(PAGE_RANDOM_AWARD_UI, items);
        Assert.Equal(items.Count, Open<RandomAwardUI>(PAGE_RANDOM_AWARD_UI, "possible").AwardWrapContent.MaxSize);
        Close(PAGE_RANDOM_AWARD_UI);
    }

    private static AwardItem Entry(AwardItemType type, uint number, uint id = 0, uint extra = 0) => new() { Type = (uint)type, Num = number, Id = id, Isext = extra };

    private static List<PropItemBox> Boxes(BagUseItemAwardUI page) => page.AwardRoot.Node.AllBelow<PropItemBox>();

    /// <summary>
    /// Boxes that aren't fully opaque are left out, so reading a page that is still fading in could
    /// give too few numbers.
    /// </summary>
    private static IEnumerable<string> Counts(BagUseItemAwardUI page) =>
        Boxes(page).Where(static box => box.Node.Get<Widget>()!.Alpha == 1).Select(static box => box.Number!.Text);

    /// <summary>
    /// Returns the page only after it has settled and 45 more steps have passed, so that positions,
    /// transparency and the picture are taken at rest.
    /// </summary>
    private T Open<T>(string name, string picture)
        where T : MenuPanel
    {
        var page = game.Await<T>(name);
        game.Settle();
        PlayedGame.Step(45);
        PlayedGame.Keep(picture);
        return page;
    }

    /// <summary>
    /// The back key acts on the topmost window, so the page named here must be on top when this is
    /// called.
    /// </summary>
    private void Close(string page)
    {
        PlayedGame.Escape();
        game.AwaitGone(page);
    }
}
