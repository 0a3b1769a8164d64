/*
 * Plays banquets from the list through the invitations to the table, where guests speak and are
 * toasted, and checks letters, wine, gold and the list afterwards. Stocks are arranged on the
 * local server, and the results are read from the client's pages and player data. OpenList reaches
 * the list by either of its two entrances, SkipUntil presses speeches away while waiting for a
 * result, and AwaitClearSky waits until the clouds between pages have gone. A table has to be left
 * and the clouds be gone before the list is tapped again.
 */
using Hufu.Game.Core;
using Hufu.Game.Ui;
using Hufu.LocalServer.Heroes;
using Hufu.Pages.Items;
using Hufu.Pages.Main;
using Hufu.Pages.Recruiting;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Play.Tests;

/// <summary>
/// The player must already have a banquet running, because the test of left openings hosts only one
/// and then enters two rows of the list.
/// </summary>
public sealed class BanquetTests(PlayedRuler game) : RecruitingTest(game)
{
    private const string List = PAGE_BANQUET_LIST;
    private const string Table = PAGE_BANQUET;
    private const string Speech = PAGE_DIALOG;
    private const int Letter = 5060;
    private const int Wine = 5061;
    private const int GrandLetter = 5062;

    [Fact]
    public void Guests_speak_are_toasted_and_leave_until_the_banquet_is_over()
    {
        // Without wine the first toast has to lead to the shop, and 1000 gold pays for what is
        // bought there.
        Hold(Wine, 0);
        HoldGold(1000);
        var letters = Held(Letter);
        var list = OpenList();
        PlayedGame.Keep("banquets");
        // The last cell is the free place for a new banquet; the cells before it are running ones.
        var place = Cells<BanquetListBanquet>(list.BanquetWrapContent)[^1];
        AssertTellsPrices(place.Costs.Text);
        Tap(place.HostButton);
        var prepare = Game.Await<BanquetPrepareUI>(PAGE_BANQUET_PREPARE);
        AssertTellsPrices(prepare.Costs.Text);
        // This hero finds no seat at the banquet of the plain letter, though the grand letter
        // seats him in a later test.
        Tap(Invitation(prepare, 4));
        Assert.True(PlayedGame.Sees(Util._T("LOC_BANQUET_NO_SEAT")));
        Tap(Invitation(prepare, 12));
        Tap(prepare.HostButton);
        var page = Game.Await<BanquetUI>(Table);
        // Hosting spends one letter at once. The top content with the toasts stays hidden until
        // the guests have spoken.
        Assert.Equal((letters - 1, 12, false), (Held(Letter), page.Heroes[0].HeroId, page.TopContent.Active));
        // A guest is marked as a twin exactly when the player already owns a hero of his class.
        Assert.All(
            page.Heroes.Where(static guest => guest.Node.Active),
            static guest => Assert.Equal(Player.IsGetHeroByClass(guest.Face.HeroData.BaseHeroData.Class) != null, guest.Twin.Active));
        Game.Until(() => page.Heroes[0].Card.Alpha == 1 && PlayedGame.Sees(Util._T(page.Heroes[1].Face.HeroData.BaseHeroData.Name1)) && IsUp(Speech));
        Watch(1);
        PlayedGame.Keep("banquet-speech");
        Game.Until(() => page.TopContent.Active);
        Watch(0.6);
        PlayedGame.Keep("banquet");

        Tap(page.ToastButton);
        // Turning the offer down must leave the toast button usable, so the next tap brings the
        // offer again.
        Close(PAGE_BUY_ITEM);
        Tap(page.ToastButton);
        var offer = Game.Await<BuyItemUI>(PAGE_BUY_ITEM);
        // One tap on the add button raises the amount from one to two, which is enough wine for
        // the two toasts that follow.
        Tap(offer.AddButton);
        Tap(offer.BuyButton);
        Game.AwaitGone(PAGE_BUY_ITEM);
        Assert.Equal(("2", true), (page.NumberLabel.Text, Gold < 1000));
        Tap(page.ToastButton);
        SkipUntil(static () => IsUp(Arrival));
        var won = Welcome();
        // One toast settles two guests, and the one who was presented as a new hero must be marked
        // as joined.
        SkipUntil(() => page.Heroes.Count(static guest => guest.Got.ActiveInTree) == 2);
        Assert.Equal(("1", Util._T("LOC_BANQUET_JOINED")), (page.NumberLabel.Text, page.Heroes.First(guest => guest.HeroId == won).Fate.Text));
        PlayedGame.Keep("banquet-toasted");

        var running = Player.Banquets.Count;
        Tap(page.ToastButton);
        SkipUntil(static () => IsUp(Arrival));
        Welcome();
        Read("LOC_BANQUETUI_DESC");
        Game.AwaitGone(Table);
        Game.Settle();
        // The list has one cell more than there are banquets. With three running before the last
        // toast, two remain and the list holds three cells.
        Assert.Equal((running - 1, running), (Player.Banquets.Count, list.BanquetWrapContent.MaxSize));
        AwaitClearSky();
    }

    [Fact]
    public void Who_buys_the_letter_that_he_lacks_has_his_banquet()
    {
        Hold(Letter, 0);
        HoldGold(1000);
        Tap(Cells<BanquetListBanquet>(OpenList().BanquetWrapContent)[^1].HostButton);
        var prepare = Game.Await<BanquetPrepareUI>(PAGE_BANQUET_PREPARE);
        Tap(prepare.Letters[0]);
        Tap(prepare.HostButton);
        Agree();
        Tap(Game.Await<BuyItemUI>(PAGE_BUY_ITEM).BuyButton);
        // The table opens without a second tap on the host button, and the letter just bought is
        // already spent.
        Game.Await(Table);
        Assert.Equal((0, true), (Held(Letter), Gold < 1000));
    }

