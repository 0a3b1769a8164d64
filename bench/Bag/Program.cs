/*
 * Fills a player's bag with generated stacks, then times its page being opened and scrolled. Enter
 * must run first, because it loads the player data. The order of the measurements matters: the
 * single first Open bears the costs of a new process, Destroy then makes each Open build the page
 * again, and hidePage leaves the page to be reopened. The bag is looked up only after that, so
 * Scroll works on the panel that is on show.
 */
using System.Numerics;
using Hufu.Engine;
using Hufu.Game.RedPoints;
using Hufu.Game.Ui;
using Hufu.Pages.Items;
using Hufu.Tables;
using NetMsg;
using Onlineproto;
using PlayerModel = Hufu.Game.State.PlayerData;
using static Hufu.Game.Core.Const.Menu;

// Measures how fast the page of a full bag opens and scrolls. Ends with exit code 1 if a limit is exceeded.
const int Stacks = 1000;
// Each frame scrolls by half a cell, so 330 frames cover 165 cell heights.
const int Frames = 330;
const double FrameSeconds = 1 / 30.0;

Enter();
var pages = MenuManager.Instance;
var first = Bench.Best(Open, tries: 1).Milliseconds;
var building = Bench.Best(Open, tries: 10, between: Destroy).Milliseconds;
var opening = Bench.Best(Open, tries: 20, between: () => pages.hidePage(PAGE_BAGPANEL, isTransition: false)).Milliseconds;
var bag = pages.ShowPanels.OfType<BagListUI>().Single();

// Scroll once before measuring, because this loads the icons.
Scroll();
var (scrolling, bytes) = Bench.Best(Scroll, tries: 30, between: bag.PropScrollView.ResetToStart);

Console.WriteLine($"{bag.Stacks.Count} stacks: the bag is built in {building:F1} ms ({first:F0} ms in a new process), opens again in {opening:F1} ms "
    + $"and scrolls through in {scrolling / Frames:F2} ms a frame with {bytes} bytes");
// The count guards against a good time from a bag that isn't full. Opening again and scrolling
// time are only printed.
return Bench.End(bag.Stacks.Count == Stacks && Bench.IsInTime(building, 100) && bytes == 0);

void Open()
{
    pages.showPage(PAGE_BAGPANEL);
    do
        Frame.Step(FrameSeconds);
    while (!pages.isPageShowed(PAGE_BAGLIST));
}

void Destroy()
{
    // Loop over a copy, because destroying a page can change the list of shown panels.
    foreach (var page in pages.ShowPanels.ToArray())
        page.Node.DestroyNow();
}

void Scroll()
{
    for (var frame = 0; frame < Frames; frame++)
    {
        bag.PropScrollView.Scroll(new Vector2(0, bag.PropWrapContent.CellHeight / 2));
        Frame.Step(FrameSeconds);
    }
}

static void Enter()
{
    PageStage.Prepare();
    PlayerModel.Initialize(true);
    var kinds = ItemPropTable.Instance.filter(static item => item.Type is ItemType.ITEM_BOX or ItemType.ITEM_BOOK_EXP or ItemType.ITEM_CAMP_SPEED_UP).ToArray();
    var reply = new sc_enter_srv { Items = new ItemAck() };
    for (var i = 1; i <= Stacks; i++)
        reply.Items.Items.Add(new ItemInfo { Uid = (ulong)i, Id = (uint)kinds[i % kinds.Length].ID, Num = (uint)i });
    PlayerModel.Instance.setData(reply);
    UIUpdateTips.Initialize(force: true);
}
