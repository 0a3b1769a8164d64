/*
 * Opens the shared dialog, hint and waiting pages through MenuHelper, feeds them touch and key
 * events, and checks the callbacks and page states that follow. Other tests build clouds, item
 * boxes and award lists straight from a line of layout text, without the page manager. The
 * constructor loads the content and starts the static MenuManager under a fresh node tree, and
 * Dispose takes both down. Game time moves only when a test calls Run, Await, Tap or Back, which
 * step frames by hand. Loading happens in real time, so stepping first waits for background work
 * to finish.
 */
using System.Numerics;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Scripts;
using Hufu.Game.Ui;
using Hufu.Tables;
using NetMsg;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Tests.Ui;

/// <summary>Tests the common pages: opens them as the game does, and taps their buttons.</summary>
public sealed class CommonPageTests : IDisposable
{
    /// <summary>
    /// Starts inactive, so that MenuRoot does not become active before its FitHeightRoot is set.
    /// </summary>
    private readonly Node root = new("Root") { Active = false };
    /// <summary>
    /// Callbacks write here in the order in which they arrive, so one comparison checks both their
    /// number and their order.
    /// </summary>
    private readonly List<string> answers = [];

    /// <summary>
    /// The order matters: content first, then a complete and active menu root, then the manager.
    /// </summary>
    public CommonPageTests()
    {
        GameContent.Load();
        root.Add<MenuRoot>().FitHeightRoot = new Node("FitHeight", root);
        root.Active = true;
        Manager.init();
    }

    private static MenuManager Manager => MenuManager.Instance;

    /// <summary>
    /// xUnit runs this after each test case. The manager is static, so it has to be released or its
    /// pages would reach into the next test.
    /// </summary>
    public void Dispose()
    {
        root.DestroyNow();
        Manager.release();
    }

    /// <summary>
    /// Closes the notice in four ways: its lower button, the corner button, a tap far outside the
    /// box, and the back key. Each is done twice in a row, yet four rounds must give four answers
    /// and not eight.
    /// </summary>
    [Fact]
    public void A_notice_calls_back_once_however_it_is_closed()
    {
        foreach (var close in (ReadOnlySpan<Action>)[() => Tap(0, -140), () => Tap(434, 224), () => Tap(-900, 500), Back])
        {
            MenuHelper.ShowMessageBoxPage("The bridge has burned down.", () => answers.Add("closed"));
            Await(PAGE_MESSAGEBOX);
            // This tap lands inside the box but on no button, so the notice has to stay open.
            Tap(0, 60);
            Assert.True(Manager.isPageShowed(PAGE_MESSAGEBOX));
            close();
            // The second attempt meets a page that is already closing, and must not call back
            // again.
            close();
            Run(0.5);
            Assert.False(Manager.isPageShowed(PAGE_MESSAGEBOX));
        }

        Assert.Equal(4, answers.Count);
    }

    /// <summary>
    /// Five boxes are requested before a single frame runs: a notice and a question for each city,
    /// and a last notice without a callback. Both questions and both notices with a callback must
    /// get their turn. The buttons at x = 170 and x = -170 answer True and False, which gives "Ye
    /// True, Wan False" before the two notices.
    /// </summary>
    [Fact]
    public void Nobody_who_asks_or_waits_is_lost_behind_another_box()
    {
        foreach (var city in (string[])["Ye", "Wan"])
        {
            MenuHelper.ShowMessageBoxPage($"{city} has fallen.", () => answers.Add(city));
            MenuHelper.ShowMessageBoxConfirmPage($"Move to {city}?", isYes => answers.Add($"{city} {isYes}"));
        }

        MenuHelper.ShowMessageBoxPage("Nobody waits for this one.");
        foreach (var (page, button) in new[] { (PAGE_MESSAGEBOX_CONFIRM, 170), (PAGE_MESSAGEBOX_CONFIRM, -170), (PAGE_MESSAGEBOX, 0), (PAGE_MESSAGEBOX, 0) })
        {
            Await(page);
            Run(0.3);
            Tap(button, -140);
            // Gives the tapped box time to leave. Otherwise the next Await for the same page could
            // still find the old box in the state SHOW.
            Run(0.3);
        }

        Assert.Equal("Ye True, Wan False, Ye, Wan", string.Join(", ", answers));
        // After two closed notices the page is free: the notice for which nobody waits leaves
        // nothing pending.
        Assert.False(Manager.IsTaken(PAGE_MESSAGEBOX));
    }

