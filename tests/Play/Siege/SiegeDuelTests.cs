/*
 * Leads the player through the three duels that come before a siege, from the list and the hint to
 * the fight and its replay. CurrentVs is the index of the present duel in Battles and reaches 3
 * when all are over, and VsTime is 0 once that duel has been called. The player's own duel, if he
 * has a hero, is the one at index 1. The field's clock stays at 0 until the duels have ended, so
 * the tests move time with TickUntil, Tick or Pass and wait for the pages in between.
 */
using Hufu.Game.Core;
using Hufu.Game.World;
using Hufu.LocalServer.Sieges;
using Hufu.Pages.Duel;
using Hufu.Pages.Siege;
using Hufu.Play.Tests.Duel;
using Hufu.Tables;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Play.Tests.Sieges;

/// <summary>Tests the duels at the start of a siege.</summary>
public sealed class SiegeDuelTests : CommandJourney
{
    private const string List = PAGE_WORLD_WAR_SCENE_VS;
    private const string Hint = PAGE_WORLD_WAR_SCENE_VS_HINT;

    /// <summary>
    /// Looked up again at each use, so a condition given to TickUntil sees the present state even
    /// after the client has received a new answer.
    /// </summary>
    private static NetMsg.WorldWarVSBattleStatusAck Duels => WorldData.Instance.WorldWarSceneVS.Ack;

    [Fact]
    public void A_defender_watches_one_fights_one_and_replays_it_and_then_the_field_moves()
    {
        StageWar(attacks: false, duels: true);
        EnterFromWarPage();
        var list = game.Await<WorldWarSceneVSUI>(List);
        var hint = game.Await<WorldWarSceneVSHint>(Hint);
        // Before the first duel is called, the hint shows the countdown and no button to enter.
        // The player defends, so his hero is marked on the side of Force2.
        Assert.Equal((true, false, true), (hint.CountDonwLabel.Node.Active, hint.EnterButton.Node.Active, list.Rows[1].Force2Hero.OwnMark.Active));
        Assert.Equal((Util._T("LOC_UI_SIEGE_DUEL_NEXT"), false), (list.Rows[0].LiveButton.Text, list.Rows[1].LiveButton.Node.Active));
        Keep("siege-duels");

        SkipToDuel();
        Assert.Equal("VSWatch", hint.EnterButtonSprite.SpriteName);
        Tap(hint.EnterButton);
        game.AwaitCharge();
        // Players[1] is the defender's hero and stands on the left for a defender who watches. The
        // buttons for commands stay hidden, because this duel isn't his own.
        Assert.Equal((Duels.Battles[0].Players[1].Strength, false), ((uint)PlayedDuel.Stage.LeftHero.Strength, PlayedDuel.Hud.ButtonRoot.Active));
        Assert.EndsWith($"\n({Util.GetNickName(Duels.Battles[0].Players[1].UserName)})", PlayedDuel.Stage.LeftHero.HeroName);
        Keep("siege-duel-watched");
        PlayedGame.Escape();
        game.LeaveDuel(PlayedDuel.Hud.QuitReplayButton);
        // Leaving the stage early doesn't end the duel, so time has to pass until the next one has
        // its turn.
        TickUntil(static () => Duels.CurrentVs == 1);

        SkipToDuel();
        Assert.Equal("VSStart", hint.EnterButtonSprite.SpriteName);
        Keep("siege-duel-called");
        Tap(hint.EnterButton);
        game.AwaitCharge();
        // One known command for all rounds lets the check below recognise the player's moves in
        // State[1], the defender's side.
        PlayedDuel.Plan([.. Enumerable.Repeat(VSInputType.DEFENCE, VSController2.MaxRound)]);
        var end = game.AwaitResult();
        // The duel has its result, but the siege must not have begun, because another duel is
        // still to come.
        OnField(static field => Assert.Equal(0, field.Second));
        game.LeaveDuel(end.ReturnButton);
        var fought = Duels.Battles[1];
        Assert.All(fought.Turns, static turn => Assert.Equal(VSInputType.DEFENCE, (VSInputType)turn.State[1].OptType));
        Assert.Equal(fought.Result.Player1Victory != 1, list.Rows[1].Force2Hero.WinSign.Active);

        TickUntil(static () => Duels.IsEnd);
        game.AwaitGone(Hint);
        // Each duel must leave one line with its result in the chat, so three lines have to match.
        Assert.Equal(3, Player.GetChannelMessages(NetMsg.ChatType.SystemChat).Count(line => Duels.Battles.Any(duel => IsResult(line.Message, duel))));
        Keep("siege-duels-over");
        Tap(list.BackButton);
        game.AwaitGone(List);
        Tick(5);
        // The clock runs from the end of the duels. Tick(5) accounts for at least 5 seconds, and
        // the upper limit leaves room for those that passed while the list was being closed.
        OnField(static field => Assert.InRange(field.Second, 5, 15));
        Tap(Screen.VSButton);
        Tap(game.Await<WorldWarSceneVSUI>(List).Rows[1].ReplayButton);
        game.AwaitCharge();
        Assert.False(PlayedDuel.Hud.ButtonRoot.Active);
        var result = game.AwaitResult();
        // The replay must show as many rounds as were fought.
        Assert.Equal(fought.Turns.Count, PlayedDuel.Stage.CurrentRound);
        game.LeaveDuel(result.ReturnButton);
        Assert.True(IsUp(List));
    }

