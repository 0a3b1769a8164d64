/*
 * Drives the bag through its pages in a running game: its tabs, the use of boxes, tickets, name
 * cards and letters, and the ways that lead out of it. A test usually calls Begin with the ruler's
 * stock, opens the bag, selects a thing with Choose and taps its buttons. Results are then read
 * from the page, from the player's data or from the server's ruler. Two tests skip the bag's entry
 * and show a page directly, and two change the client's own lists to reach a rare state.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.State;
using Hufu.Game.Ui;
using Hufu.LocalServer;
using Hufu.LocalServer.Weapons;
using Hufu.Pages.Items;
using Hufu.Pages.Main;
using Hufu.Pages.Recruiting;
using Hufu.Pages.Shop;
using Hufu.Protocol;
using Hufu.Tables;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Play.Tests.Shop;

public sealed class BagTests : ShopJourney
{
    private const int CoinBox = 5010;
    private const int HeavyPurse = 5011;
    private const int PageBundle = 5507;
    private const int SoulBox = 5072;
    private const int Warrant = 5073;
    private const int BanquetLetter = 5060;

    /// <summary>
    /// Looks the panel up at each use, so the bag must be open.
    /// </summary>
    private static UIButtonName[] Tabs => PlayedGame.Find<BagPanelUI>(PAGE_BAGPANEL).Tabs;

    [Fact]
    public void Tabs_list_their_things_and_mark_what_is_new()
    {
        Begin();
        // These two arrive after Begin, so they are the only rows that may carry the mark for new
        // things below.
        game.World.Give(SampleNames.Ruler, AwardItemType.ITEM, 2, SoulBox);
        game.World.Give(SampleNames.Ruler, AwardItemType.ITEM, 2, 5031);
        game.Settle();
        var entry = PlayedGame.Find<MainMenu>(PAGE_MAIN).RightButtons[0];
        Assert.True(entry.Tip.Active);

        var bag = OpenBag();
        Keep("bag");
        // Things with more stars come first, and equal stars are ordered by rising ID.
        Assert.Equal(bag.Stacks.OrderByDescending(static stack => stack.BasePropData.Star).ThenBy(static stack => stack.BasePropData.ID), bag.Stacks);
        Assert.Equal([5031, SoulBox], Rows(bag).Where(static row => row.Tips.Active).Select(static row => row.PropData!.BasePropData.ID).Order());
        var row = Choose(bag, SoulBox);
        // The first tap only selects: it clears the mark and shows the number held. The preview of
        // the box needs a second tap on the selected row.
        Assert.Equal((false, false, $"{Held(SoulBox)}"), (row.Tips.Active, IsUp(PAGE_RANDOM_AWARD_UI), bag.PropNumber.Text));
        Tap(row);
        Assert.Equal(7, game.Await<RandomAwardUI>(PAGE_RANDOM_AWARD_UI).AwardWrapContent.MaxSize);
        Back();

        // The kinds for Tabs[1] to Tabs[5], hence place + 1 below. The empty entry belongs to
        // Tabs[3], which lists nothing and shows the empty label instead of the details.
        ItemType[][] kinds = [[ItemType.ITEM_BOOK_SKILL], [ItemType.ITEM_MATERIAL], [], [ItemType.ITEM_GIFT], [ItemType.ITEM_BANQUET_INVITATION]];
        foreach (var (place, kind) in kinds.Index())
        {
            Tap(Tabs[place + 1]);
            Assert.Equal(kind, bag.Stacks.Select(static stack => stack.BasePropData.Type).Distinct());
            Assert.Equal((kind.Length == 0, kind.Length > 0, false), (bag.EmptyLabel.Active, bag.PropInfo.Active, bag.UseButton.Node.ActiveInTree));
            Keep($"bag-tab{place + 1}");
        }

        Back();
        // One step back must close both the panel and its list. The tip on the main screen goes
        // out too, although the row of 5031 was never tapped.
        Assert.False(IsUp(PAGE_BAGPANEL) || IsUp(PAGE_BAGLIST) || entry.Tip.Active);
    }

    [Fact]
    public void Boxes_are_opened_singly_and_in_numbers()
    {
        Begin(static ruler =>
        {
            Hold(ruler, CoinBox, 1);
            Hold(ruler, PageBundle, 120);
            Hold(ruler, HeavyPurse, 100);
            Hold(ruler, SoulBox, 1);
        });
        var bag = OpenBag();
        var coins = Player.NormalMoney;
        // The place is kept because the last coin box disappears when it is used. The selection
        // must then pass to the stack that moved up to the same place.
        var place = Choose(bag, CoinBox).Index;
        Tap(bag.UseButton);
        Assert.Single(PlayedGame.Find<BagUseItemAwardUI>(AwardPage).AwardRoot.Node.Children, static box => box.Active);
        // The level rises while the award is still open. The page for it has to wait until the
        // award is taken, or the two would cover each other.
        Arrange(static ruler => ruler.Record.Level++);
        Assert.False(IsUp(PAGE_LEVEL_UP));
        TakeAward();
        var levelUp = game.Await<Pages.Common.LevelUpUI>(PAGE_LEVEL_UP);
        game.Until(() => levelUp.Hint.Active);
        PlayedGame.Tap(0, 0);
        game.AwaitGone(PAGE_LEVEL_UP);
        Assert.Equal((coins + Promised.Coins(ItemPropTable.Instance.findById(CoinBox)!.ExtraID), 0, bag.Stacks[place]), (Player.NormalMoney, Held(CoinBox), bag.Selected));

        Choose(bag, PageBundle);
        // The refusal holds for all requests of this kind until it is set to NoError. The refused
        // try must cost nothing: only then do 120 bundles less 100 leave 20.
        game.World.Interference.Refuse(MessageId.ReqUseItem, ErrorCode.ItemNotEnough);
        UseMost();
        Read(Const.GetErrorCodeLoc((int)ErrorCode.ItemNotEnough));
        game.World.Interference.Refuse(MessageId.ReqUseItem, ErrorCode.NoError);
        UseMost();
        Assert.True(TakeAward().Count > 8);
        Assert.Equal((20, "20"), (Held(PageBundle), bag.PropNumber.Text));

        Choose(bag, HeavyPurse);
        UseMost();
        // Reads the boxes into a list now, because TakeAward closes the page that holds them.
        var found = game.Await<BagUseItemAwardUI>(AwardPage).AwardRoot.Node.Children.Where(static box => box.Active)
            .Select(static box => box.Get<PropItemBox>()!).Select(static box => (box.AllNumber, IsExtra: box.ActiveTag!.Active)).ToList();
        PlayedGame.Step(50);
        Keep("bag-lucky-finds");
        TakeAward();
        // The yield of all 100 purses is added up in the first box, 100 * 20,000 = 2,000,000. The
        // boxes after it are the lucky finds, marked as extra.
        Assert.Equal((100 * 20_000, false), found[0]);
        Assert.True(found.Count > 1 && found.Skip(1).All(static box => box.IsExtra));

        var souls = Souls();
        Choose(bag, SoulBox);
        Tap(bag.UseButton);
        Assert.Equal(Assert.Single(TakeAward()).AllNumber, Souls() - souls);

        // Leaves the number on the details page as it is, since it starts at the most that can be
        // used at once: 100 of the 120 bundles, or all 100 purses.
        void UseMost()
        {
            Tap(bag.UseButton);
            Tap(game.Await<PropsDetailUI>(PAGE_PROPS_DETAIL).OKBtn);
        }

        // Sums over all heroes, so that the test needn't know whose souls the box contains.
        static int Souls() => Player.GeneralSoul.Values.Sum(static soul => soul.GeneralSoul);
    }

    [Fact]
    public void A_ticket_from_the_bag_brings_the_drawn_or_the_chosen_thing()
    {
        Begin(static ruler =>
        {
            Hold(ruler, Warrant, 3);
            Hold(ruler, 5074, 1);
        });
        var bag = OpenBag();
        var heroes = Player.Heroes.Count;
        var iron = Held(42);
        var wood = Held(32);
        // Tickets 5070 and 5071 aren't arranged above, so the test relies on the stock that the
        // player starts with.
        Use(bag, 5070);
        game.Until(static () => IsUp(DrawResult.Page) && PlayedGame.Find<FeastResult>(DrawResult.Page).Ending.Active);
        game.Settle();
        var draw = PlayedGame.Find<FeastResult>(DrawResult.Page);
        Assert.Equal((false, false), (draw.OpenButtonContinueOne.Active, draw.AwardObj.Active));
        Back();
        game.AwaitGone(DrawResult.Page);
        Assert.Equal(heroes + 1, Player.Heroes.Count);

        Use(bag, 5071);
        Pick(PAGE_SELECT_HERO_TICKET, 4);
        // Expects the chosen hero at the end of the list, so new heroes must be appended.
        Assert.Equal((heroes + 2, 12), (Player.Heroes.Count, Player.Heroes[^1].BaseHeroData.ID));

        Use(bag, Warrant);
        var amount = game.Await<PropsDetailUI>(PAGE_PROPS_DETAIL);
        // The number starts at all 3 warrants, and one tap makes it 2. Both go to the thing at
        // place 3, which gives two of 42. The last warrant then opens the choice without asking
        // for a number, and gives one of 32.
        Tap(amount.SubtBtn);
        Tap(amount.OKBtn);
        Pick(PAGE_SELECT_ITEM_TICKET, 3);
        Tap(bag.UseButton);
        Pick(PAGE_SELECT_ITEM_TICKET, 1);
        Assert.Equal((iron + 2, wood + 1, 0), (Held(42), Held(32), Held(Warrant)));

        var weapons = Weapons();
        Use(bag, 5074);
        Assert.True(PlayedGame.Sees(Util.Fill("LOC_BAG_WEAPON_ADDED", Util._T("LOC_ITEM_NAME_5074"))));
        Assert.Equal(weapons + 1, Weapons());

        // Counts on the server, so that the message alone can't pass for a weapon received.
        int Weapons() => game.World.Look(SampleNames.Ruler, static ruler => ruler.Get<Armoury>().Weapons.Count);

        // The button must stay disabled until something is chosen, and the page must be gone once
        // the award is taken.
        void Pick(string name, int place)
        {
            var page = game.Await<SelectTicketUI>(name);
            Assert.True(page.OkButton.Disabled);
            TapEntry<HitArea>(page.ChoiceWrapContent, place);
            Keep(name);
            Tap(page.OkButton);
            TakeAward();
            Assert.False(IsUp(name));
        }
    }

    [Fact]
    public void A_name_costs_its_card_only_when_it_is_taken()
    {
        Begin(static ruler => Hold(ruler, 5080, 2));
        var bag = OpenBag();
        Use(bag, 5080);
        var page = game.Await<ChangeNameUI>(PAGE_CHANGE_NAME);
        Keep("rename");
        Tap(page.OkButton);
        Read("LOC_UI_FONT_NAME_NOT_NULL");
        // Type leaves the entry open, so these checks see how the field itself treats the text. It
        // drops the space, and cuts twelve characters to the first eight.
        Type(page.NameInput, "Bo Bo");
        Assert.Equal("BoBo", page.NameInput.Value);
        Type(page.NameInput, "Much2Long4Me");
        Assert.Equal(("Much2Lon", "8/8"), (page.NameInput.Value, page.NameInput.Counter!.Text));
        Keep("rename-full");
        // Write also submits the name, without a tap on the button. This takes one of the two
        // cards, and the refusal of the same name below must leave the other.
        Write(page.NameInput, "Bo");
        Assert.Equal(("Bo", 1, false), (Player.PlayerName, Held(5080), page.IsShowed));
        Tap(bag.UseButton);
        Write(page.NameInput, "Bo");
        Read(Const.GetErrorCodeLoc((int)ErrorCode.IsSelfName));
        Assert.Equal(1, Held(5080));
        Back();

        var seals = Held(5081);
        Use(bag, 5081);
        // This name is already in use by a guild, so the seal must be kept. The page stays open
        // for the next name, which then costs one seal.
        Write(page.NameInput, "Comrades");
        Read(Const.GetErrorCodeLoc((int)ErrorCode.GuildNameExist));
        Assert.Equal(seals, Held(5081));
        Write(page.NameInput, "Tigers");
        Assert.Equal((seals - 1, false), (Held(5081), page.IsShowed));
    }

    /// <summary>
    /// Rank 1 is too low, so the bag stays open. At rank 5 the list of banquets replaces it.
    /// Exactly one of the two pages is up in each case.
    /// </summary>
    [Theory]
    [InlineData(1u, false)]
    [InlineData(5u, true)]
    public void A_letter_leads_to_the_banquets_once_they_are_open(uint rank, bool isOpen)
    {
        Begin(ruler => ruler.Record.Rank = rank);
        Use(OpenBag(), BanquetLetter);
        Assert.Equal((isOpen, !isOpen), (IsUp(PAGE_BANQUET_LIST), IsUp(PAGE_BAGPANEL)));
    }

    [Fact]
    public void The_ways_to_a_thing_lead_out_of_the_bag()
    {
        Begin();
        var bag = OpenBag();
        // Nothing leads to this thing, so the page of ways opens with only its notice.
        Choose(bag, 5082);
        Tap(bag.GetApproach);
        Assert.True(game.Await<GetWayPanelUI>(WaysPage).NoHaveWayDesc.Active);
        Back();

        Tap(Tabs[2]);
        Choose(bag, 5301);
        Tap(bag.GetApproach);
        Go(game.Await<GetWayPanelUI>(WaysPage).WayItemWrapContent, "LOC_WAY_NAME_22");
        Assert.Equal((Const.Shops.SHOP_CITY, false), (game.Await<PropShopUI>(GoodsPage).Shop.Id, IsUp(PAGE_BAGLIST)));
    }

    [Fact]
    public void The_tab_of_gear_leads_to_where_it_is_kept()
    {
        Begin();
        var bag = OpenBag();
        Assert.False(bag.GearButton.Node.ActiveInTree);
        Tap(Tabs[3]);
        Assert.Equal((true, Util._T("LOC_BAG_GEAR_ELSEWHERE")), (bag.EmptyText.Node.ActiveInTree, bag.EmptyText.Text));
        Tap(bag.GearButton);
        game.Await(PAGE_WEAPON_ENTRANCE);
        Assert.False(IsUp(PAGE_BAGPANEL) || IsUp(PAGE_BAGLIST));
    }

    [Fact]
    public void The_sliding_box_leads_to_a_way_and_for_gold_to_its_page()
    {
        const string name = PAGE_PROP_GETWAY_BOX_UI;
        Begin();
        MenuManager.Instance.showPage(name, new ShowItemDetail { mID = SoulBox, mType = AwardItemType.ITEM });
        var box = game.Await<PropGetWayBoxUI>(name);
        // The panel of ways starts closed, and WayButton opens it. For gold, further below, the
        // same button skips the panel and goes straight to the recharge page.
        Assert.False(box.GetWayPanel.Active);
        Tap(box.WayButton);
        Keep("way-box");
        Go(box.BetterWrapContent, "LOC_WAY_NAME_4");
        game.Await(GoodsPage);
        Assert.False(IsUp(name));

        MenuManager.Instance.showPage(name, new ShowItemDetail { mType = AwardItemType.GOLD });
        Tap(game.Await<PropGetWayBoxUI>(name).WayButton);
        Assert.True(IsUp(RechargePage) && !IsUp(name));
    }

    [Fact]
    public void A_new_hero_is_presented_even_if_the_award_is_closed_at_once()
    {
        Begin();
        // Puts a hero on the client's list of those still to be presented, without any draw on the
        // server.
        Player.GetHeroList.Add(Player.Heroes[0].BaseHeroData.ID);
        MenuHelper.ShowAwardPage(Util.CreateLocalAward([AwardItemType.COIN, AwardItemType.WOOD, AwardItemType.STONE, AwardItemType.IRON, AwardItemType.EXP], [], []), null);
        // Waits only for the page's status and not for the game to settle, so that Escape closes
        // the award as early as possible.
        game.Until(static () => MenuManager.Instance.getPageState(AwardPage) == MenuPanel.Status.SHOW);
        PlayedGame.Escape();
        game.Await(PAGE_GET_HERO);
    }

    [Fact]
    public void The_tab_of_quests_lists_finds_that_wait_to_be_handed_in()
    {
        Begin();
        // Edits the client's own list in place. The cast fails if Player.Quest ever becomes
        // something other than a List.
        var quests = (List<LocalQuestData>)Player.Quest;
        quests.Clear();
        // Only the first belongs in the tab: the second quest isn't finished, and the third has
        // item 0, which is no thing to show.
        quests.AddRange([Find(5303, NetMsg.QuestState.FinishQuest), Find(5304, NetMsg.QuestState.AcceptQuest), Find(0, NetMsg.QuestState.FinishQuest)]);
        MenuManager.Instance.showPage(PAGE_BAGLIST, BagTabType.BAG_TAB_QUEST);
        Assert.Equal(5303, Assert.Single(game.Await<BagListUI>(PAGE_BAGLIST).Stacks).BasePropData.ID);

        static LocalQuestData Find(uint item, NetMsg.QuestState state) =>
            new() { QuestType = NetMsg.QuestType.Discovery, QuestState = state, QuestData = new() { Discovery = new() { Item = item } } };
    }

    private static IEnumerable<PropListProp> Rows(BagListUI bag) =>
        bag.PropWrapContent.Items.Where(static item => item.trans.Active).Select(static item => item.trans.Get<PropListProp>()!);

    /// <summary>
    /// The thing must be in the tab that is open. Otherwise FindIndex gives -1, which is no place
    /// in the list.
    /// </summary>
    private PropListProp Choose(BagListUI bag, int item) =>
        TapEntry<PropListProp>(bag.PropWrapContent, bag.Stacks.ToList().FindIndex(stack => stack.BasePropData.ID == item));

    private void Use(BagListUI bag, int item)
    {
        Choose(bag, item);
        Tap(bag.UseButton);
    }

    /// <summary>
    /// Finds the way by its translated name, and throws if the list has no such way.
    /// </summary>
    private void Go(UIBetterWrapContent ways, string name) =>
        Tap(ways.Items.Select(static row => row.trans.Get<WayItemUI>()!).First(way => way.WayItemName.Text == Util._T(name)).GoOnButton);
}
