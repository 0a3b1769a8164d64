/*
 * Plays the camp page through taps and the back key, then compares what its widgets show with the
 * player's data and with the building states behind them. The first three tests cover the look of
 * the page and the way through its panels. The last three follow the output of stores as it is
 * collected, filled up or boosted. Amounts and countdowns are read from labels before the tap or
 * the wait that changes them, so the order of reading and acting matters in each test.
 */
using System.Numerics;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Ui;
using Hufu.LocalServer;
using Hufu.LocalServer.Camp;
using Hufu.LocalServer.Ground;
using Hufu.Pages.Camp;
using Hufu.Pages.Items;
using Hufu.Pages.Main;
using Hufu.Tables;
using NetMsg;
using static Hufu.Game.Core.Const.Menu;
using static Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.Play.Tests.Camp;

/// <summary>Tests moving around the camp, and collecting, filling and boosting its stores.</summary>
public sealed class YardTests : CampJourney
{
    [Fact]
    public void The_camp_has_the_color_of_the_rulers_country()
    {
        // The numbers serve twice: as the player's ForceId and as the suffix of the texture names,
        // so 5 leads to Yard_5 and 6 to Yard_6 and Drill_6.
        const int Shu = 5, Wu = 6;
        Assert.Equal(Shu, Player.ForceId);
        Assert.Same(ResourceManager.getTexture("CampView/Yard_5"), Page.BackgroundTransform.Texture);
        // Both textures are taken before the country changes. Afterwards the tent must have
        // another texture, while the worker must keep the same one, because only the tent depends
        // on the country.
        var (tent, worker) = (Look("tent"), Look("worker"));
        Player.ForceId = Wu;
        PlayedGame.Step();
        Assert.Same(ResourceManager.getTexture("CampView/Yard_6"), Page.BackgroundTransform.Texture);
        Keep("wu");
        OpenValley();
        Keep("wu-valley");
        Assert.Same(ResourceManager.getTexture("CampView/Valley"), Page.CampResourceScript.Background.Texture);
        Assert.NotSame(tent, Look("tent"));
        Assert.Same(worker, Look("worker"));
        Back();
        Tap(Select(CampType.BarrackCamp).BarrackSoldiersButton);
        Assert.Same(ResourceManager.getTexture("CampView/Drill_6"), PlayedGame.Find<CampBarrackSoliderListUI>(PAGE_CAMP_BARRACK_SOLDIERS_LIST).Drill.Texture);

        // Finds the texture that holds the first frame of an animation, such as "tent0" for
        // "tent". The search includes inactive nodes because the first calls happen before the
        // valley is opened.
        Texture Look(string clip)
        {
            var figure = Page.CampResourceScript.Node.AllBelow<SpriteAnimation>(includeInactive: true).First(figure => figure.Prefix == clip);
            return figure.Node.Get<Sprite>()!.Atlas!.Find(clip + "0")!.Texture;
        }
    }

    [Fact]
    public void The_camp_lives_and_the_back_key_closes_one_panel_at_a_time()
    {
        // The camp does without a main camera. The end of this test checks the counterpart: going
        // to the new world creates one.
        Assert.Null(Camera.Main);
        Assert.True(PlayedGame.Sees(Util._T("LOC_UI_CAMP_NAME_SWAP")));
        var sentry = Page.Node.GetInChildren<CampUIInfantry>()!.Node;
        var post = sentry.LocalPosition;
        // Both conditions must hold in the same check: the sentry has left his post and the
        // drilling squad can be heard.
        game.Until(() => sentry.LocalPosition != post && Page.Drill.Squad.IsLoud);
        Keep("yard");

        var bar = Select(CampType.ArmoryCamp);
        Back();
        // Both parts must be false: the first back key hides the bar and must not go on to open
        // the page for quitting.
        Assert.False(bar.Node.Active || MenuManager.Instance.isPageShowed(PAGE_QUIT));
        Select(CampType.BarrackCamp);
        // The bar taken for the armory is checked again here, so this relies on one bar being
        // reused for whichever building is selected. The barracks offer soldiers but have no store
        // to fill.
        Assert.Equal([true, true, false], new[] { bar.LevelUpButton, bar.BarrackSoldiersButton, bar.FullPropsButton }.Select(button => button.Node.Active));
        Tap(Page.Node.GetInChildren<CampUIInfantry>()!);
        Assert.False(bar.Node.Active);
        Select(CampType.MarketCamp);
        Keep("bar");
        game.Tap("ResourceButton");
        Keep("goods");
        PlayedGame.Tap(0, 0);

        PlayedGame.Tap(0, 0);
        PlayedGame.Tap(Page.BuildingOf(CampType.BaseCamp).Plate.Label.Node);
        game.Settle();
        Assert.Equal(CampType.BaseCamp, Page.Buttons.SelectedBuilding);
        var altar = Page.BuildingOf(CampType.BuffCamp);
        // Unlike the headquarters, which a tap on the name has just selected, the altar must not
        // be what a tap on its name hits.
        Assert.NotEqual(altar.Node, HitTest.At(altar.Plate.Label.Node.Position.AsVector2()));
        OpenValley();
        Keep("valley");
        Tap(Select(CampType.WoodCamp).FullPropsButton);
        Back();
        // The back key closes only the topmost panel: first the one for filling, with the valley
        // still open, and then the valley itself.
        Assert.Equal((false, true), (Page.PullPropsUsePanelScript.Node.Active, Page.CampResourceScript.Node.Active));
        Back();
        Assert.False(Page.CampResourceScript.Node.Active || MenuManager.Instance.isPageShowed(PAGE_QUIT));

        Go(static places => places.NewWorldBtn);
        Assert.NotNull(Camera.Main);
        Assert.True(PlayedGame.Find<Pages.Main.MiniMapUIMap>(PAGE_MINI_MAP).Node.ActiveInTree);
    }