    /// <summary>
    /// The first question can't be cancelled, so the back key and the tap outside change nothing;
    /// the tap at x = 170 then answers True and the later one at x = -170 comes too late. The other
    /// two questions, one left with the back key and one tapped at x = -170, add a single False
    /// between them.
    /// </summary>
    [Fact]
    public void A_question_hears_the_first_answer()
    {
        MenuHelper.ShowMessageBoxConfirmPage("Move the camp?", isYes => answers.Add($"{isYes}"), canCancel: false);
        Await(PAGE_MESSAGEBOX_CONFIRM);
        Back();
        Tap(-900, 500);
        Tap(170, -140);
        Tap(-170, -140);
        Run(0.5);
        MenuHelper.ShowMessageBoxConfirmPage("Move the camp?", isYes => answers.Add($"{isYes}"));
        Await(PAGE_MESSAGEBOX_CONFIRM);
        Back();
        Run(0.5);
        MenuHelper.ShowMessageBoxConfirmPage("Move the camp?", isYes => answers.Add($"{isYes}"));
        Await(PAGE_MESSAGEBOX_CONFIRM);
        Tap(-170, -140);
        Assert.Equal("True False", string.Join(' ', answers));
    }

    /// <summary>
    /// The choice is stored by page name. The tap at (-336, -60) sets the switch and the tap at
    /// (170, -160) answers yes; from then on the shop page no longer needs the question, while the
    /// city hall page still does.
    /// </summary>
    [Fact]
    public void A_question_can_be_switched_off_for_the_page_that_asks()
    {
        LuaSystem.LoadMainScript();
        MenuHelper.ShowMessageBoxToggleConfirmPage("Refresh?", isYes => answers.Add($"{isYes}"), pageName: PAGE_SHOP_PROP);
        Await(PAGE_MESSAGEBOX_TOGGLE_CONFIRM);
        Assert.True(MessageBoxToggleConfirmHelper.IsNeedShow(PAGE_SHOP_PROP));
        Tap(-336, -60);
        Tap(170, -160);
        Assert.Equal("True", string.Join(' ', answers));
        Assert.False(MessageBoxToggleConfirmHelper.IsNeedShow(PAGE_SHOP_PROP));
        Assert.True(MessageBoxToggleConfirmHelper.IsNeedShow(PAGE_CITY_CITY_HALL_QUEST));
    }

    /// <summary>
    /// Counted from the end of the opening, the circle is hidden at 0.3 s and visible at 0.7 s, and
    /// the page is still there at 8.7 s and gone at 10.7 s.
    /// </summary>
    [Fact]
    public void The_waiting_page_becomes_visible_after_a_moment_and_ends_by_itself()
    {
        MenuHelper.ShowWaiting();
        Await(PAGE_WAITING);
        var circle = Find(PAGE_WAITING).Find("_Content/Circle")!;
        Run(0.3);
        Assert.False(circle.Active);
        Run(0.4);
        Assert.True(circle.Active);
        Run(8);
        Assert.True(Manager.isPageShowed(PAGE_WAITING));
        Run(2);
        Assert.False(Manager.isPageShowed(PAGE_WAITING));

        MenuHelper.ShowWaiting(autoClose: false);
        Run(12);
        // Takes effect at once: no frame runs between this call and the check.
        MenuHelper.HideWaiting();
        Assert.False(Manager.isPageShowed(PAGE_WAITING));
    }

