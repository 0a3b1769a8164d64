/*
 * Plays the gauntlet through its entry, round and sweep pages and checks what they show against
 * the player's data. The first test wins its rounds in battle, while the other two have Win put a
 * record in place on the server. Open leads from the main screen to the entry page, starting there
 * leads to the round page, and a sweep is begun from that one. Page objects fetched early are read
 * again after their pages were closed and reopened, so the tests count on the game reusing them.
 */
using Hufu.Game.Core;
using Hufu.Game.State;
using Hufu.Game.Ui;
using Hufu.LocalServer.World;
using Hufu.Pages.Adventures;
using Hufu.Pages.Common;
using Hufu.Pages.Main;
using Hufu.Play.Tests.World;
using Hufu.Protocol;
using Hufu.Tables;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Play.Tests.Adventuring;

/// <summary>Tests the gauntlet, a series of battles. The player of these tests starts at the first round of the easiest difficulty.</summary>
public sealed class CycleTests : WorldJourney
{
    private const string Entry = PAGE_CYCLE_BATTLE;
    private const string Round = PAGE_CYCLE_BATTLE_ROUND;
    private const string Sweep = PAGE_CYCLE_BATTLE_SWEEP;

    private static LocalCycleBattleData State => Player.CycleBattleData;

    [Fact]
    public void A_difficulty_is_chosen_and_fought_round_by_round()
    {
        var entry = Open();
        // Clears the difficulty the player is already in, so that the choice is open again. With a
        // difficulty still chosen, the start button can refuse for that reason, as the sweep test
        // below shows.
        Reset(entry);
        Tap(entry.DifficultyButtons[1]);
        Keep("cycle-entry");
        Told(entry.StartButton, Util._T("LOC_UI_CYCLE_BATTLE_DIFFICULTY_LOCK"));
        Tap(entry.DifficultyButtons[0]);
        game.World.Interference.Refuse(MessageId.ReqSelectCycleDiff, ErrorCode.SelectCycDiffError);
        Told(entry.StartButton, Const.GetErrorCodeLoc((int)ErrorCode.SelectCycDiffError));
        game.World.Interference.Refuse(MessageId.ReqSelectCycleDiff, ErrorCode.NoError);

        // Close the page before the server has sent the enemy of the first round. The player must still be able to fight this round afterwards.
        PlayedGame.Tap(entry.StartButton.Node);
        Back(Entry);
        Tap(Open().StartButton);
        for (var round = 1; round <= 2; round++)
        {
            var page = game.Await<CycleBattleRoundUI>(Round);
            // Round 1 has no round before it, so its label reads 1/20 and LastNode is hidden; in
            // round 2 LastNode is shown. Sweeping is disabled in both, since it ends six rounds
            // below the record.
            Assert.Equal(($"{round}/20", round > 1, true), (page.CurrentNode.RoundLabel.Text, page.LastNode.Node.Active, page.SweepBattle.Disabled));
            Keep("cycle-round");
            // Read before the battle: the player's money plus the number announced in the first
            // prize box must equal the money after TakeAward.
            var coins = Player.NormalMoney + page.Prizes.Boxes[0].AllNumber;
            Tap(page.StartButton);
            WinBySkipping();
            TakeAward();
            Assert.Equal(coins, Player.NormalMoney);
        }

        game.Await(Round);
        Back(Round);
        game.Await(Entry);
        Assert.Equal(Util.Fill("LOC_UI_CYCLE_BATTLE_ROUND", 3, 20), entry.CurrentRoundLabel.Text);
    }

    [Fact]
    public void The_hardest_difficulty_is_swept_up_to_six_rounds_below_the_record()
    {
        // Nine rounds won put the sweep limit at 9 - 6 = 3. The player now stands past round 3, so
        // the round page asks for a reset first. After the reset the same record allows a sweep of
        // rounds 1 to 3, which leaves him at 4/20.
        Win(rounds: 9);
        var entry = Open();
        Tap(entry.StartButton);
        var round = game.Await<CycleBattleRoundUI>(Round);
        Assert.Equal(Util._T("LOC_UI_CYCLEBATTLEROUNDUI_PLEASE_RESET"), round.SweepBattleTips.Text);
        Refused(round.SweepBattle.Node, "LOC_UI_CYCLEBATTLEROUNDUI_CURRENT_MOP_UP_ROUND_HAS_RECORDS_NEED_RESET");
        Back(Round);
        Reset(game.Await<CycleBattleUI>(Entry));
        Tap(entry.StartButton);
        game.Await(Round);
        Assert.Equal(Util.Fill("LOC_UI_CYCLEBATTLEROUNDUI_CAN_MOP_UP_TO_LAYER", 3), round.SweepBattleTips.Text);

        var coins = Player.NormalMoney;
        Tap(round.SweepBattle);
        game.See(Util._T("LOC_UI_CYCLEBATTLESWEEP_MOP_UP_FINISHED"));
        var sweep = game.Await<CycleBattleSweep>(Sweep);
        // The award page has to wait until the sweep page is closed, so it may not be up yet.
        Assert.Equal((3, false), (Rows<CycleBattleSweepItem>(sweep.RoundWrapContent).Count, IsUp(PAGE_BAG_USE_ITEM)));
        Tap(sweep.CloseBtn);
        var sums = ((AwardInfo)game.Await<MenuPanel>(PAGE_BAG_USE_ITEM).InitialData!).mAwardInfo!;
        Assert.Equal(Player.NormalMoney - coins, (int)sums.Items.Single(static item => item.Type == (uint)AwardItemType.COIN).Num);
        Assert.Equal("4/20", round.CurrentNode.RoundLabel.Text);
    }