    [Fact]
    public void An_opening_that_was_left_or_skipped_leaves_the_table_laid_and_time_ends_the_toasts()
    {
        // Using the letter from the bag opens the list with the page of preparations over it, so
        // both are fetched.
        var list = OpenList(GrandLetter);
        var prepare = Game.Await<BanquetPrepareUI>(PAGE_BANQUET_PREPARE);
        Tap(Invitation(prepare, 4));
        PlayedGame.Keep("banquet-prepare");
        Tap(prepare.HostButton);
        var page = Game.Await<BanquetUI>(Table);
        Assert.Equal([28, 4], page.Heroes.Take(2).Select(static guest => guest.HeroId));
        // This catches the moment when the first guest has begun to appear but doesn't speak yet.
        Game.Until(() => page.Heroes[0].Card.Alpha > 0 && !IsUp(Speech));
        Game.Until(static () =>
        {
            // Press the back key until clouds cover the screen. They appear when the page closes. While a guest speaks, the back key only skips the
            // speech.
            if (!UILoadingCloud.Instance!.Mask.Active)
                PlayedGame.Escape();
            return UILoadingCloud.Instance.Mask.Active;
        });
        Game.AwaitGone(Table);
        Game.Settle();
        AwaitClearSky();

        var entries = Cells<BanquetListBanquet>(list.BanquetWrapContent);
        Tap(entries[1].EnterButton);
        Game.Await(Table);
        // The opening isn't played again: every guest is fully visible at once.
        Assert.True(page.BottomContent.Active && Array.TrueForAll(page.Heroes, static guest => guest.Card.Alpha == 1));
        Arrange(ruler =>
        {
            // The server keeps the end as a point in time, so five seconds are added to its clock.
            // The push is needed to tell the client of the change.
            ruler.Get<Banquets>().All.Single(feast => feast.Uid == entries[1].BanquetUid).LeftTime = ruler.Realm.Now + 5;
            ruler.Push(MessageId.ReqBanquetInfo, BanquetAnswers.Feasts(ruler));
        });
        Close(Table);
        AwaitClearSky();
        Tap(entries[1].EnterButton);
        Game.Await(Table);
        Game.Until(() => !page.ToastButton.Active);
        Close(Table);
        AwaitClearSky();

        Tap(entries[0].EnterButton);
        // This banquet still begins with a speech, so here the opening is skipped with the button
        // instead of being left.
        Game.Await(Speech);
        AwaitClearSky();
        Game.Tap("BioJumpOverBtn");
        PlayedGame.Step(10);
        Assert.True(page.TopContent.Active && !IsUp(Speech));
        Close(Table);
        AwaitClearSky();

        // The id is read before the tap, because the row may hold another banquet once this one
        // has ended.
        var ended = entries[0].BanquetUid;
        Tap(entries[0].EndButton);
        Agree();
        Assert.Null(Player.GetBanquetByUid(ended));
    }

    /// <summary>Checks that the page names the same prices as the shops to which it leads.</summary>
    private static void AssertTellsPrices(string costs)
    {
        foreach (var item in (int[])[Letter, Wine])
        {
            var goods = Player.GetShopDataByItemId(item)!.GoodsList.Find(goods => goods.ItemId == item)!;
            Assert.Contains($"{goods.DiscountPrice}", costs);
        }
    }

    private static bool IsUp(string page) => MenuManager.Instance.isPageShowed(page);

    /// <summary>
    /// Exactly one cell must belong to the hero; Single throws if he is missing or listed twice.
    /// </summary>
    private static BanquetPrepareInvitation Invitation(BanquetPrepareUI page, int hero) =>
        Cells<BanquetPrepareInvitation>(page.InvitationWrapContent).Single(entry => BanquetPrepareInvitation.GuestOf(entry.InvitationUid)!.ID == hero);

    private void AwaitClearSky() => Game.Until(static () => !UILoadingCloud.Instance!.Mask.Active);

    /// <summary>Opens the list of banquets with the button beside the small map, or by using an item in the bag.</summary>
    /// <param name="letter">Id of the item that starts a banquet, or 0 to use the button.</param>
    private BanquetListUI OpenList(int letter = 0)
    {
        if (letter == 0)
        {
            TapDoor(TopButton.BUTTON_BANQUET);
            return Game.Await<BanquetListUI>(List);
        }

        Tap(PlayedGame.Find<MainMenu>(PAGE_MAIN).RightButtons[0]);
        var bag = Game.Await<BagListUI>(PAGE_BAGLIST);
        // The list is scrolled to the stack first, because the row is then looked up among the
        // cells of the wrap content. The item must be in the bag, or no index is found.
        bag.PropWrapContent.MoveActualIndexPos(bag.Stacks.ToList().FindIndex(stack => stack.BasePropData.ID == letter));
        PlayedGame.Step();
        Tap(Cells<PropListProp>(bag.PropWrapContent).Single(row => row.PropData!.BasePropData.ID == letter));
        Tap(bag.UseButton);
        return Game.Await<BanquetListUI>(List);
    }

    /// <summary>
    /// The key is pressed only while the speech page is fully shown, so that it can't close the
    /// table beneath. The condition is checked after the key, in the same pass.
    /// </summary>
    private void SkipUntil(Func<bool> isSo) => Game.Until(() =>
    {
        if (MenuManager.Instance.getPageState(Speech) == MenuPanel.Status.SHOW)
            PlayedGame.Escape();
        return isSo();
    });
}