    /// <summary>
    /// Seven hints arrive, so 1 and 2 have to make room for 3 to 7. The labels are sorted before
    /// the comparison, because their order in the tree is not what is tested. The page is still
    /// shown after 9 s and gone after 10.5 s.
    /// </summary>
    [Fact]
    public void Only_the_latest_five_hints_are_shown_for_ten_seconds()
    {
        MenuHelper.ShowHintPage(HintType.HINT_RESOURCE, "1");
        Await(PAGE_HINT);
        for (var i = 2; i <= 7; i++)
            MenuHelper.ShowHintPage(HintType.HINT_GET_HERO, $"{i}");
        Assert.Equal("3 4 5 6 7", string.Join(' ', Find(PAGE_HINT).AllBelow<Label>().Select(label => label.Text).Order(StringComparer.Ordinal)));
        Run(9);
        Assert.True(Manager.isPageShowed(PAGE_HINT));
        Run(1.5);
        Assert.False(Manager.isPageShowed(PAGE_HINT));
    }

    /// <summary>
    /// The second Show comes 0.1 s into the hiding. The end of that interrupted hiding must not
    /// switch off the mask and the clouds a second later; only a Hide that runs to its end may do
    /// so.
    /// </summary>
    [Fact]
    public void Clouds_that_close_again_keep_touches_away()
    {
        var clouds = LayoutBuilder.Build(LayoutParser.Parse("test", "page Test\n  clouds Clouds"), root).GetInChildren<UILoadingCloud>()!;
        clouds.Show(null, isShow: false);
        Run(1);
        clouds.Hide(null);
        Run(0.1);
        clouds.Show(null, isShow: false);
        Assert.True(clouds.AnimationController.Active);
        Run(1);
        Assert.Equal((true, true), (clouds.Mask.Active, clouds.AnimationController.Active));
        clouds.Hide(null);
        Run(0.1);
        Assert.True(clouds.AnimationController.Active);
        Run(1);
        Assert.Equal((false, false), (clouds.Mask.Active, clouds.AnimationController.Active));
    }

    /// <summary>
    /// Puffs of equal depth form a row, and each row must reach past both edges. With x = 0 in the
    /// middle, a screen 1920 wide needs a left edge below -960 and a right edge above 960.
    /// </summary>
    [Fact]
    public void Closed_clouds_cover_the_whole_width_of_the_screen()
    {
        var clouds = LayoutBuilder.Build(LayoutParser.Parse("test", "page Test\n  clouds Clouds"), root).GetInChildren<UILoadingCloud>()!;
        clouds.Show(null, isShow: false);
        Run(1);
        var puffs = clouds.AnimationController.AllBelow<Sprite>();
        var side = Screen.Width / 2;
        Assert.All(puffs.GroupBy(static puff => puff.Depth), row =>
        {
            Assert.True(row.Min(static puff => puff.Node.Position.X - puff.Width / 2) < -side);
            Assert.True(row.Max(static puff => puff.Node.Position.X + puff.Width / 2) > side);
        });
    }

    /// <summary>
    /// An amount below the cost is wrapped in a colour tag, as in 5 of 10, while 10 of 10 stays
    /// plain. For 250000 coins only the first digits are compared, so the test does not depend on
    /// how a large number is written.
    /// </summary>
    [Theory]
    [InlineData(AwardItemType.COIN, 0, 12, "12")]
    [InlineData(AwardItemType.COIN, 250000, -1, "25")]
    [InlineData(AwardItemType.WOOD, 5, 10, "[FF7B5F]5[-]/10")]
    [InlineData(AwardItemType.WOOD, 10, 10, "10/10")]
    public void An_item_box_tells_how_much_is_held_and_needed(AwardItemType type, int number, int cost, string text)
    {
        var box = LayoutBuilder.Build(LayoutParser.Parse("test", "page Test\n  itembox Box"), root).GetInChildren<PropItemBox>()!;
        box.InitAward(type, number, 0, numCost: cost);
        Assert.Equal(Util.getCommmonItemName(type, 0), box.Name!.Text);
        // The first row gives only "12" as its text; its full expectation, 0 held of 12 needed, is
        // put in here.
        Assert.StartsWith(text == "12" ? "[FF7B5F]0[-]/12" : text, box.Number!.Text, StringComparison.Ordinal);
        Assert.NotNull(box.Icon!.Texture);
    }

