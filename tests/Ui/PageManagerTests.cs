/*
 * Checks how MenuManager shows, hides, stacks, loads and restores pages, and how it passes on
 * events and the back key. Most tests use TestPage objects, which write their life-cycle calls
 * into the static list TestPage.Calls. A slow page stays in SHOWING or HIDING until the test calls
 * its End, so requests can be placed in the middle of a transition. One test loads real pages from
 * the content instead. Callbacks put their outcome into results, whose order is part of what is
 * checked.
 */
using Hufu.Engine;
using Hufu.Game.Net;
using Hufu.Game.Ui;
using Hufu.Tests.Shared;
using static Hufu.Game.Ui.ActionResultType;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Tests.Ui;

public sealed class PageManagerTests : IDisposable
{
    /// <summary>
    /// Filled by Page in order of creation. Tests show the pages in this order, and Dispose
    /// destroys them.
    /// </summary>
    private readonly List<TestPage> pages = [];
    private readonly List<ActionResultType> results = [];

    public PageManagerTests()
    {
        GameContent.Load();
        Manager.init();
    }

    private static MenuManager Manager => MenuManager.Instance;

    /// <summary>
    /// Destroying a page still records calls such as "A.release", so the shared list is cleared
    /// last.
    /// </summary>
    public void Dispose()
    {
        foreach (var page in pages)
            page.Node.DestroyNow();
        Manager.release();
        TestPage.Calls.Clear();
    }

    /// <summary>
    /// Showing a page that is already shown fails; hiding a hidden page, or showing one that does
    /// not exist, gives NOT_FOUND. The calls init and net come only with the first showing, while
    /// prepare and shown come with each. Hiding calls submit.
    /// </summary>
    [Fact]
    public void A_page_goes_through_its_life_in_order()
    {
        Page("A", 2);
        Manager.showPage("A", results.Add);
        Assert.True(Manager.isPageShowed("A"));
        Manager.showPage("A", results.Add);
        Manager.hidePage("A", results.Add);
        Manager.hidePage("A", results.Add);
        Manager.showPage("B", results.Add);
        Assert.Equal([SUCCESS, FAIL, SUCCESS, NOT_FOUND, NOT_FOUND], results);
        Assert.Equal("A.init A.net A.prepare A.shown A.submit", TestPage.TakeCalls());

        Manager.showPage("A");
        // A page that is destroyed while it is shown is still submitted before its release, and
        // the manager then forgets it.
        pages[0].Node.DestroyNow();
        Assert.Equal("A.prepare A.shown A.submit A.release", TestPage.TakeCalls());
        Assert.Equal(MenuPanel.Status.NONE, Manager.getPageState("A"));
    }

    /// <summary>
    /// While the page appears, a hide with a callback is turned down at once with NOT_FOUND; while
    /// it disappears, a show fails. The requests that started the transitions succeed only at End,
    /// which is why their answers come second and fourth.
    /// </summary>
    [Fact]
    public void A_moving_page_takes_no_touches_and_can_not_be_hidden()
    {
        var page = Page("A", 2, isSlow: true);
        Manager.showPage("A", results.Add);
        Assert.True(page.Node.Find("_Block")!.Active);
        Manager.hidePage("A", results.Add);
        page.End!();
        Assert.False(page.Node.Find("_Block")!.Active);
        Manager.hidePage("A", results.Add);
        Manager.showPage("A", results.Add);
        page.End!();
        Assert.Equal([NOT_FOUND, SUCCESS, FAIL, SUCCESS], results);
        Assert.False(page.Node.Find("_Content")!.Active);
    }

    /// <summary>
    /// The second hide arrives while the first one is running and joins it, so both are answered by
    /// the same End. The show that waits its turn starts in a later frame, carries its own data and
    /// gives the third answer.
    /// </summary>
    [Fact]
    public void Whoever_waits_for_a_page_is_told()
    {
        var page = Page("A", 2, isSlow: true);
        Manager.showPage("A", "first");
        page.End!();
        Manager.showPageInTurn("A", "second", results.Add, owner: page);
        Manager.hidePage("A", results.Add);
        Manager.hidePage("A", results.Add);
        Assert.Empty(results);
        page.End!();
        Assert.Equal([SUCCESS, SUCCESS], results);
        StepUntil(() => page.PageStatus == MenuPanel.Status.SHOWING);
        page.End!();
        Assert.Equal(("second", 3), (page.InitialData, results.Count));
    }

