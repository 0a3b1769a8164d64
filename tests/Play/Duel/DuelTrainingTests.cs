/*
 * Plays training duels from the camp to the result page. A test chooses a trainer and a hero,
 * rides out, plans moves, waits for the result and leaves, and several break into this path with
 * late moves, pushed messages or a lost link. The local server decides the clashes while the
 * client plays them on its own clock, so the two can drift apart, and some tests force this.
 * Rounds count from 1 but GetInput counts from 0, so the move for round 3 is at index 2.
 * MakeMighty and MakeHarmless change server data and therefore come before the duel.
 */
using System.Numerics;
using Hufu.Engine;
using Hufu.Game.Battles;
using Hufu.Game.Core;
using Hufu.Game.Quests;
using Hufu.Game.Ui;
using Hufu.LocalServer;
using Hufu.LocalServer.Heroes;
using Hufu.Pages.Camp;
using Hufu.Pages.Duel;
using Hufu.Pages.Main;
using Hufu.Protocol;
using NetMsg;
using static Hufu.Play.Tests.Duel.PlayedDuel;
using static Hufu.Tables.VSInputType;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Play.Tests.Duel;

/// <summary>Tests training duels in the camp: choosing a hero, planning moves, and every way in which a duel can end.</summary>
public sealed class DuelTrainingTests : DuelJourney
{
    /// <summary>
    /// Follows one long visit to the camp. The steps depend on each other: the rest of a hero must
    /// first block the start, then be too dear to end, and then be paid off before the duel can
    /// begin.
    /// </summary>
    [Fact]
    public void From_the_camp_a_hero_is_freed_fights_by_plan_and_comes_back_with_his_prize()
    {
        Arrange(static ruler =>
        {
            // Every hero rests for ten minutes, and the money is too little to end that early.
            foreach (var hero in ruler.Heroes)
                hero.CdTime = ruler.Realm.Now + 600;
            ruler.Record.Gold = 0;
            ruler.Record.Bindgold = 3;
        });
        Tap(PlayedGame.Find<PlaceButtons>(PAGE_MAIN).NewCampBtn);
        var camp = game.Await<CampUI>(PAGE_CAMP);
        Keep("duel-camp");
        camp.Buttons.Select(CampType.BaseCamp);
        Tap(camp.VSButton);
        var trainers = game.Await<CampVSUI>(PAGE_CAMP_VS);
        Keep("duel-trainers");
        Tap(trainers.EasyButton);
        var page = game.Await<VSChooseHeroUI>(Chooser);
        // Before a hero is picked, the page offers neither a start nor the awards for winning.
        Assert.Equal(("55", false, false), (page.OpponentHeroStrength.Text, page.StartVSButton.Node.Active, page.AwardsWin.Active));
        Keep("duel-choose");

        var first = game.PickChampion();
        Assert.Equal(Player.Heroes.Max(static hero => hero.Strength), first.Strength);
        // The strongest hero is still resting, so the start is refused with the server's error
        // text.
        Tap(page.StartVSButton);
        Read(Const.GetErrorCodeLoc((int)ErrorCode.DoTaskHeroInCD));
        Back(PAGE_MESSAGEBOX);

        Tap(page.ChangeHeroButton);
        Keep("duel-list");
        var card = page.Cards()[0];
        Assert.NotSame(first, card.HeroData);
        Tap(card.ClearCdButton);
        game.Tap("YesButton");
        Read("LOC_UI_POINT_GOAL_NOENCOUGH");
        game.Tap("NoButton");
        // The refusal above needed an empty purse, so the money comes only now.
        Arrange(static ruler => ruler.Record.Bindgold = 50);
        PlayedGame.Step(15);
        Tap(card.ClearCdButton);
        game.Tap("YesButton");
        game.Until(() => !card.Rest.Active);
        // The price is reckoned from seconds: 10 * 60 is the rest of 600 set at the beginning. The
        // money spent is the bound gold, since Gold is 0.
        Assert.Equal(50 - RestPrice.Of(10 * 60), Player.BindSpecialMoney);
        PlayedGame.Step(15);
        Tap(card.HeroNameLabel!);
        Keep("duel-chosen");

        // Light and coins are noted before the duel to check that the world's light returns and
        // that the prize is paid.
        var light = WorldLight.Current;
        var coins = Player.NormalMoney;
        PlayedGame.Tap(page.StartVSButton.Node);
        // Escape is pressed while the duel is starting, and must not keep it from coming up.
        PlayedGame.Escape();
        game.Until(static () => VSController2.Instance != null);
        PlayedGame.Keep("duel-doors");
        game.AwaitCharge();
        Assert.Equal(page.MyHeroStrength.Text, $"{Stage.LeftHero.Strength}");
        Tap(Hud.CounterButton);
        PlayedGame.Keep("duel-rules");
        Tap(Hud.CloseCounterButton);
        PlayedGame.Escape();
        game.Until(static () => MenuManager.Instance.getPageState(PAGE_QUIT) == MenuPanel.Status.SHOW);
        Assert.True(PlayedGame.Sees(Util._T("LOC_UI_QUIT_QUESTION_DUEL")));
        PlayedGame.Escape();
        game.AwaitGone(PAGE_QUIT);
        // Not every order is taken. The first ULTRA is passed over, as the moves read back below
        // begin with DEFENCE at 0 and ULTRA at 1. After the fifth round is filled, the buttons and
        // the hint disappear.
        Plan(ULTRA, DEFENCE, ULTRA, ULTRA, ATTACK, ATTACK, ATTACK);
        Assert.Equal((5, false, false), (Stage.CurrentInputRound, Hud.ButtonRoot.Active, Hud.RoundHint.Active));
        game.Until(() =>
        {
            // Checked at each poll, not just at the end: the clock must not stop for a late turn
            // on the way to this moment.
            Assert.NotEqual(0, Time.Scale);
            return Stage.CurrentTime > 11.25;
        });
        PlayedGame.Keep("duel-ultra");
        Assert.Equal((DEFENCE, ULTRA), (Stage.GetInput(true, 0), Stage.GetInput(true, 1)));

        var result = game.AwaitResult();
        PlayedGame.Keep("duel-won");
        // The sprite's full mark is 0.75 and not 1, so 100% fills three quarters of it. A lost
        // duel shows 0% and 0.
        Assert.Equal(("VSAcount_successzi", "100%", 0.75f), (result.ShowZiScoend.SpriteName, result.RightBot_HurtNum.Text, result.RightBot_HurtSprite.FillAmount));
        game.LeaveDuel(result.ReturnButton);
        Assert.Equal((light, null, false), (WorldLight.Current, Camera.Main, IsUp(Chooser)));
        // The chosen hero's rest was bought off before the duel, so a CdTime above 0 shows that
        // the duel has tired him anew.
        Assert.True(Player.NormalMoney > coins && card.HeroData.CdTime > 0);
        TakeAward();
        Assert.True(IsUp(PAGE_CAMP));
        Assert.False(camp.Buttons.Node.Active);
    }