    /// <summary>
    /// An entry's name carries the ID of its item, so prop 101 becomes "1_101". Entries that come
    /// from a row of the award table are named by their column instead, such as "item1".
    /// </summary>
    [Fact]
    public void Awards_become_entries_with_names_of_their_own()
    {
        var list = LayoutBuilder.Build(LayoutParser.Parse("test", "page Test\n  awards Awards"), root).GetInChildren<Grid>()!.Node;
        var template = list.Children[0];
        Util.sCreateAwardItem(list, template, new Award { Items = { Util.itemCoin(250), Util.itemProp(101, 3), Util.itemHero(1, 1) } });
        Assert.Equal(["9_0 250", "1_101 3", "0_1 1"], Entries());

        var award = AwardAwardTable.Instance.find(static row => row is { Item1Type: AwardItemType.ITEM, Item1Num: > 0 })!;
        Util.sCreatAwardItems(list, template, award.ID, isShowBuyButton: false);
        Assert.Contains($"item1 {award.Item1Num}", Entries());

        // The template is itself a child of the list, so it is left out.
        string[] Entries() =>
            [.. list.Children.Where(child => child != template).Select(static child => $"{child.Name} {child.Get<AwardItemUI>()!.Num!.Text}")];
    }

    /// <summary>
    /// Rounds up to whole frames of 1/30 s: 0.5 gives 15 frames, and 0.03 gives one.
    /// </summary>
    private static void Run(double seconds)
    {
        for (var i = 0; i < seconds * 30; i++)
            Step(1 / 30.0);
    }

    /// <summary>
    /// Waits until all background loading has finished, then runs one frame. This way, pages open in the order in which they were requested.
    /// </summary>
    private static void Step(double seconds)
    {
        Assert.True(SpinWait.SpinUntil(static () => Background.IsAtRest, TimeSpan.FromSeconds(20)), "Loading does not end.");
        Frame.Step(seconds);
    }

    /// <summary>
    /// Press and release are posted one frame apart at the same place, so that the input code sees
    /// them in separate frames.
    /// </summary>
    private static void Tap(float x, float y)
    {
        foreach (var phase in (ReadOnlySpan<TouchPhase>)[TouchPhase.Began, TouchPhase.Ended])
        {
            InputQueue.Post(new TouchEvent(0, phase, new Vector2(x, y)));
            Run(0.03);
        }
    }

    private static void Back()
    {
        InputQueue.Post(new KeyEvent("Escape", true, false, false));
        Run(0.03);
    }

    /// <summary>
    /// Throws unless exactly one panel has this name, so the page must have been loaded before.
    /// </summary>
    private Node Find(string page) => root.AllBelow<MenuPanel>().Single(panel => panel.PageName == page).Node;

    /// <summary>Waits until a page is loaded and its opening animation is over.</summary>
    private static void Await(string page)
    {
        // The limit of 20 s is real time, while each round advances the game by 0.02 s. A page
        // that is already in the state SHOW returns at once, without a frame.
        for (var end = DateTime.UtcNow.AddSeconds(20); Manager.getPageState(page) != MenuPanel.Status.SHOW; Thread.Sleep(1))
        {
            Assert.True(DateTime.UtcNow < end, $"{page} does not come.");
            Step(0.02);
        }
    }
}