    /// <summary>
    /// A hide during the opening is kept and carried out once the page has appeared. In the second
    /// half "second" fails because a hide follows it, and "fourth" fails because "third" is already
    /// waiting. "third" is shown after the page has appeared, gone and come back, which takes three
    /// calls of End.
    /// </summary>
    [Fact]
    public void Of_the_wishes_that_come_while_a_page_appears_the_last_holds()
    {
        var page = Page("A", 2, isSlow: true);
        Manager.showPage("A", "first", results.Add);
        Manager.hidePage("A");
        page.End!();
        StepUntil(() => page.PageStatus == MenuPanel.Status.HIDING);
        page.End!();
        Assert.Equal((SUCCESS, MenuPanel.Status.READY), (Assert.Single(results), page.PageStatus));

        Manager.showPage("A", "first");
        Manager.hidePage("A");
        Manager.showPage("A", "second", results.Add);
        Manager.hidePage("A");
        Manager.showPage("A", "third", results.Add);
        Manager.showPage("A", "fourth", results.Add);
        page.End!();
        StepUntil(() => page.PageStatus == MenuPanel.Status.HIDING);
        page.End!();
        page.End!();
        Assert.Equal(("third", MenuPanel.Status.SHOW), (page.InitialData, page.PageStatus));
        Assert.Equal([SUCCESS, FAIL, FAIL, SUCCESS], results);
    }

    /// <summary>
    /// B is chosen while A still appears, and C while A is leaving. When A is gone, only C may
    /// open; B must not even be prepared.
    /// </summary>
    [Fact]
    public void Of_the_pages_within_a_frame_the_one_that_was_asked_for_last_stays()
    {
        var first = Page("A", 2, isSlow: true);
        var frame = new SubPages();
        Page("B", 2);
        Page("C", 2);
        frame.Switch("A");
        frame.Switch("B");
        first.End!();
        frame.Switch("C");
        first.End!();
        Assert.Equal("C", Assert.Single(Manager.ShowPanels).PageName);
        Assert.DoesNotContain("B.prepare", TestPage.Calls);
    }

    /// <summary>
    /// A is chosen again before its first opening has ended, with B in between. The wish for B has
    /// to be dropped, and A must be the only page left.
    /// </summary>
    [Fact]
    public void Whoever_returns_to_a_tab_that_is_still_going_stays_there()
    {
        var first = Page("A", 2, isSlow: true);
        Page("B", 2);
        var frame = new Node("Tabs").Add<Tabs>();
        frame.SwitchSubPanel("A", null);
        frame.SwitchSubPanel("B", null);
        frame.SwitchSubPanel("A", null);

        // End the page's transitions one after the other. There are up to three: the page appears, disappears and appears again.
        for (var moves = 0; moves < 3 && first.PageStatus is MenuPanel.Status.SHOWING or MenuPanel.Status.HIDING; moves++)
            first.End!();
        Assert.Equal("A", Assert.Single(Manager.ShowPanels).PageName);
        frame.Node.DestroyNow();
    }

    /// <summary>
    /// The frame is hidden while A appears and B is waiting. A must then leave as soon as it has
    /// appeared. Back in the frame, A is chosen while it still disappears: the first End finishes
    /// that, the second its new opening. The old wish for B does not come back.
    /// </summary>
    [Fact]
    public void A_frame_that_is_hidden_takes_its_tabs_along_and_has_them_when_it_comes_back()
    {
        var first = Page("A", 2, isSlow: true);
        Page("B", 2);
        var frame = new Node("Tabs").Add<Tabs>();
        frame.init();
        frame.show(null, useTransition: false, null);
        frame.SwitchSubPanel("A", null);
        frame.SwitchSubPanel("B", null);
        frame.hide(null, useTransition: false);
        first.End!();
        Assert.Equal(MenuPanel.Status.HIDING, first.PageStatus);

        frame.show(null, useTransition: false, null);
        frame.SwitchSubPanel("A", null);
        first.End!();
        first.End!();
        Assert.Equal("A", Assert.Single(Manager.ShowPanels).PageName);
        Assert.DoesNotContain("B.prepare", TestPage.Calls);
        frame.Node.DestroyNow();
    }

