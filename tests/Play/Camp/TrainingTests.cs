/*
 * Follows soldiers from the order through the drill to the reserve, by way of the slot list, the
 * training page and the drill ground in the yard. `OpenList` goes through the selected barracks,
 * and `OpenTraining` then orders for the first slot, so that slot must be free. The first test
 * covers a whole round, the second the refusals, and the third a barracks state that carries its
 * training itself instead of in slots. Amounts are compared with the table row of the barracks'
 * level, and the reserve is `Player.Soldiers[0]`.
 */
using Hufu.Game.Core;
using Hufu.Game.State;
using Hufu.Game.Tutorial;
using Hufu.Game.Ui;
using Hufu.LocalServer.Camp;
using Hufu.Pages.Camp;
using Hufu.Pages.Main;
using Hufu.Tables;
using NetMsg;
using static Hufu.Game.Core.Const.Menu;
using static Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.Play.Tests.Camp;

/// <summary>Tests training soldiers. The sample ruler is already training soldiers in the second slot.</summary>
public sealed class TrainingTests : CampJourney
{
    private const string SlotList = PAGE_CAMP_BARRACK_SOLDIERS_LIST;
    private const string Training = PAGE_CAMP_BARRACK_SOLDIERS;

    /// <summary>
    /// Looked up anew at each use, so it follows the level that the client knows at that moment.
    /// </summary>
    private static CampBarrackData Level => CampBarrackTable.Instance.findByLevel((int)State(CampType.BarrackCamp).Level)!;

    [Fact]
    public void Recruits_are_ordered_drill_and_march_off_to_the_reserve()
    {
        var list = OpenList();
        // Tapped out of order on purpose: slot 3 stays locked because slot 2 is still locked at
        // that time, and only the second tap opens a slot.
        Tap(list.Slots[3].LockButton);
        Tap(list.Slots[2].LockButton);
        Assert.Equal([1u, 1u, 1u, 0u], BarrackSlots.All.Select(slot => slot.LockState));
        Assert.Same(list.Slots[0].TrainButton.Node, TutorialSystem.Instance.GetData(SlotList, DATA_CAMP_BARRACK_SOLDIERS_LIST_BAR_SOLIDER_BTN));

        var page = OpenTraining(list);
        // The page starts at the maximum and moves in steps of 100. Adding at the maximum changes
        // nothing.
        Tap(page.SubtractButton);
        Assert.Equal($"{Level.SoldiersMax - 100}", page.SoldiersNumber.Text);
        Tap(page.MaxButton);
        Tap(page.AddButton);
        Assert.Equal($"{Level.SoldiersMax}", page.SoldiersNumber.Text);
        // A tap in the middle of the slider picks about half. The exact number is read from the
        // label, because the checks below need it.
        Tap(page.SoldiersSlider);
        Keep("training");
        var soldiers = int.Parse(page.SoldiersNumber.Text);
        var wood = Player.Wood;
        var reserve = Player.Soldiers[0];
        Assert.InRange(soldiers, Level.SoldiersMax / 2 - 50, Level.SoldiersMax / 2 + 50);
        Tap(page.OKButton);
        game.AwaitGone(Training);
        // Cost and time count by the hundred: 600 soldiers take 6 times `SoldiersWood` and 6 times
        // `SoldiersTime`.
        Assert.Equal(wood - soldiers / 100 * Level.SoldiersWood, Player.Wood);
        // Up to 30 seconds may have run off since the order, and a lead of one second is accepted.
        Assert.InRange(soldiers / 100 * Level.SoldiersTime - BarrackSlots.LeftTime(BarrackSlots.All[0]), -1, 30);

        var price = MinutesLeft(1);
        Tap(list.Slots[1].SpeedUpButton);
        Agree("LOC_UI_CAMP_CLEAR_CD_CONFIRM_BARRACKSOLDIER", price);
        Keep("slot-list", 120);
        Tap(list.Slots[1].CollectButton);
        Assert.Equal(reserve + 1200, Player.Soldiers[0]);
        Back();
        string[] guided = [EVENT_CAMP_BARRACK_SOLDIERS_LIST_SHOW_END, EVENT_CAMP_BARRACK_SOLDIERS_LIST_SPEEDUP, EVENT_CAMP_BARRACK_SOLDIERS_LIST_CLOSE];
        // `Intersect` keeps the order of `Told` and drops repeats and other events, so this checks
        // that the three events came, in this order.
        Assert.Equal(guided, Told.Intersect(guided));

        var drill = Page.Drill;
        // Waits for the very start of the drill in slot 0, whose remaining minutes then set the
        // price.
        game.Until(() => drill.Squad.IsLoud && drill.BarSoldiersSlider.Value is > 0 and < 0.1f);
        price = MinutesLeft(0);
        Tap(drill.BarSoldiClearCDBtn);
        Agree("LOC_UI_CAMP_CLEAR_CD_CONFIRM_BARRACKSOLDIER", price);
        game.Until(static () => PlayedGame.Find<PlaceButtons>(PAGE_MAIN).NewCampBtnRedPaint.ActiveInTree);
        Keep("trained");
        MenuManager.Instance.showPage(PAGE_TEAM);
        game.See(Util.Fill("LOC_UI_TEAMS_RECRUITS_WAIT", soldiers));
        Keep("recruits-wait");
        MenuManager.Instance.hidePage(PAGE_TEAM);
        game.AwaitGone(PAGE_TEAM);
        Tap(drill.BarrackSoldiersResult);
        Keep("march-off");
        Assert.Equal((CampSquad.Doing.MarchingOff, false), (drill.Squad.State, drill.Squad.IsLoud));
        // The label already counts both groups: the 1200 from slot 1 and those just trained in
        // slot 0.
        Assert.Equal($"{reserve + 1200 + soldiers}", drill.CurSoldersNumber.Text);
        // The old squad must have left before the yard calls for new recruits.
        game.Until(() => !drill.Squad.BarrackSoldiersNode.Active);
        game.Until(() => drill.BarrackSTween2.Node.Active);
        Keep("called");

        Tap(drill.BarSoldFreeEffect);
        Tap(OpenTraining(game.Await<CampBarrackSoliderListUI>(SlotList)).OKButton);
        Back();
        Assert.Equal(CampSquad.Doing.MarchingIn, drill.Squad.State);
        Keep("march-in");
    }