    [Fact]
    public void An_easier_difficulty_is_swept_to_its_end_and_resets_come_back_with_the_day()
    {
        Win(rounds: 20);
        var entry = Open();
        Assert.Equal(Util._T("LOC_UI_CYCLEBATTLEUI_CURRENT_LEVEL_ALL_PASS"), entry.CurrentRoundLabel.Text);
        Told(entry.StartButton, Util._T("LOC_UI_CYCLE_BATTLE_ROUND_END"));
        Tap(entry.DifficultyButtons[1]);
        Told(entry.StartButton, Util._T("LOC_UI_CYCLE_BATTLE_DIFFICULTY_SELECTED"));
        Reset(entry);
        Tap(entry.StartButton);
        var round = game.Await<CycleBattleRoundUI>(Round);

        // This button opens a page that wins rounds for the player without battles, one round per second. The test closes the page early. After that,
        // no more rounds may be won.
        Tap(round.SweepBattle);
        game.Until(static () => State.CurrentRound == 3);
        PlayedGame.Step(3);
        PlayedGame.Escape();
        TakeAward();
        PlayedGame.Step(90);
        Assert.Equal(3, State.CurrentRound);

        Tap(round.SweepBattle);
        game.See(Util._T("LOC_UI_CYCLEBATTLESWEEP_MOP_UP_FINISHED"));
        Assert.True(PlayedGame.Sees(Util.Fill("LOC_UI_CYCLEBATTLESWEEP_ROUND_COUNT", 20)));
        Keep("cycle-sweep");
        Back(Sweep);
        TakeAward();
        Keep("cycle-cleared");
        Assert.Equal((true, false, false), (round.CurrentDefeate.Active, round.StartButton.Node.Active, round.NextNode.Node.Active));

        Back(Round);
        // The reset above left two of three. Starting after each reset chooses a difficulty again,
        // so that the check for difficulty 0 in Reset proves something the next time.
        for (var left = 2; left > 0; left--)
        {
            Reset(game.Await<CycleBattleUI>(Entry));
            Tap(entry.StartButton);
            game.Await(Round);
            Back(Round);
        }

        Told(entry.ResetButton, Util._T("LOC_UI_CYCLE_BATTLE_RESET_TIMES_USED_UP"));
        Pass(TimeSpan.FromDays(1));
        Assert.Equal("3", entry.ResetTimesLabel.Text);
    }

    /// <summary>
    /// Passes the rounds directly in the server's Gauntlet, without a battle or a page.
    /// </summary>
    private void Win(int rounds) => Arrange(ruler =>
    {
        for (var i = 0; i < rounds; i++)
            ruler.Get<Gauntlet>().Pass();
    });

    private CycleBattleUI Open()
    {
        Tap(PlayedGame.Find<FeatureBar>(PAGE_MAIN).BottomButtons[2]);
        return game.Await<CycleBattleUI>(Entry);
    }

    private void Reset(CycleBattleUI entry)
    {
        // Must be read before the tap, because the confirmed reset lowers it: with 3 left, the
        // label must read 2 afterwards. Difficulty 0 means that none is chosen.
        var left = State.ResetTimes;
        Tap(entry.ResetButton);
        Tap(game.Await<MessageBoxConfirmUI>(PAGE_MESSAGEBOX_CONFIRM).YesButton);
        Assert.Equal((0, $"{left - 1}"), (State.CurrentDifficulty, entry.ResetTimesLabel.Text));
    }

    /// <summary>
    /// Taps a button that is expected to refuse, and closes the message again so that the caller
    /// can go on using the page.
    /// </summary>
    private void Told(Engine.Button button, string text)
    {
        Tap(button);
        game.Await(PAGE_MESSAGEBOX);
        Assert.True(PlayedGame.Sees(text), $"'{text}' is not said.");
        Back(PAGE_MESSAGEBOX);
    }
}