    [Fact]
    public void The_heroes_charge_unasked_and_the_servers_hear_of_it_before_any_order()
    {
        var told = new List<MessageId>();
        // The hook only notes each request. It returns null, and the duel still runs to its end on
        // the server's answers.
        game.World.Interference.Impostor = request =>
        {
            told.Add(request);
            return null;
        };
        MakeMighty();
        foreach (var move in (Tables.VSInputType[])[DEFENCE, ATTACK])
        {
            ChooseTrainer(static trainers => trainers.EasyButton);
            game.PickChampion();
            // Cleared after the choice of the hero, so that each pass counts only the requests of
            // its own duel.
            told.Clear();
            game.RideOut();
            Plan(move, ATTACK, ATTACK, ATTACK, ATTACK);
            game.Until(static () => Stage.CurrentRound == 1);
            Assert.Equal(move, Stage.GetInput(isLeft: true, 0));
            // The report of the charge must come first, followed by one order for each round.
            // Other requests are filtered out, since only the order of these two kinds matters.
            Assert.Equal(
                [MessageId.ReqVSBattleAttack, .. Enumerable.Repeat(MessageId.ReqVSBattleOpt, VSController2.MaxRound)],
                told.Where(static request => request is MessageId.ReqVSBattleAttack or MessageId.ReqVSBattleOpt));

            var result = game.AwaitResult();
            Assert.Equal(Util.Fill("LOC_VS_REASON_FALL", Util._T(Stage.RightHero.Who.NameKey)), result.Reason.Text);
            Assert.Equal(move == DEFENCE ? "Defence" : "Attack", result.RightBot_Rounds[0].SpriteName);
            game.LeaveDuel(result.ReturnButton);
            TakeAward();
            // The duel has left the hero resting, and the second pass needs him again at once.
            Arrange(static ruler => ruler.Heroes.First().CdTime = 0);
        }
    }