    /// <summary>
    /// A fault in prepare stops the opening, so the show fails and there is nothing to hide. A
    /// fault in shown or submit comes too late for that, and both requests succeed. In all three
    /// cases the content ends up switched off, and the page opens normally once the fault is gone.
    /// </summary>
    [Theory]
    [InlineData("prepare", FAIL, NOT_FOUND)]
    [InlineData("shown", SUCCESS, SUCCESS)]
    [InlineData("submit", SUCCESS, SUCCESS)]
    public void A_page_that_fails_can_be_left_and_comes_again(string fault, ActionResultType whenShown, ActionResultType whenHidden)
    {
        var page = Page("A", 2);
        page.Fault = fault;
        Manager.showPage("A", results.Add);
        Manager.hidePage("A", results.Add);
        Assert.False(page.Node.Find("_Content")!.Active);
        page.Fault = "";
        Manager.showPage("A", results.Add);
        Assert.Equal([whenShown, whenHidden, SUCCESS], results);
    }

    /// <summary>
    /// B lies on top and is still appearing, so the key reaches nobody, not even A below it. Once B
    /// stands still it is asked first, does not take the key, and A gets it.
    /// </summary>
    [Fact]
    public void The_back_key_stops_at_a_page_that_moves()
    {
        Page("A", 1).TakesBack = true;
        var moving = Page("B", 3, isSlow: true);
        foreach (var page in pages)
            Manager.showPage(page.PageName);
        TestPage.Calls.Clear();
        InputQueue.Post(new KeyEvent("Escape", true, false, false));
        Frame.Step(0.03);
        Assert.Empty(TestPage.Calls);
        moving.End!();
        // End itself records calls, which would otherwise mix with those of the back key.
        TestPage.Calls.Clear();
        InputQueue.Post(new KeyEvent("Escape", true, false, false));
        Frame.Step(0.03);
        Assert.Equal("B.back A.back", TestPage.TakeCalls());
    }

    /// <summary>
    /// Layer 2 starts at depth 200. The panel depths 5, 5, 9 and 20 are packed to 200, 200, 201 and
    /// 202: equal ones stay equal and gaps close. The next page starts one above that maximum, at
    /// 203, and its two panels reach 204, so C gets 205. D in layer 0 is counted separately and
    /// starts at 0.
    /// </summary>
    [Fact]
    public void Pages_stack_up_within_their_layer()
    {
        var first = Page("A", 2, depths: [5, 5, 9, 20]);
        var second = Page("B", 2, isSlow: true, depths: [0, 1]);
        var third = Page("C", 2);
        var other = Page("D", 0);
        foreach (var page in pages)
            Manager.showPage(page.PageName);
        Assert.Equal([200, 203, 205, 0], pages.Select(page => page.Depth));
        Assert.Equal([200, 200, 201, 202], first.Node.Children.Select(child => child.Get<Panel>()?.Depth).OfType<int>());
        Assert.Equal((202, 204, 205, 0), (first.MaxDepth, second.MaxDepth, third.MaxDepth, other.MaxDepth));
    }

    /// <summary>
    /// A and B both need the background. It is not there yet while A is still appearing, and hiding
    /// A leaves it in place because B is shown. When B goes too, the background is submitted before
    /// B.
    /// </summary>
    [Fact]
    public void The_shared_background_stays_until_the_last_page_that_needs_it_is_hidden()
    {
        Page(PAGE_WORLD_BACKGROUND, 1);
        var slow = Page("A", 2, isSlow: true, curtain: true);
        Page("B", 2, curtain: true);
        Manager.showPage("A");
        Assert.False(Manager.isPageShowed(PAGE_WORLD_BACKGROUND));
        slow.End!();
        Manager.showPage("B");
        Manager.hidePage("A");
        Assert.True(Manager.isPageShowed(PAGE_WORLD_BACKGROUND));
        TestPage.Calls.Clear();
        Manager.hidePage("B");
        Assert.Equal("PageWorldBackground.submit B.submit", TestPage.TakeCalls());
    }