    [Fact]
    public void Going_back_leaves_the_war_and_who_returns_late_still_fights_his_duel()
    {
        StageWar(duels: true);
        EnterFromWarPage();
        Tap(game.Await<WorldWarSceneVSHint>(Hint).CloseButton);
        game.AwaitGone(Hint);
        var list = PlayedGame.Find<WorldWarSceneVSUI>(List);
        Keep("siege-duels-alone");
        Tap(list.Rows[0].LiveButton);
        game.Await(Hint);
        // Escape must do the same as the hint's own close button: only the hint goes, and the list
        // stays.
        PlayedGame.Escape();
        game.AwaitGone(Hint);
        Assert.True(IsUp(List));
        Tap(list.BackButton);
        AwaitWorld();

        // The player returns late, but their duel is still waiting for them.
        Pass(TimeSpan.FromSeconds(SiegeDuels.SecondsOfPatience));
        EnterFromWarPage();
        Assert.Equal(1u, Duels.CurrentVs);
        SkipToDuel();
        Tap(game.Await<WorldWarSceneVSHint>(Hint).EnterButton);
        game.AwaitCharge();
        // The visible command buttons tell a duel that he fights himself from one that he only
        // watches.
        Assert.Equal((Duels.Battles[1].BattleId, true), (PlayedDuel.Stage.Data.BattleId, PlayedDuel.Hud.ButtonRoot.Active));
        game.Until(static () => Duels.CurrentVs == 2);
        game.LeaveDuel(game.AwaitResult().ReturnButton);
    }

    [Fact]
    public void The_duels_before_a_siege_are_over_within_a_minute_for_a_player_without_a_hero_in_them()
    {
        StageWar(teams: 0, duels: true);
        PutNewsAway();
        Game.Sieges.SiegeEntry.Enter(WarId);
        AwaitField();
        // This makes sure that there are duels to wait for. Otherwise, the wait below would be
        // over at once and its limit of 45 seconds would prove nothing.
        Assert.False(Duels.IsEnd);
        TickUntil(static () => Duels.IsEnd, mostSeconds: 45);
        Assert.All(Duels.Battles, static duel => Assert.NotNull(duel.Result));
    }