    /// <summary>
    /// On a slow machine, the client can be behind the servers. The player can then choose a move for a clash that the servers have already decided.
    /// This move counts for the next clash.
    /// </summary>
    [Fact]
    public void A_move_that_is_too_late_for_its_clash_is_made_in_the_next()
    {
        // Rounds 2 and 3 have to take place, so nobody may fall before them.
        MakeHarmless();
        ChooseTrainer(static trainers => trainers.EasyButton);
        game.PickChampion();
        game.RideOut();
        Plan(DEFENCE);
        game.Until(static () => Stage.CurrentTime > 7);
        // Stopping the clock holds the client in round 1 while the server goes on and decides
        // round 2. This makes the client late without needing a slow machine.
        Time.Scale = 0;
        game.Until(static () => Stage.Data.Player1Data.Turns.Count == 2);
        Time.Scale = 1;
        Assert.Equal(1, Stage.CurrentRound);
        Plan(DEFENCE);
        // Round 2 is already decided, so the move goes to round 3. Index 1 therefore stays NONE
        // and index 2 holds DEFENCE.
        Assert.Equal(3, Stage.CurrentInputRound);
        game.Until(static () => Stage.CurrentRound == 3);
        Assert.Equal((NONE, DEFENCE), (Stage.GetInput(isLeft: true, 1), Stage.GetInput(isLeft: true, 2)));
        var result = game.AwaitResult();
        Assert.Equal(VSInputInfo.Done, result.RightBot_Rounds[1].SpriteName);
        game.LeaveDuel(result.ReturnButton);
        TakeAward();
    }

    /// <summary>
    /// The player chooses a move just when the servers decide the current round. The move is too late for this round and counts for the next one.
    /// </summary>
    [Fact]
    public void A_move_that_crosses_the_decision_is_made_in_the_next_clash()
    {
        MakeHarmless();
        ChooseTrainer(static trainers => trainers.EasyButton);
        game.PickChampion();
        game.RideOut();
        Plan(ATTACK);
        game.Until(static () => Stage.CurrentRound == 1);
        // The tap is split into its two touches, because the decision has to fall between them.
        // The place is read once so that both touches hit the same button.
        var guard = Hud.Input2Button.Node.Position.AsVector2();
        InputQueue.Post(new TouchEvent(0, TouchPhase.Began, guard));
        PlayedGame.Step();
        // Makes the server decide the next round at once, while the finger is still down.
        game.World.Arrange(SampleNames.Ruler, static ruler => ruler.Get<LocalServer.Duels.Duel>().Advance());
        InputQueue.Post(new TouchEvent(0, TouchPhase.Ended, guard));
        game.Until(static () => Stage.CurrentRound == 3);
        // The finger was lifted after the decision on round 2, so that round stays without an
        // order and DEFENCE counts for round 3.
        Assert.Equal((NONE, DEFENCE), (Stage.GetInput(isLeft: true, 1), Stage.GetInput(isLeft: true, 2)));
        game.LeaveDuel(game.AwaitResult().ReturnButton);
        TakeAward();
    }

    [Fact]
    public void A_weak_hero_without_orders_falls_early()
    {
        // Both the opened entries of the hero book and the extra strength are taken away, so that
        // the hero is weak enough to lose to the hard trainer.
        Arrange(static ruler =>
        {
            ruler.Get<HeroBook>().Opened.Clear();
            foreach (var hero in ruler.Heroes)
                hero.ExtraStrength = null;
        });
        ChooseTrainer(static trainers => trainers.HardTexture);
        game.PickChampion(place: 3);
        game.RideOut();
        var result = game.AwaitResult();
        PlayedGame.Keep("duel-lost");
        Assert.Equal(("0%", "0%", 0f), (result.RightBot_TiLiNum.Text, result.RightBot_HurtNum.Text, result.RightBot_HurtSprite.FillAmount));
        Assert.Equal((Util._T("LOC_VS_LOST"), NONE), (result.Verdict.Text, Stage.GetInput(true, 0)));
        // He must fall before round 5, the last one, so the duel ends by his fall and not by
        // running out of rounds.
        Assert.InRange(Stage.CurrentRound, 1, 4);
        game.LeaveDuel(result.ReturnButton);
        Assert.True(IsUp(PAGE_CAMP));
    }