    /// <summary>
    /// The layer decides, not the order of showing: B in layer 3 is asked first, then C in layer 2,
    /// which takes the key. A in layer 1 hears nothing.
    /// </summary>
    [Fact]
    public void The_back_key_goes_from_the_top_down()
    {
        Page("A", 1);
        Page("B", 3);
        Page("C", 2).TakesBack = true;
        foreach (var page in pages)
            Manager.showPage(page.PageName);
        TestPage.Calls.Clear();
        InputQueue.Post(new KeyEvent("Escape", true, false, false));
        Frame.Step(0.03);
        Assert.Equal("B.back C.back", TestPage.TakeCalls());
    }

    /// <summary>
    /// Uses real pages that load in the background. The list of results is not cleared in between,
    /// so each step waits for the next total and then looks only at the new entries.
    /// </summary>
    [Fact]
    public void A_page_that_is_asked_for_again_while_it_loads_is_loaded_once()
    {
        var root = new Node("Root") { Active = false };
        var place = root.Add<MenuRoot>();
        place.FitHeightRoot = new Node("FitHeight", root);
        root.Active = true;
        Manager.showPage(PAGE_MESSAGEBOX, "late", results.Add);
        Manager.showPage(PAGE_MESSAGEBOX, "twice", results.Add);
        Manager.hidePage(PAGE_MESSAGEBOX, results.Add);
        // Each of the three requests gets an answer. The page ends up READY, which means loaded
        // but hidden.
        StepUntil(() => results.Count == 3);
        Assert.Equal([FAIL, SUCCESS, FAIL], results);
        Assert.Equal(MenuPanel.Status.READY, Manager.getPageState(PAGE_MESSAGEBOX));

        Manager.showPage(PAGE_MESSAGEBOX, "The bridge has burned down.", results.Add);
        StepUntil(() => results.Count == 4);
        var text = place.FitHeightRoot.GetInChildren<MenuPanel>()!;
        Assert.Contains(text.Node.AllBelow<Label>(), label => label.Text == "[D4CFAA]The bridge has burned down.[-]");
        Assert.Equal(800, text.Depth);

        // Destroy the page. Then preload it, show it before it is loaded, hide it and show it again.
        text.Node.DestroyNow();
        Manager.preloadPage(PAGE_MESSAGEBOX, results.Add);
        Manager.showPage(PAGE_MESSAGEBOX, "The bridge burns.", results.Add);
        Manager.hidePage(PAGE_MESSAGEBOX);
        Manager.showPage(PAGE_MESSAGEBOX, "The bridge has fallen.", results.Add);
        StepUntil(() => results.Count == 7);
        Assert.Equal([SUCCESS, FAIL, SUCCESS], results[4..]);
        text = place.FitHeightRoot.GetInChildren<MenuPanel>()!;
        // The data belongs to the last request, not to the one that was overtaken by the hide.
        Assert.Equal("The bridge has fallen.", text.InitialData);

        // Destroy the page and open it again. The page must open even if the scene changes while the page is loading.
        text.Node.DestroyNow();
        Manager.showPage(PAGE_MESSAGEBOX, "The bridge stands again.", results.Add);
        Manager.release();
        Manager.init();
        StepUntil(() => results.Count == 8);
        Assert.Equal(SUCCESS, results[7]);

        // The main page can't open, because no player has entered the game yet. The manager must report this failure instead of waiting for the page
        // forever.
        Manager.showPage(PAGE_MAIN, results.Add);
        StepUntil(() => results.Count == 9);
        Assert.Equal((FAIL, MenuPanel.Status.NONE), (results[8], Manager.getPageState(PAGE_MAIN)));

        // If a picture is damaged, its page fails to open, but the game continues.
        using (new MadeUpContent { Pictures = static path => throw new InvalidDataException(path) })
        {
            Manager.showPage(PAGE_LOCAL_PAYMENT, results.Add);
            // Waits inside the using block, because the failing pictures are supplied only until
            // it ends.
            StepUntil(() => !Manager.IsTaken(PAGE_LOCAL_PAYMENT));
        }

        Assert.Equal(FAIL, results[9]);
        // This tree is not in the list of pages, so Dispose would not destroy it.
        root.DestroyNow();
    }

