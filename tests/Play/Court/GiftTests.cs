/*
 * Gives gifts to one hero and compares what the gift page promises with what really happens. A
 * test sets the friendship and the bag on the server side first, then opens the page through a
 * visit to the hero. Sending a gift leads through a dialog to a possible return gift and back to
 * the visit, where the gain is played. The remaining tests start with no gifts at all and follow
 * the ways to get some.
 */
using Hufu.Game.Core;
using Hufu.Game.Ui;
using Hufu.LocalServer.Shop;
using Hufu.Pages.Court;
using Hufu.Tables;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Play.Tests.Court;

/// <summary>Tests gifts to heroes, and what the player gains by them.</summary>
public sealed class GiftTests : CourtJourney
{
    private const string Gifts = PAGE_CITY_MANSION_GIFT;
    private const int Wine = 1011;
    private const int Sword = 1012;
    private const int Tea = 1013;

    [Fact]
    public void A_hero_answers_by_his_taste_and_the_friendship_grows_as_it_was_shown()
    {
        Befriend(LiuBei, 3, 0);
        var page = OpenGifts((Wine, 5), (Sword, 5), (Tea, 5));
        Assert.Equal(Tea, Rows<GiftListGift>(page.GiftWrapContent)[0].ItemId);
        // The experience in the cases adds up over the loop, so their order matters: tea brings
        // 75, wine 22 more for 97, the sword 25 more for 122. The last value tells whether the
        // hero gives something in return.
        var words = DialogSendGiftDialogTable.Instance.findByClass(LiuBei)!;
        (int, int[], int, bool)[] cases = [(Tea, words.Like, 75, true), (Wine, words.Normal, 97, false), (Sword, words.Dislike, 122, true)];
        foreach (var (gift, dialogs, exp, isReturned) in cases)
        {
            Tap(Row(page, gift));
            Assert.Equal(($"{exp}/1000", isReturned), (page.NextFriendship.ExpNum.Text, Row(page, gift).ReturnTip.Active));
            Tap(page.SendButton);
            Assert.Contains(((MenuHelper.DialogDataWrapper)game.Await<MenuPanel>(PAGE_DIALOG).InitialData!).Id, dialogs);
            // The return gift must wait for the end of the dialog, so it is looked for before and
            // after listening.
            Assert.False(IsUp(Prize));
            Listen();
            game.Settle();
            Assert.Equal(isReturned, IsUp(Prize));
            if (isReturned)
                TakeAward();
            // The preview read before sending said the same number; this is the friendship as it
            // stands afterwards.
            Assert.Equal($"{exp}/1000", page.Friendship.ExpNum.Text);
        }
    }

    [Fact]
    public void The_count_stops_at_the_daily_limit_and_the_visit_plays_the_new_level()
    {
        Befriend(LiuBei, 0, 40);
        // With 7 set here, the count reaches 10/10 after three gifts. Four of each kind are owned,
        // so the stock isn't what stops it.
        Arrange(static ruler => ruler.SetAttribute(10501, 7));
        var page = OpenGifts([.. Enumerable.Range(Wine, 9).Select(static gift => (gift, 4))]);
        Tap(Row(page, Tea));
        // Takes the count back to zero, where sending must do nothing. Three additions then reach
        // the limit and the fourth is refused.
        Tap(page.SubBtn);
        Tap(page.SendButton);
        Assert.False(IsUp(PAGE_DIALOG));
        for (var i = 0; i < 3; i++)
            Tap(page.AddBtn);
        Refused(page.AddBtn.Node, "LOC_UI_MANSION_ACTION_REC_GIFT_MAX_LIMIT");
        // Scrolls to the last of the nine gifts and back, so the rows are reused; the chosen
        // number must survive that.
        page.GiftWrapContent.MoveActualIndexPos(8);
        page.GiftWrapContent.MoveActualIndexPos(0);
        Keep("court-gifts");
        // Three teas bring 3 × 75 = 225. Added to 40 that makes 265, of which 100 fill level 0 and
        // 165 remain towards the 300 of level 1.
        Assert.Equal(("10/10", "3", "165/300"), (page.ChangeRecGiftNum.Text, page.ChangeReturnGiftNum.Text, page.NextFriendship.ExpNum.Text));

        var coins = Player.NormalMoney;
        Tap(page.SendButton);
        Tap(game.Await<Pages.Common.DialogUI>(PAGE_DIALOG).BioJumpOverBtn);
        game.Await(Prize);
        var host = HeroHeroClassTable.Instance.findById(LiuBei)!;
        // The coins come from three return gifts and from the award for the first friendship
        // level, all received by now.
        Assert.Equal(coins + 3 * Promised.Coins(host.BackGiftAwardID) + Promised.Coins(host.FriendshipAwards[0]), Player.NormalMoney);
        PlayedGame.Escape();
        game.Until(static () => MenuManager.Instance.getPageState(Visit) == MenuPanel.Status.SHOW);
        var visit = PlayedGame.Find<CityMansionActionUI>(Visit);
        // The visit first shows the old 40/100 and then plays the gain, so this has to be read
        // before the animation has run.
        Assert.Equal("40/100", visit.Friendship.ExpNum.Text);
        game.See(Util.Fill("LOC_UI_HINT_FRIENDSHIP_EXP", visit.Host.Name, 225));
        game.Until(() => visit.Gain.FriendshipExpSfx.Active);
        Keep("court-friendship");
        AwaitVisit();
        Assert.Equal((Wording.Level(1), "165/300"), (visit.Friendship.HeroFriendshipLevel.Text, visit.Friendship.ExpNum.Text));
        Refused(visit.GiftButton.Node, "LOC_UI_MANSION_ACTION_REC_GIFT_MAX_LIMIT");
    }