    [Fact]
    public void If_both_duellists_fall_in_one_clash_the_result_names_both()
    {
        // Keeps the server's own clashes from felling anyone, so that both falls come from the
        // messages pushed below.
        MakeHarmless();
        ChooseTrainer(static trainers => trainers.EasyButton);
        game.PickChampion();
        game.RideOut();
        Plan(ATTACK);
        Arrange(static ruler =>
        {
            var duel = Stage.Data.BattleId;
            // Hp isn't set and so is 0, which means fallen. Both sides get the same state, and the
            // battle id of the running duel ties the messages to it.
            var fallen = new NetMsg.VSBattleUnitState { OptType = (uint)ATTACK };
            ruler.Push(MessageId.VSBattleTurn, new NetMsg.VSBattleTurn { BattleId = duel, Turn = 1, State = { fallen, fallen.Clone() } });
            ruler.Push(MessageId.VSBattleEnd, new NetMsg.VSBattleEnd { BattleId = duel, Player1Victory = 3 });
        });
        var result = game.AwaitResult();
        PlayedGame.Keep("duel-both-fell");
        Assert.Equal((Util._T("LOC_VS_DRAWN"), Util._T("LOC_VS_REASON_BOTH")), (result.Verdict.Text, result.Reason.Text));
        game.LeaveDuel(result.ReturnButton);
    }

    [Fact]
    public void A_duel_goes_on_after_a_broken_link_and_a_refused_one_is_left()
    {
        MakeHarmless();
        // The refusal strikes when the client reports that it is ready, after the choosing page
        // has closed. The player must then get a message and no stage.
        game.World.Interference.Refuse(MessageId.ReqVSBattleReady, ErrorCode.BattleNotFound);
        ChooseTrainer(static trainers => trainers.EasyButton);
        game.PickChampion();
        Tap(PlayedGame.Find<VSChooseHeroUI>(Chooser).StartVSButton);
        game.AwaitGone(Chooser);
        PlayedGame.Step(30);
        Assert.Null(VSController2.Instance);
        Back(PAGE_MESSAGEBOX);

        // Setting NoError lifts the refusal, so that the second duel can begin.
        game.World.Interference.Refuse(MessageId.ReqVSBattleReady, ErrorCode.NoError);
        ChooseTrainer(static trainers => trainers.EasyButton);
        game.PickChampion(place: 1);
        game.RideOut();
        Plan(DEFENCE, DEFENCE, DEFENCE);
        // The duel is held in a variable so that the checks after the break look at the same one,
        // which shows that it went on and wasn't begun anew.
        var duel = Stage;
        game.Until(() => duel.CurrentRound == 1);
        game.World.DropClients();
        Read("LOC_NET_CONNECTION_BREAK");
        PlayedGame.Step(400);
        // After 400 steps the duel still stands in round 1 with its clock stopped: it waits for
        // the player to confirm the notice and doesn't play on.
        Assert.Equal((0, 1), (Time.Scale, duel.CurrentRound));
        PlayedGame.Keep("duel-link");
        game.Tap("ButtonOK");
        game.Forgive("link lost");
        game.Until(() => duel.CurrentRound == 2);
        var result = game.AwaitResult();
        // The third DEFENCE was ordered before the link broke and still counts, and the duel
        // reaches its last round.
        Assert.Equal((DEFENCE, 5), (duel.GetInput(true, 2), duel.CurrentRound));
        game.LeaveDuel(result.ReturnButton);
        TakeAward();
    }

    [Fact]
    public void The_notice_of_a_lost_connection_lies_above_a_duel_that_is_loading()
    {
        ChooseTrainer(static trainers => trainers.EasyButton);
        game.PickChampion();
        PlayedGame.Tap(PlayedGame.Find<VSChooseHeroUI>(Chooser).StartVSButton.Node);
        // The link has to break during loading, so the test waits until loading has begun and goes
        // only ten steps further. The duel must still come up and be playable to its end.
        game.Until(static () => VSLoading.IsUnderWay);
        PlayedGame.Step(10);
        game.LoseLink();
        game.AwaitCharge();
        game.LeaveDuel(game.AwaitResult().ReturnButton);
        TakeAward();
    }
}