    [Fact]
    public void News_and_the_list_of_builders_leave_names_and_buttons_free()
    {
        Player.addLocalSystemMessage(ChatType.SystemChat, "The bridge is down!");
        PlayedGame.Step(30);
        var news = PlayedGame.Find<TopTicker>(PAGE_MAIN).TopTip;
        Assert.True(news.Node.Active);
        AssertClear<CampNamePlate>(Page, news.Node.GetInChildren<Sprite>()!);

        Tap(Page.InfoShortcut.ColliderObject);
        PlayedGame.Step(30);
        AssertClear<MainButton>(PlayedGame.Find<MainUI>(PAGE_MAIN), Page.InfoShortcut.ColliderObject.Node.Get<Widget>()!);

        static void AssertClear<T>(MenuPanel page, Widget cover)
            where T : Component
        {
            // Compares the first sprite of each visible name or button with the cover. Both bounds
            // are measured relative to the page's node, since bounds from different spaces can't
            // be compared. The check for an empty list keeps the test from passing when nothing
            // was found.
            var seen = page.Node.AllBelow<T>().Where(static thing => thing.Node.ActiveInTree).Select(static thing => thing.Node.GetInChildren<Label>()!.Node.Parent!).ToList();
            Assert.NotEmpty(seen);
            Assert.DoesNotContain(seen, thing => Bounds.Of(thing.GetInChildren<Sprite>()!, page.Node).Overlaps(Bounds.Of(cover, page.Node)));
        }
    }

    [Fact]
    public void Tapping_a_building_s_bubble_collects_the_amount_that_it_shows()
    {
        var market = Page.Harvest.HintOf(CampType.MarketCamp);
        var coins = Player.NormalMoney;
        var shown = int.Parse(market.HintNumber.Text);
        PlayedGame.Tap(market.HintNode.Node);
        game.Until(() => !market.HintNode.Node.Active);
        Keep("coins", 24);
        // The number was read before the tap, so the gain may exceed it by up to 100 but may not
        // fall below it. The message on the screen must show the real gain.
        Assert.InRange(Player.NormalMoney - coins, shown, shown + 100);
        Assert.True(PlayedGame.Sees($"+{Player.NormalMoney - coins}"));
        Assert.Contains(EVENT_CAMP_CLICK_GATHER_MONEY_BUTTON, Told);

        game.World.Pass(TimeSpan.FromDays(1));
        Arrange(static _ => { });
        OpenValley();
        var wood = Player.Wood;
        var stone = Player.Stone;
        // After a day the store is full, so the wood must rise by exactly the number on the
        // bubble. The unchanged stone shows that a bubble in the valley empties only its own
        // store.
        var room = int.Parse(Page.Harvest.HintOf(CampType.WoodCamp).HintNumber.Text);
        Assert.True(Page.Harvest.HintOf(CampType.WoodCamp).HintFullNode.Active);
        Tap(Page.Harvest.HintOf(CampType.WoodCamp).HintNode);
        Keep("wood", 0);
        Assert.Equal((wood + room, stone), (Player.Wood, Player.Stone));

        Tap(Page.CampResourceScript.CloseButton);
        // The bubble outside the valley collects from the stores inside it. The market's full
        // bubble must stay, because the market isn't one of them.
        Tap(Page.Harvest.ResourceHint.HintNode);
        Keep("all", 0);
        Assert.True(Player.Stone > stone && market.HintFullNode.ActiveInTree && !Page.Harvest.ResourceHint.HintNode.Node.Active);
        Assert.Equal(1u, Look(ruler => ruler.Get<Deeds>().Today(GoalType.CAMP_STONE_TIMES)));
    }