    [Fact]
    public void With_empty_hands_the_page_tells_where_gifts_come_from()
    {
        var page = OpenGifts();
        Assert.Equal((false, "0/0"), (page.SendButton.Node.Active, page.CurUseNumLabel.Text));
        Tap(page.GetWayBtn);
        game.Await(PAGE_GET_WAY_MESSAGEBOX_UI);
        Keep("court-gift-ways");
        Assert.True(PlayedGame.Sees(Util._T("LOC_WAY_NAME_1")));
    }

    [Theory]
    [InlineData(0, PAGE_CITY_CITY_HALL_QUEST)]
    [InlineData(1, PAGE_CAMP)]
    [InlineData(2, PAGE_SHOP_PANEL_UI)]
    public void Each_way_to_gifts_leads_from_the_mansion_to_its_place(int way, string place)
    {
        Tap(OpenGifts().GetWayBtn);
        var ways = game.Await<Pages.Items.GetWayPanelUI>(PAGE_GET_WAY_MESSAGEBOX_UI);
        Tap(Rows<Pages.Items.WayItemUI>(ways.WayItemWrapContent)[way].GoOnButton);
        // The first way passes through a dialog before it reaches its page; the others lead there
        // directly.
        if (way == 0)
        {
            Goals.Lesson.Follow(game, until: PAGE_DIALOG);
            Listen();
        }

        Goals.Lesson.Follow(game, until: place);
        var top = game.Await<MenuPanel>(place);
        Keep($"court-gift-way-{way}");
        // A mansion page may stay open beneath the new place, but not on its layer or above it.
        Assert.DoesNotContain(MenuManager.Instance.ShowPanels, page => page.PageName.StartsWith(PAGE_CITY_MANSION) && page.Layer >= top.Layer);
    }

    private static GiftListGift Row(CityMansionGiftUI page, int gift) => Rows<GiftListGift>(page.GiftWrapContent).Single(row => row.ItemId == gift);

    private CityMansionGiftUI OpenGifts(params (int Item, int Number)[] owned)
    {
        // Removes the gifts already owned, so that the page lists just those passed in. The stacks
        // are copied to a list first because taking them can change the ruler's items during the
        // loop.
        Arrange(ruler =>
        {
            foreach (var stack in ruler.Items.Where(stack => Bag.Row(ruler, stack.Id).Type == ItemType.ITEM_GIFT).ToList())
                Bag.Take(ruler, stack, stack.Num);
            foreach (var (item, number) in owned)
                Bag.Put(ruler, (uint)item, (uint)number);
        });
        Tap(VisitHero(LiuBei).GiftButton);
        return game.Await<CityMansionGiftUI>(Gifts);
    }
}
