/*
 * Enter fills the player model with 300 made-up heroes, then the top-level code opens the hero
 * list and times it when built, reopened, sorted, filtered and scrolled. Enter has to come first
 * because it also prepares the menu manager. The tab is looked up only after the last opening,
 * since the building runs destroy the page's node. The first opening, the reopening and the
 * scrolling time are printed but don't affect the exit code.
 */
using System.Numerics;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.RedPoints;
using Hufu.Game.Ui;
using Hufu.Pages.Heroes;
using Hufu.Tables;
using NetMsg;
using Onlineproto;
using PlayerModel = Hufu.Game.State.PlayerData;
using static Hufu.Game.Core.Const.Menu;

// Measures the speed of the hero list. Ends with exit code 1 if a limit is exceeded.
const int Heroes = 300;
const double FrameSeconds = 1 / 30.0;
const string Page = PAGE_HERO_LIST;

Enter();
var pages = MenuManager.Instance;
var first = Bench.Best(Open, tries: 1).Milliseconds;
var building = Bench.Best(Open, tries: 10, between: () => pages.ShowPanels.Single().Node.DestroyNow()).Milliseconds;
var opening = Bench.Best(Open, tries: 20, between: () => pages.hidePage(Page, isTransition: false)).Milliseconds;
var tab = pages.ShowPanels.Single().Node.GetInChildren<OwnedTab>()!;

var turn = 0;
// The sort types run 0, 1, 2, 3, 0 and so on, so each try asks for another order than the one
// before.
var sorting = Bench.Best(() => tab.ChangeSortTab((HeroSortType)(turn++ % 4)), tries: 40).Milliseconds;
var filtering = Bench.Best(
    () => pages.sendEvent(Const.UIEvents.EVENT_HERO_LIST_FILTER_HERO, new MenuHelper.FilterHeroArgs(-1, -1, "5_4")), tries: 20, between: Unfilter).Milliseconds;
Unfilter();

// The first scroll loads the paintings, so it isn't measured. Then scroll many times, because the runtime only optimizes code that has run often.
Scroll();
while (Background.Running > 0)
    Frame.Step(FrameSeconds);
var (scrolling, bytes) = Bench.Best(Scroll, tries: 30, between: tab.CardScrollView.ResetToStart);

Console.WriteLine($"{tab.Heroes.Count} heroes: the list is built in {building:F1} ms ({first:F0} ms in a new process), opens again in {opening:F1} ms, "
    + $"sorts in {sorting:F2} ms, filters in {filtering:F2} ms and scrolls through in {scrolling / Heroes:F2} ms a frame with {bytes} bytes");
return Bench.End(Bench.IsInTime(building, 100) && Bench.IsInTime(Math.Max(sorting, filtering), 1000 * FrameSeconds) && bytes == 0);

void Open()
{
    pages.showPage(Page, isTransition: false);
    // Steps at least one frame even if the page already counts as shown, so the measured time
    // includes a frame.
    do
        Frame.Step(FrameSeconds);
    while (!pages.isPageShowed(Page));
}

void Unfilter() => pages.sendEvent(Const.UIEvents.EVENT_HERO_LIST_FILTER_HERO, new MenuHelper.FilterHeroArgs(-1, -1, ""));

void Scroll()
{
    var list = tab.CardWrapContent;
    for (var frame = 0; frame < Heroes; frame++)
    {
        // Moves by one card's share of a row. With 4 cards in a row, 4 frames pass one row and 300
        // frames pass 75 rows, the whole list.
        tab.CardScrollView.Scroll(new Vector2(0, list.CellHeight / list.PerLine));
        Frame.Step(FrameSeconds);
    }
}

static void Enter()
{
    PageStage.Prepare();
    PlayerModel.Initialize(true);
    var cards = HeroHeroTable.Instance;
    var reply = new sc_enter_srv { Heroes = new HeroAck() };
    for (var i = 1; i <= Heroes; i++)
    {
        // The remainder keeps the index inside the table, so cards can repeat while Udid stays
        // unique. Levels run from 1 to 59.
        var card = cards.row(i * 7 % cards.NumRows);
        reply.Heroes.Heros.Add(new HeroInfo { Udid = (ulong)i, Id = (uint)card.ID, Level = 1 + (uint)i % 59, StarLevel = (uint)i % 4 });
    }

    PlayerModel.Instance.setData(reply);
    UIUpdateTips.Initialize(force: true);
}
