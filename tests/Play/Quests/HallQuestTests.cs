/*
 * Follows quests through the city hall and the drawer of shortcuts: how they are offered,
 * accepted, refreshed, deputed and paid. The tests usually clear the table and deal their own
 * quests, then tap through the pages and compare these with the player's data. Arrange changes the
 * server's ruler directly, so what the client doesn't learn by itself must be requested again, as
 * with the adventures. Pass moves the time on where a quest's end depends on it.
 */
using Hufu.Game.Core;
using Hufu.Game.Quests;
using Hufu.Game.State;
using Hufu.LocalServer.Quests;
using Hufu.Pages.Goals;
using Hufu.Pages.Main;
using Hufu.Pages.Quests;
using Hufu.Protocol;
using Hufu.Tables;
using NetMsg;
using QuestType = NetMsg.QuestType;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Play.Tests.Quests;

/// <summary>Tests accepting and refreshing quests in the city hall, and posting them for other players.</summary>
public sealed class HallQuestTests : QuestJourney
{
    private const uint Letter = 5003;

    [Fact]
    public void The_empty_shortcut_leads_to_a_first_quest_which_the_drawer_then_lists()
    {
        ClearTable();
        // A ruler of title 1 may hold one quest, which the refusal further below needs. Without
        // adventures, the drawer has nothing to list.
        Arrange(static ruler =>
        {
            ruler.Record.Title = 1;
            ruler.Get<Adventures>().All.Clear();
        });
        // The adventures were removed on the server only, so the client must ask for them again.
        // Then the drawer is shown anew, because it lists them as they were when it was shown.
        Game.Net.NetHelper.reqAdvInfo(0);
        game.Settle();
        ShowDrawerAgain();
        var trade = Deal(QuestType.ConstructBusiness);
        // The second offer is there to be refused once the first is accepted.
        Deal(QuestType.ConstructMilitary);
        // The player goes to another city, so that the shortcut has to lead back to the camp's
        // city, which is checked below.
        Tap(TapCity(Neighbour).GoToButton);
        game.Until(static () => Player.CurrentCityId == Neighbour && IsUp(Popup));
        var empty = Assert.IsType<QuestShortcutItemEmpty>(Assert.Single(OpenDrawer().Quests));
        Keep("quest-drawer-empty");
        Tap(empty.QuestButton);
        var page = Arrive<CityCityHallQuestUI>(HallQuests);
        Assert.Equal(Player.CampCityId, Player.CurrentCityId);

        // Accepting costs a decree. Without one, the card must explain the lack.
        Lose(Decree);
        Tap(Card(page, trade).AcceptButton);
        Read(Util.Fill("LOC_UI_COMMON_CITYTASK_NO_ENOUGH", Util._T("LOC_ITEM_GOVERNMENT_DECREE_NAME")), PAGE_WING_MESSAGEBOX_UI);
        // Two decrees are given and the first quest takes one, so the page shows x1. The next
        // refusal can then only come from the limit of quests, not from a lack of decrees.
        game.World.Give(LocalServer.SampleNames.Ruler, AwardItemType.ITEM, 2, Decree);
        game.Settle();
        Assert.True(Accept(trade).ExecuteButton.Node.Active);
        Assert.Equal("x1", page.Offers.ZhengLingNumber.Text);
        // The accepted quest's card no longer shows this button, so the first card that does is
        // another offer.
        Tap(page.QuestCards.First(static card => card.AcceptButton.Node.Active).AcceptButton);
        ReadBox(Util.Fill("LOC_UI_QUEST_CARD_TOO_MANY", 1));

        Back(HallQuests);
        Back(HallEntry);
        LeaveByTheGate();
        var listed = Assert.IsType<QuestShortcutItemQuest>(Assert.Single(OpenDrawer().Quests));
        Assert.Equal((trade.UID, trade.GetTargetString()), (listed.QuestId, listed.QuestTarget!.Text));
        var drawer = game.Await<QuestShortcutUI>(Drawer);
        // A tap on the area around the panel closes the drawer.
        Tap(drawer.ColliderObject);
        game.Until(() => !drawer.PanelObject.Active);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_finished_quest_leads_from_the_drawer_to_the_hall_in_which_it_is_paid(bool isBounty)
    {
        ClearTable();
        var drawer = game.Await<QuestShortcutUI>(Drawer);
        Deal(QuestType.Collection, QuestState.AcceptQuest);
        // An accepted quest alone gives no tip. The tip must appear with the finished quest and go
        // once that is paid, though this one is still open.
        Assert.False(drawer.HandleTip.Active);
        Tap(TapCity(Neighbour).GoToButton);
        game.Until(static () => Player.CurrentCityId == Neighbour && IsUp(Popup));
        game.Await(Popup);
        Back(Popup);
        var hunt = Deal(QuestType.BattleCateran, QuestState.FinishQuest, (_, quest) => quest.IsRewardQuest = isBounty);
        Assert.True(drawer.HandleTip.Active);
        // The drawer lists the unfinished quest too, so the right entry is found by its id.
        Tap(OpenDrawer().Quests.OfType<QuestShortcutItemQuest>().Single(item => item.QuestId == hunt.UID).QuestButton);
        var page = Arrive<CityCityHallQuestUI>(HallQuests);
        Assert.True(page.Offers.Node.Active);

        // The page shows quests from other players on a separate tab.
        if (isBounty)
            Tap(page.PutOutTaskButton);
        // The bounty has its card in the panel of the other tab, and the other quest among the
        // ordinary cards.
        IsPaid(hunt, () => Tap(isBounty ? page.PutOutTaskPanel.CurrentQuestCardUI.SubmitButton : Card(page, hunt).SubmitButton));
        LeaveHall();
        Assert.False(drawer.HandleTip.Active);
    }

    [Fact]
    public void The_hall_leads_to_the_advisers_who_could_do_its_work()
    {
        Tap(OpenQuests().Offers.CountryTaskAgencyButton);
        var page = game.Await<Pages.Advisers.MilitaryGuidePanelUI>(PAGE_MILITARYGUIDE);
        Keep("quest-advisers");
        // The first errand must be selected without a tap.
        Assert.True(Rows<Pages.Advisers.ErrandRow>(page.CouncilPage.ErrandWrapContent)[0].Selected.Active);
        Back(PAGE_MILITARYGUIDE);
        AwaitTown();
    }

    [Fact]
    public void The_tasks_lead_to_a_building_also_from_a_camp_that_lies_over_the_town()
    {
        SetQuests(QuestState.AcceptQuest);
        EnterCity();
        Tap(PlayedGame.Find<PlaceButtons>(PAGE_MAIN).NewCampBtn);
        game.Await(PAGE_CAMP);
        // Continues only when the camp's button is disabled, that is, when the camp is really in
        // front of the town.
        game.Until(static () => PlayedGame.Find<PlaceButtons>(PAGE_MAIN).NewCampBtn.Disabled);
        Tap(game.Await<MainTaskInfoUI>(PAGE_MAIN_TASK_INFO).TasksButton);
        Tap(game.Await<TaskPanelUI>(PAGE_TASK_PANEL_UI).TaskButtons[(int)Game.Ui.TaskType.WorldTask]);
        Tap(game.Await<WorldTaskPanelUI>(PAGE_WORLD_TASK_PANEL_UI).QuestShortItemQuest.QuestButton);
        Assert.Equal(Player.Quest.Single(static quest => quest.QuestType == QuestType.ConstructAgriculture).Name, ArriveAtWork().TaskTitle.Text);
        // The way to the building must also close the camp, or it would still cover the town.
        Assert.False(IsUp(PAGE_CAMP));
    }

    [Fact]
    public void Adventures_are_listed_below_the_quests_as_they_were_when_the_drawer_was_shown_and_lead_to_their_figures()
    {
        ClearTable();
        var adventures = OpenDrawer().Quests.Count;
        var robbers = NewAdvEventTable.Instance.find(static row => row.SubType == NewAdvEventSubType.CRUSADE_THIEVES)!.ID;
        // Only the robbers stay on the server, while the open drawer still counts the adventures
        // it was shown with.
        Arrange(ruler => ruler.Get<Adventures>().All.RemoveAll(adventure => adventure.Eid != robbers));
        Game.Net.NetHelper.reqAdvInfo(0);
        var quest = Deal(QuestType.Collection, QuestState.AcceptQuest);
        Assert.InRange(adventures, 2, 9);
        // The new quest is added at once, but the adventures keep their old number. With 4
        // adventures, the drawer lists 5 entries.
        Assert.Equal(1 + adventures, OpenDrawer().Quests.Count);

        ShowDrawerAgain();
        // After the drawer is shown again, the quest and the robbers are left, the quest first.
        Assert.Equal(2, OpenDrawer().Quests.Count);
        Assert.Equal(quest.UID, Assert.IsType<QuestShortcutItemQuest>(OpenDrawer().Quests[0]).QuestId);
        Tap(Assert.IsType<QuestShortcutItemAdvanture>(OpenDrawer().Quests[^1]).QuestButton);
        game.Until(static () => Avatar.IsMoving);
        // The figure that the avatar walks to must stand for the same adventure as the tapped
        // entry.
        Assert.Equal((ulong)robbers, Game.World.WorldMonsterManager.Instance!.GetWorldMonster(Player.TargetMonsterId)!.DataUID);
    }

    [Fact]
    public void New_quests_cost_a_price_and_a_finished_one_is_replaced_for_free()
    {
        OpenDrawer();
        Keep("quest-drawer");
        var page = OpenQuests();
        Keep("quest-hall");
        // ToList keeps the old offers. A query read later would see the new quests instead.
        var offers = Player.Quest.Where(static quest => quest.QuestState == QuestState.NotAcceptQuest).ToList();
        var coins = Player.NormalMoney;
        var price = QuestQuestCommonInfoTable.Instance.row(0).RefreshCostMoney;
        // Five cards are shown, and the red point tells that one quest is already finished.
        Assert.Equal((5, true, false), (page.QuestCards.Count(), page.WorldQuestRedPoint.Active, page.PutOutQuestRedPoint.Active));

        Tap(page.Offers.ButtonRefresh);
        game.Await(PAGE_MESSAGEBOX_TOGGLE_CONFIRM);
        // With this toggle set, the next refresh doesn't ask for confirmation.
        game.Tap("Quiet");
        game.Tap("YesButton");
        game.AwaitGone(PAGE_MESSAGEBOX_TOGGLE_CONFIRM);
        game.Settle();
        Assert.Equal(Player.Quest.Select(static quest => quest.UID), page.QuestCards.Select(static card => card.QuestUid));
        Assert.Empty(Player.Quest.Intersect(offers));

        // Holds back the details of the new quests, to see that the game shows a waiting page
        // meanwhile.
        game.World.Interference.Silence(MessageId.ReqQuestInfo);
        PlayedGame.Tap(page.Offers.ButtonRefresh.Node);
        PlayedGame.Step(60);
        Assert.True(IsUp(PAGE_WAITING), "The new quests haven't come yet, but nobody waits for them.");
        game.World.Interference.Silence(MessageId.ReqQuestInfo, isSilent: false);
        // Requests made during the silence got no answer, so the test asks for each quest on the
        // server's list once more.
        foreach (var quest in Look(static ruler => ruler.Get<QuestLog>().List().QuestList))
            Game.Net.NetHelper.reqQuestInfo((long)quest);
        game.Settle();
        // Two refreshes were paid: with a price of 100, the ruler has 200 coins less.
        Assert.Equal((5, coins - 2 * price), (Player.Quest.Count, Player.NormalMoney));
        Keep("quest-hall-refreshed");
        // One coin below the price is the largest sum that must be refused.
        Arrange(ruler => ruler.Record.Coin = (uint)price - 1);
        Tap(page.Offers.ButtonRefresh);
        ReadBox(Util.GetErrCodeByCurrencyType(CurrencyType.COIN));

        var done = Player.GetQuestCanSubmit().Single();
        // A refused submission must leave the quest as it is, so that it can be paid below.
        game.World.Interference.Refuse(MessageId.ReqSubmitQuest, ErrorCode.QuestStateError);
        Tap(Card(page, done).SubmitButton);
        Back(PAGE_MESSAGEBOX);
        game.World.Interference.Refuse(MessageId.ReqSubmitQuest, ErrorCode.NoError);
        Arrange(static ruler => LocalServer.Shop.Treasury.Give(ruler, LocalServer.Shop.Treasury.Reckon(ruler, 101)));
        TakeAward();

        IsPaid(done, () => Tap(Card(page, done).SubmitButton));
        // The paid quest stays on its card for a while, marked as done, and no longer causes a red
        // point.
        Assert.Equal((true, false), (Card(page, done).DoneLabel.Active, page.WorldQuestRedPoint.Active));
        // After this time, a new quest takes the place of the paid one. There are five again
        // without a refresh.
        Pass(TimeSpan.FromSeconds(QuestLog.SecondsOnShow));
        game.Until(() => page.QuestCards.All(card => card.QuestUid != done.UID));
        Assert.Equal(5, page.QuestCards.Count());

        Tap(page.Offers.JunLingButton);
        Read(Util._T("LOC_ITEM_MILITARY_ORDER_NAME"), PAGE_GET_WAY_MESSAGEBOX_UI);
        // Puts the ruler 31 points below the threshold of level 8. The label must show the 31 that
        // are missing, and adding them reaches the threshold exactly.
        Arrange(static ruler => ruler.Record.Contribution = (uint)TitleRankTable.Instance.findByLevel(8)!.Exp - 31);
        Assert.Equal(("31", true), (page.TitleRoot.ContributionValue.Text, page.TitleRoot.LevelUpRankBtn.Disabled));
        Arrange(static ruler => ruler.Record.Contribution += 31);
        Tap(page.TitleRoot.LevelUpRankBtn);
        game.Await(PAGE_CITY_CITY_HALL_TITLE_RANK);
    }

    [Fact]
    public void Finished_quests_are_paid_one_after_the_other()
    {
        ClearTable();
        LocalQuestData[] quests =
        [
            Deal(QuestType.ConstructAgriculture, QuestState.FinishQuest), Deal(QuestType.ConstructBusiness, QuestState.FinishQuest),
            Deal(QuestType.BattleCateran, QuestState.FinishQuest),
        ];
        OpenQuests();
        // Waits for the hall before every payment and looks the card up again, because the payment
        // before may have changed the page.
        foreach (var quest in quests)
            IsPaid(quest, () => Tap(Card(AwaitQuests(), quest).SubmitButton));
    }

    [Fact]
    public void A_deputed_quest_is_done_when_its_time_is_over_or_at_once_for_gold()
    {
        ClearTable();
        var farming = Deal(QuestType.ConstructAgriculture, QuestState.AcceptQuest);
        var goods = Deal(QuestType.HandInItem, QuestState.AcceptQuest);
        // Deputing a quest takes a letter. Without one, the player is asked to buy it and led to
        // the shop.
        Lose(Letter);
        var page = OpenQuests();
        Tap(Card(page, farming).PutOutButton);
        Agree(Util._T("LOC_ITEM_DEPUTE_QUEST_NAME"), "LOC_UI_FONT_SANS_ADVANTURE_BUG");
        game.Await(PAGE_SHOP_PANEL_UI);
        Back(PAGE_SHOP_PANEL_UI);

        // Two letters serve the two quests of this test, so one must be left after the first.
        game.World.Give(LocalServer.SampleNames.Ruler, AwardItemType.ITEM, 2, Letter);
        game.Settle();
        Depute(Card(page, farming));
        Keep("quest-deputed");
        Assert.Equal(1, Held(Letter));
        // Stops 10 seconds before the end, when the quest must still be out. The next 11 seconds
        // pass the end by one: of 600 seconds, 590 and then 601 are over.
        Pass(TimeSpan.FromSeconds(farming.mLeftTime(isDeputed: true) - 10));
        Assert.True(farming.IsPutOut);
        Pass(TimeSpan.FromSeconds(11));
        IsPaid(farming, () => Tap(Card(page, farming).SubmitButton));

        var card = Card(page, goods);
        var gold = Gold;
        Depute(card);
        // Without gold the speed-up must be refused. The old amount is then restored, so that the
        // difference below is the price alone.
        SetGold(0);
        Tap(card.PutOutAddSpeedButton);
        Read(Util._T("LOC_UI_POINT_GOAL_NOENCOUGH"), PAGE_MESSAGEBOX_CONFIRM);
        SetGold(gold);
        var price = int.Parse(card.CostGoalNumber.Text);
        Tap(card.PutOutAddSpeedButton);
        // A quest for goods ends with a talk, so IsPaid gets a second step that taps it away.
        IsPaid(goods, () => Agree(Util.Fill("LOC_UI_CAMP_CLEAR_CD_CONFIRM", price)),
            () => Tap(game.Await<CityQuestHandInItem>(PAGE_CITY_CITY_QUEST_HANDIN).DialogInfoObj));
        // The price was read before the payment and may fall by one until then: for a shown price
        // of 20, 19 or 20 gold may be gone.
        Assert.InRange(gold - Gold, price - 1, price);

        // The panel must close and the card must show the success, or the quest wasn't really
        // handed over.
        void Depute(QuestCardUI card)
        {
            Tap(card.PutOutButton);
            Keep("quest-depute");
            Tap(page.PutOutPanelUI.UseButton);
            Assert.Equal((false, true), (page.PutOutPanelUI.Node.Active, card.PutOutSuccessLabel.Active));
        }
    }
}