    /// <summary>
    /// B in layer 3 is restored first, then C in layer 2, whose failure ends the round: A is not
    /// restored, and the callback gets a message with the name of the page.
    /// </summary>
    [Fact]
    public void After_a_reconnection_pages_come_back_from_the_top_down()
    {
        Page("A", 1);
        Page("B", 3);
        Page("C", 2).RestoreResult = FAIL;
        foreach (var page in pages)
            Manager.showPage(page.PageName);
        TestPage.Calls.Clear();
        string? fault = null;
        NetManager.Instance.requestRestore(error => fault = error);
        StepUntil(() => fault != null);
        Assert.Equal("Restore MenuPanel C Fail!", fault);
        Assert.Equal("B.restore C.restore", string.Join(' ', TestPage.Calls.Where(call => call.EndsWith("restore", StringComparison.Ordinal))));
    }

    /// <summary>
    /// Once is registered twice and called twice by the first event, although it unregisters
    /// itself. Late, registered during that event, is heard only from the second one, also twice.
    /// After two unregister calls the third event reaches nobody, so the count stays at 4.
    /// </summary>
    [Fact]
    public void Events_reach_those_who_listened_when_they_were_sent()
    {
        var heard = new List<string>();
        void Once(EventArgs args)
        {
            // An event sent without arguments has to arrive as EventArgs.Empty and not as null.
            heard.Add(args == EventArgs.Empty ? "once" : "?");
            Manager.unregisteEvent("news", Once);
            Manager.registerEvent("news", Late);
        }

        void Late(EventArgs args) => heard.Add("late");
        Manager.registerEvent("news", Once);
        Manager.registerEvent("news", Once);
        Manager.sendEvent("news");
        Manager.sendEvent("news");
        Assert.Equal("once once late late", string.Join(' ', heard));
        Manager.unregisteEvent("news", Late);
        Manager.unregisteEvent("news", Late);
        Manager.sendEvent("news");
        Assert.Equal(4, heard.Count);
    }

    /// <summary>
    /// The row sits below an inactive tab and is never activated, yet it hears the first event.
    /// Destroying the page must end its registration even so, which keeps the count at 1.
    /// </summary>
    [Fact]
    public void A_part_that_was_never_seen_stops_listening_when_its_page_is_destroyed()
    {
        var page = Page("A", 2);
        var part = new Node("Row", new Node("Tab", page.Node) { Active = false }).Add<Listener>();
        Manager.showPage("A");
        Manager.sendEvent("news");
        page.Node.DestroyNow();
        Manager.sendEvent("news");
        Assert.Equal(1, part.Heard);
    }

    /// <summary>
    /// Checks the condition before the first frame, so nothing runs if it already holds. The short
    /// sleep gives background loading real time, and 20 s of it is the limit.
    /// </summary>
    private static void StepUntil(Func<bool> isSo)
    {
        for (var end = DateTime.UtcNow.AddSeconds(20); !isSo(); Thread.Sleep(1))
        {
            Assert.True(DateTime.UtcNow < end, "It took too long.");
            Frame.Step(0.01);
        }
    }

    /// <summary>
    /// Pages have to be made through this method, since only those in the list are destroyed after
    /// the test.
    /// </summary>
    private TestPage Page(string name, int layer, bool isSlow = false, bool curtain = false, params int[] depths)
    {
        var page = TestPage.Make(name, layer, isSlow, curtain, depths);
        pages.Add(page);
        return page;
    }

    private sealed class Tabs : FramePage;

    private sealed class Listener : PagePart
    {
        public int Heard { get; private set; }

        /// <summary>
        /// Registers through the page part's own mechanism, not with the manager directly, since
        /// that is what has to end together with the page.
        /// </summary>
        protected override void Follow(Following on) => on.Hear("news", () => Heard++);
    }
}