    [Fact]
    public void Short_goods_and_a_full_reserve_are_refused()
    {
        Arrange(static ruler =>
        {
            // With no items, wood or stone, the page falls back to 100 soldiers, and the notice
            // speaks of several goods. Once there is wood, stone alone is missing and gets its own
            // message.
            ruler.Items.Clear();
            ruler.Record.Wood = 0;
            ruler.Record.Stone = 0;
        });
        var list = OpenList();
        var page = OpenTraining(list);
        Assert.Equal("100", page.SoldiersNumber.Text);
        Keep("training-short");
        Refused(page.OKButton, "LOC_UI_CAMP_LEVELUP_RESOURCE_TIP_MULTIPLE");
        Arrange(static ruler => ruler.Record.Wood = 1000);
        Refused(page.OKButton, Util.GetErrCodeByCurrencyType(CurrencyType.STONE));
        Back();
        Back();

        Arrange(static ruler =>
        {
            ruler.Get<Barracks>().Hasten([]);
            // A reserve at its limit can't take anyone in, so the 1200 must still be waiting after
            // the tap.
            ruler.Record.Soldiers[0] = (uint)Level.SoliderMaxLimit;
        });
        Tap(Page.Drill.BarrackSoldiersResult);
        Assert.True(PlayedGame.Sees(Util._T("LOC_UI_SOLIDER_MAX_LIMIT_TIP")));
        Assert.Equal(1200, BarrackSlots.GetCanReceiveNum());
    }

    [Fact]
    public void Barracks_that_train_as_a_whole_count_down_to_the_result()
    {
        var reserve = Player.Soldiers[0];
        // This state is given to the client directly, without `Arrange`.
        Player.CampData.Take(new CampState(State(CampType.BarrackCamp)) { OutputData = 1200, BuildingWorkLeftTime = 119 });
        Refused(Select(CampType.BarrackCamp).BarrackSoldiersButton, "LOC_UI_CAMPUI_HIRING_NEW_SOLIDER");
        // The button has just refused because the training runs, so the page is opened directly.
        MenuManager.Instance.showPage(Training, 1);
        var view = game.Await<CampBarrackSoldiersUI>(Training).TrainingNode;
        Assert.Equal("1", view.ClearCost.Text);
        Keep("training-view");
        Tap(view.ClearButton);
        var result = game.Await<CampBarrackSoldiersResultUI>(PAGE_CAMP_BARRACK_SOLDIERS_RESULT);
        Keep("training-result");
        Tap(result.OKButton);
        Assert.Equal(reserve + 1200, Player.Soldiers[0]);
    }

    /// <summary>
    /// Rounds up to whole minutes: 61 seconds give 2, 60 give 1 and 0 give 0.
    /// </summary>
    private static int MinutesLeft(int slot) => (BarrackSlots.LeftTime(BarrackSlots.All[slot]) + 59) / 60;

    private CampBarrackSoliderListUI OpenList()
    {
        Tap(Select(CampType.BarrackCamp).BarrackSoldiersButton);
        return game.Await<CampBarrackSoliderListUI>(SlotList);
    }

    private CampBarrackSoldiersUI OpenTraining(CampBarrackSoliderListUI list)
    {
        Tap(list.Slots[0].TrainButton);
        return game.Await<CampBarrackSoldiersUI>(Training);
    }
}