    [Fact]
    public void A_store_is_filled_for_nothing_then_for_an_order_and_not_when_it_is_full()
    {
        // Without this item in the bag, the first filling can only succeed if it costs nothing.
        Arrange(static ruler => ruler.Items.RemoveAll(static item => item.Id == 5511));
        var panel = Page.PullPropsUsePanelScript;
        Tap(Select(CampType.MarketCamp).FullPropsButton);
        Keep("fill");
        // The amount is the last word of the label: a text that ends in " 1200" gives "1200".
        var promised = panel.GetResources.Text.Split(' ')[^1];
        Tap(panel.UseButton);
        Assert.Equal(promised, State(CampType.MarketCamp).OutputData.ToString());
        Assert.False(Page.BuildingOf(CampType.MarketCamp).Plate.RedPoint.Active);

        // The free filling is used up and no order is in the bag, so the same button now leads to
        // the page for buying one.
        Tap(Select(CampType.MarketCamp).FullPropsButton);
        Tap(panel.UseButton);
        Tap(game.Await<BuyItemUI>(PAGE_BUY_ITEM).BuyButton);
        if (MenuManager.Instance.isPageShowed(PAGE_BAG_USE_ITEM))
            game.TakeAward();
        game.Settle();
        Assert.Equal("1", panel.FullPropsNumber.Text);
        // The store is still full, so the order is refused with a message and stays in the bag.
        // Collecting the money below makes room, and only then is the order used up.
        Tap(panel.UseButton);
        Assert.True(PlayedGame.Sees(Util.Fill("LOC_UI_CAMP_FULL_TIPONE", Util._T("LOC_UI_CITY_MARKET_NAME"))));

        Tap(Page.Buttons.GatherMoneyButton);
        Tap(Page.Buttons.FullPropsButton);
        Tap(panel.UseButton);
        Assert.Equal((promised, null), (State(CampType.MarketCamp).OutputData.ToString(), Player.GetPropByid(5511)?.Number));

        game.World.Pass(TimeSpan.FromHours(12));
        game.Until(static () => Page.BuildingOf(CampType.MarketCamp).Plate.RedPoint.Active);
    }

    [Fact]
    public void Boosts_add_what_the_panel_says_and_run_out()
    {
        game.World.Give(SampleNames.Ruler, AwardItemType.ITEM, 1, 5040);
        game.World.Give(SampleNames.Ruler, AwardItemType.ITEM, 1, 5042);
        Tap(Select(CampType.MarketCamp).SpeedUpButton);
        var panel = Page.InfoShortcut.CampSpeedUpPanel;
        foreach (var row in panel.ItemCloneParent.Node.Children.Where(row => row.Active))
            Tap(row.Get<CampSpeedUpItemInfo>()!.UseButton);
        // The two boosts add up: +100% and +200% of an hourly output of 1000 must be shown as
        // +3000.
        var output = (int)CampMarketTable.Instance.findByLevel((int)State(CampType.MarketCamp).Level)!.OutputPerHour;
        Assert.Contains($"+{3 * output}/", panel.CurrentMultiple.Text);
        Assert.Equal(["+100%", "+200%"], panel.Gains.Select(static gain => gain.Text));
        var second = panel.CurTimeHigh.Text;
        Keep("boost", 300);
        Assert.NotEqual(second, panel.CurTimeHigh.Text);
        var stored = (int)Look(static ruler => ruler.Get<CampYard>().Show(CampType.MarketCamp).OutputData);
        // Allows for a difference of a five-hundredth of the hourly output, because the label and
        // the stored amount aren't read at the same moment.
        Assert.InRange(int.Parse(Page.Harvest.HintOf(CampType.MarketCamp).HintNumber.Text), stored - output / 500, stored + output / 500);

        var hourly = int.Parse(panel.CurrentMultiple.Text.Split(' ', '/')[1]);
        // Empties the store first, so that it later holds only what the three hours have yielded.
        Look(static ruler => ruler.Get<CampYard>().Collect(CampType.MarketCamp));
        game.World.Pass(TimeSpan.FromHours(3));
        game.Until(() => !panel.SpeedUpObj.Active);
        Arrange(static _ => { });
        // Subtracts three hours at the unboosted rate and measures the rest in hourly outputs.
        // Boosts of +300% that lasted all three hours would leave 9, so a rest of about 6 shows
        // that they ended earlier.
        Assert.InRange((double)(State(CampType.MarketCamp).OutputData - 3 * hourly) / output, 5.95, 6.05);
    }
}
