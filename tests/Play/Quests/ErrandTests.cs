/*
 * Plays quests from the hall to the place where they are done and back to the hall. Each theory
 * runs twice, and byCard is handed to SetOut to choose the way of setting out. The helpers follow
 * the player's path: CallOn finds the quest's host among a mansion's guests, Give sends a gift
 * during a visit, and Finish leaves the building and hands the quest in. LeaveUntil closes pages
 * step by step, and the other helpers rely on it to get back to a known page.
 */
using Hufu.Game.State;
using Hufu.LocalServer.Shop;
using Hufu.Pages.Court;
using Hufu.Pages.Shop;
using Hufu.Tables;
using QuestType = NetMsg.QuestType;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Play.Tests.Quests;

/// <summary>Tests quests that are done on other pages: in a hero's mansion and in the market's shop.</summary>
public sealed class ErrandTests : QuestJourney
{
    private const uint Tea = 1013;

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_visit_ends_with_the_talk_a_friend_is_made_with_a_gift_and_an_enemy_turned_with_more(bool byCard)
    {
        ClearTable();
        var visit = Deal(QuestType.VisitQuest);
        var befriend = Deal(QuestType.Befriend);
        var induce = Deal(QuestType.Induce);
        // With every other gift gone, the tea is the only gift in the bag, so Give can send
        // without choosing.
        Arrange(static ruler =>
        {
            ruler.Items.RemoveAll(stack => LocalServer.Shop.Bag.Row(ruler, stack.Id).Type == ItemType.ITEM_GIFT);
            LocalServer.Shop.Bag.Put(ruler, Tea, 20);
        });
        OpenQuests();
        Accept(befriend);
        Accept(induce);
        Keep("quest-hall-calls");
        Accept(visit);
        SetOut(visit, byCard);
        Tap(CallOn(visit).ConversationButton);
        Listen();
        Finish(visit);

        SetOut(befriend, byCard);
        Give(CallOn(befriend));
        Finish(befriend);

        SetOut(induce, byCard);
        var host = CallOn(induce);
        // An enemy is a host of another force, so this checks that the quest was dealt with a
        // fitting one.
        Assert.NotEqual(Player.ForceId, HeroHeroClassTable.Instance.findById(induce.HostClass)!.Force);
        // The number of gifts isn't fixed. The range check lets at most four through and fails in
        // the fifth round, so the loop can't run forever.
        for (var gifts = 0; !induce.CanSubmit(); gifts++)
        {
            Assert.InRange(gifts, 0, 3);
            Give(host);
        }

        Finish(induce);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_purchase_leads_through_the_markets_list_into_its_shop(bool byCard)
    {
        ClearTable();
        var quest = Deal(QuestType.Purchase);
        var item = quest.QuestData!.Purchase.Item;
        var asked = quest.GetTarget();
        Lose(item);
        // Gives one of the two runs a stock of the item, to see that goods held before don't count
        // as bought.
        if (byCard)
            Arrange(ruler => Bag.Put(ruler, item, 3));
        var held = quest.GetProgress();
        OpenQuests();
        Accept(quest);
        // Accepting raises the target by what is held: if 5 are asked for and 3 are held, the
        // target becomes 8.
        Assert.Equal((byCard ? 3 : 0, held + asked), (held, quest.GetTarget()));
        SetOut(quest, byCard);
        Tap(ArriveAtList(CityBuildingType.MARKET).Rows[0].FinishButton);
        var shop = game.Await<PropShopUI>(PAGE_SHOP_PROP);
        var place = shop.Shop.Record!.GoodsList.FindIndex(goods => goods.ItemId == item);
        // The list must be scrolled to the item first, because the entry is then looked up by its
        // actual index among the list's items.
        shop.PropWrapContent.MoveActualIndexPos(place);
        game.Settle();
        Tap(shop.PropWrapContent.Items.Single(entry => entry.actualIndex == place).trans);
        // With 3 held and 5 asked for, the progress is checked at 3, 4, 5, 6 and 7. The quest must
        // stay unfinished until the last purchase.
        for (var bought = 0; bought < asked; bought++)
        {
            Assert.Equal((false, held + bought), (quest.CanSubmit(), quest.GetProgress()));
            Tap(shop.BuyButton);
            Agree(shop.PropInfo.PropName.Text);
        }

        Back(PAGE_SHOP_PANEL_UI);
        game.Await(PAGE_CITY_MARKET_ENTRY);
        Finish(quest);
    }

    /// <summary>
    /// Single fails if the quest's host is missing among the guests or appears twice.
    /// </summary>
    private CityMansionActionUI CallOn(LocalQuestData quest)
    {
        var guests = Arrive<CityMansionHeroesUI>(Guests);
        PlayedGame.Step(30);
        Assert.Equal(quest.GetCity(), Player.CurrentCityId);
        Tap(guests.Heroes.Single(card => card.Host.Class == quest.HostClass));
        return AwaitVisit();
    }

    private void Give(CityMansionActionUI host)
    {
        Tap(host.GiftButton);
        var gifts = game.Await<CityMansionGiftUI>(PAGE_CITY_MANSION_GIFT);
        Tap(gifts.SendButton);
        Listen();
        LeaveUntil(static () => IsUp(Visit));
        AwaitVisit();
    }

    /// <summary>Returns to the town and hands in the quest.</summary>
    private void Finish(LocalQuestData quest)
    {
        Assert.True(quest.CanSubmit());
        // Serves both tests, so it waits until neither the mansion nor the market is open.
        LeaveUntil(static () => !IsUp(PAGE_CITY_MANSION) && !IsUp(PAGE_CITY_MARKET));
        AwaitTown();
        HandInAtHome(quest);
    }

    /// <summary>
    /// Until calls this again and again. Each call takes 20 steps before it looks, so that a
    /// closing page has time to go, and presses Escape only if the goal isn't reached. Without the
    /// steps, a second Escape could close a page too many.
    /// </summary>
    private void LeaveUntil(Func<bool> isThere) => game.Until(() =>
    {
        PlayedGame.Step(20);
        if (isThere())
            return true;
        PlayedGame.Escape();
        return false;
    });
}