    [Fact]
    public void Who_rides_out_when_blows_have_fallen_already_finds_his_hero_fighting_on_by_himself()
    {
        StageWar(duels: true);
        EnterFromWarPage();
        TickUntil(static () => Duels is { CurrentVs: 1, VsTime: 0 });
        // The first wait ends when the player's own duel is called, and this one when a turn has
        // been fought without him. Only then does he come too late.
        TickUntil(static () => Player.VSData.Player1Data.Turns.Count > 0);
        Tap(game.Await<WorldWarSceneVSHint>(Hint).EnterButton);
        game.AwaitCharge();
        game.LeaveDuel(game.AwaitResult().ReturnButton);
        // State[0] is the attacker's side, here the player's. The turns before his arrival must
        // hold a real command too, so his hero can't have stood idle.
        Assert.All(Duels.Battles[1].Turns, static turn => Assert.NotEqual(VSInputType.NONE, (VSInputType)turn.State[0].OptType));
        // A display name can have the player's name in brackets after the hero's. Only the part
        // before the bracket is compared, and the three heroes must differ.
        Assert.Equal(3, Duels.Battles.Select(static duel => WorldWarSceneVSHero.DisplayName(duel.Players[0]).Split('(')[0]).Distinct().Count());
    }

    [Fact]
    public void A_link_that_breaks_in_his_duel_leaves_him_in_the_world_from_where_he_enters_again()
    {
        StageWar(duels: true);
        EnterFromWarPage();
        TickUntil(static () => Duels is { CurrentVs: 1, VsTime: 0 });
        Tap(game.Await<WorldWarSceneVSHint>(Hint).EnterButton);
        game.AwaitCharge();
        var before = Player;
        game.LoseLink();
        // The client replaces its Player object after the link is lost, so a different object
        // shows that it has started again. The old one has to be remembered before the break.
        game.Until(() => Player != before);
        AwaitWorld();
        Assert.Equal((false, null, null), (Player.IsInVS, VSController2.Instance, Engine.Panels.Veil));
        EnterFromWarPage();
        TickUntil(static () => Duels.IsEnd);
        Assert.Equal(3u, Duels.CurrentVs);
    }

    [Fact]
    public void The_war_may_end_during_a_replay()
    {
        StageWar(duels: true);
        // After five minutes the duels are over, so the first row offers a replay.
        Pass(TimeSpan.FromMinutes(5));
        EnterFromWarPage();
        Tap(Screen.VSButton);
        Tap(game.Await<WorldWarSceneVSUI>(List).Rows[0].ReplayButton);
        game.AwaitCharge();
        // Decides the war while the replay is still running. The result page must appear all the
        // same, and nothing of the duel may be left when the player is back in the world.
        OnField(static field => field.Victor = Side.Attacker);
        var result = game.Await<WorldWarSceneResultUI>(PAGE_WORLD_WAR_SCENE_RESULT);
        game.Until(() => result.HintNode.Active);
        Keep("siege-won-in-replay");
        PlayedGame.Tap(0, 0);
        AwaitWorld();
        Assert.Equal((false, null, null), (Player.IsInVS, VSController2.Instance, Engine.Panels.Veil));
    }

    /// <summary>
    /// Builds the expected chat line from the duel's result. Victory and defeat are told from the
    /// first player's side, so his name comes first in both cases.
    /// </summary>
    private static bool IsResult(string line, NetMsg.VSBattleBeginAck duel) => line == Util.Fill(
        duel.Result.Player1Victory == 1 ? "LOC_WORLD_WAR_SCENE_VS_WIN" : "LOC_WORLD_WAR_SCENE_VS_LOSE",
        WorldWarSceneVSHero.DisplayName(duel.Players[0]),
        WorldWarSceneVSHero.DisplayName(duel.Players[1]));

    /// <summary>
    /// Lets time pass until the present duel is called, and waits for the hint to show. It doesn't
    /// choose the duel, so the caller must first have waited for the right CurrentVs.
    /// </summary>
    private void SkipToDuel()
    {
        TickUntil(static () => Duels.VsTime == 0);
        game.Await(Hint);
    }
}
