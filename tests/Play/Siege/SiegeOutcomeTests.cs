/*
 * Plays sieges in the client against the local server and checks both the field and the world map.
 * A test stages a war with StageWar or Deploy, acts through taps, and reaches into the server with
 * OnField, Change or Arrange when a state would be slow to reach by play. Tick and Pass then let
 * time run before the pages or the server are read. Values of the player's own team or of the
 * field, such as Own.Health, are read before LeaveSiege and kept in locals for the comparison on
 * the map.
 */
using Hufu.Game.Core;
using Hufu.Game.World;
using Hufu.LocalServer;
using Hufu.LocalServer.Sieges;
using Hufu.Pages.Siege;
using Hufu.Protocol;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Play.Tests.Sieges;

/// <summary>Tests the lists and camera views of a siege, and what happens when the player leaves it or when it ends.</summary>
public sealed class SiegeOutcomeTests : CommandJourney
{
    private const string Result = PAGE_WORLD_WAR_SCENE_RESULT;
    /// <summary>
    /// Block number of the base to be stormed. The same number serves to tap the field and to look
    /// up the building's state, and the attackers are deployed at EnemyBase - 4, which is 215.
    /// </summary>
    private const int EnemyBase = 219;

    [Fact]
    public void The_view_is_switched_the_carts_are_listed_and_the_teams_fight_on_while_he_is_away()
    {
        const string Carts = PAGE_WORLD_WAR_SCENE_CART_LIST;
        StageWar(teams: 5);
        EnterFromWarPage();
        Tap(Screen.CartListBtn);
        var carts = game.Await<WorldWarSceneCartListUI>(Carts);
        Assert.Equal(("0", true), (carts.AgentNumbers.Text, carts.EmptyTip.Active));
        // The list was just seen empty, so the cart is loaded on the server behind the open page.
        // The refresh button must then bring exactly one row with a filled load bar.
        OnField(static field => field.Agents.First(static agent => agent.Duty == Duty.Haul).Load = 400);
        Tap(carts.RefreshButton);
        Keep("siege-carts");
        Assert.True(Assert.Single(Rows<WorldWarSceneBlockInfoInfo>(carts.AgentWrapContent)).LoadBar.Value > 0);
        Back(Carts);
        Tap(Screen.RankBtn);
        Assert.Equal(Util.Fill("LOC_UI_PVP_RANK_VALUE", War.MyRank), game.Await<Pages.Wars.WorldWarRankUI>(PAGE_WORLD_WAR_RANK).LeftSelfEntry.Rank.Text);
        Back(PAGE_WORLD_WAR_RANK);
        Tick(10);
        Keep("siege-screen");

        Select();
        Tap(Screen.SwitchBtn);
        game.Until(static () => Controller.CameraController is { IsTweening: false, Level: 0 });
        Keep("siege-near");
        Tap(AwaitOrders().MoveBtn);
        TapBlock(Own.CurrentBlock + 1);
        // The end of the marching path is noted before he leaves. After 30 seconds away the team
        // must stand on this block, which shows that it marched on unwatched.
        var goal = Controller.Path[^1].BlockId;

        // The first attempt to leave is refused by the server, so the client must show the error
        // text and keep the siege screen usable for a second tap. Setting NoError lifts the
        // refusal, and only then may the world appear.
        game.World.Interference.Refuse(MessageId.ReqLeaveWorldWar, ErrorCode.InvalidOperation);
        Tap(Screen.LeaveBtn);
        Confirm();
        Read(Const.GetErrorCodeLoc((int)ErrorCode.InvalidOperation));
        game.World.Interference.Refuse(MessageId.ReqLeaveWorldWar, ErrorCode.NoError);
        Tap(Screen.LeaveBtn);
        Confirm();
        AwaitWorld();
        Pass(TimeSpan.FromSeconds(30));
        EnterFromWarPage();
        Assert.Equal((goal, 5), (Own.CurrentBlock, Screen.MyAgents.Count(static panel => panel.Node.Active)));
    }

    [Fact]
    public void On_the_map_a_team_has_the_soldiers_that_the_field_has_left_it()
    {
        Deploy(Middle);
        // The loss is made on the server, so the numbers read next are what the client was told.
        // With 300 left of 900 the map must show "300/900", and "150/900" after the second cut,
        // which happens while he is already on the map.
        Change(static agent => agent.Soldiers = agent.Brought / 3);
        var left = Own.Health;
        var all = Own.HealthMax;
        LeaveSiege();
        game.See($"{left}/{all}");
        OnField(static field => field.Agents.Single(static agent => agent.Duty == Duty.Led).Soldiers /= 2);
        Pass(TimeSpan.FromMinutes(1));
        game.See($"{left / 2}/{all}");
    }

    [Fact]
    public void A_beaten_team_gathers_again_on_the_map_as_it_does_on_the_field()
    {
        Deploy(Middle);
        OnField(static field => field.Defeat(field.Agents.Single(static agent => agent.Duty == Duty.Led)));
        Tick();
        // Half of the team's own gathering time passes, so about half of its soldiers should be
        // back. The range from 0.4 to 0.6 leaves room for the steps spent around it.
        Pass(TimeSpan.FromSeconds(Own.BirthTime / 2));
        var regrouped = Panel.SoldiersProShow.Value;
        Assert.InRange(regrouped, 0.4f, 0.6f);
        LeaveSiege();
        // Both numbers come from one look at the server, so the share is formed from a single
        // moment. It is compared as a share because the panel on the field shows only a fraction.
        var (there, all) = Look(static ruler => (new LocalServer.Teams.Troop(ruler, 0).Soldiers, new LocalServer.Teams.Troop(ruler, 0).MostSoldiers));

        // By now the team may have gathered a few more soldiers, because leaving the siege takes some seconds.
        Assert.Equal(regrouped, (float)there / all, tolerance: 0.05f);
        Keep("siege-regrouping-on-map");
    }

    [Fact]
    public void He_breaks_the_base_and_the_city_is_still_his_countrys_after_a_restart()
    {
        Deploy(EnemyBase - 4, EnemyBase - 4, EnemyBase - 4, EnemyBase - 4, EnemyBase - 4);
        // The city is noted before the battle, since its number is needed for the checks on the
        // map, in the report and after the restart.
        var city = WorldData.Instance.GetWorldWar(WarId)!.City2;
        TapBlock(EnemyBase);
        Tap(AwaitOrders().ConveneBtn);
        Tap(AwaitOrders().ConveneAllBtn);
        // The pattern "is var" only names the state and matches null too, so this wait relies on
        // the base having a state from the start. It ends at the first damage, early enough for a
        // picture of the storm.
        TickUntil(static () => War.GetBuildingState(EnemyBase) is var works && works!.CurrentHealth < works.TotalHealth);
        Keep("siege-storm");
        TickUntil(static () => War.IsEnd, mostSeconds: 900);
        var result = game.Await<WorldWarSceneResultUI>(Result);
        // A tap and an escape that come before the hint is visible must not close the result. Once
        // the hint is there, the same tap at the corner leads back to the world.
        PlayedGame.Tap(0, 0);
        PlayedGame.Escape();
        game.Until(() => result.HintNode.Active);
        Assert.Equal((true, true, $"{War.MyScore}"), (result.Win.Active, result.Award.Active, result.ScoreLabel.Text));
        Keep("siege-won");
        var fall = Util.Fill("LOC_WORLD_WAR_SCENE_OPPONENT_BUILDING_DESTROYED", Util.GetBuildingName(Tables.WorldWarSceneBuildingType.BASE));
        Assert.Contains(Player.GetChannelMessages(NetMsg.ChatType.SystemChat), line => line.Message == fall);

        // Tap an award that is also sold in shops. The page of such an item normally has a button that leads to the shop, but not during a siege.
        Tap(result.Prizes.Boxes.First(static box => box.Node.Active && Player.GetShopDataByItemId(box.ItemID) != null));
        Assert.False(game.Await<Pages.Common.ShowMessageBoxUI>(PAGE_SHOW_MESSAGE_BOX_UI).GoToBtn.Node.Active);
        Back(PAGE_SHOW_MESSAGE_BOX_UI);
        // Tips must be waiting while the result is open, and the tap that closes it must clear
        // them, so none follows him to the map.
        Assert.NotEmpty(Player.GetTopTipMsg());
        PlayedGame.Tap(0, 0);
        Assert.Empty(Player.GetTopTipMsg());
        AwaitWorld();
        Assert.Equal(OwnCountry, (uint)WorldData.Instance.Cities[city].Force);
        PutNewsAway();
        // The map is moved to the city and given some steps before the name panel is searched,
        // because the node is found by the city's number in its name.
        Util.MoveToTargetPosition(WorldManager.Instance!.GetCity(city)!.Node.Position);
        PlayedGame.Step(20);
        var name = WorldNamePanel.Instance!.Node.Find($"CityName{city}")!.Get<WorldCityNamePanelName>()!;
        Assert.Equal(ForceLook.Seal((int)OwnCountry), name.ForceBackground.SpriteName);
        Keep("siege-city-taken");
        Tap(PlayedGame.Find<Pages.Main.MiniMapMenu>(PAGE_MINI_MAP)[Pages.Main.TopButton.BUTTON_ASSISTANT]);
        var wars = game.Await<Pages.Wars.WorldWarListUI>(PAGE_WORLD_WAR_LIST);
        Tap(wars.Tabs[1]);
        Tap(Assert.Single(Rows<Pages.Wars.WorldWarReportItem>(wars.WarWrapContent)).OpenButton);
        Assert.True(game.Await<Pages.Wars.WorldWarUI>(PAGE_WORLD_WAR).PlayerInfo.WinTag.Active);

        // The same ruler starts and logs in again, so the owner of the city has to come from what
        // the server kept and not from the running client.
        game.Start(SampleNames.Ruler);
        game.Enter();
        game.UntilMainScreen();
        Assert.Equal(OwnCountry, (uint)WorldData.Instance.Cities[city].Force);
    }

    [Fact]
    public void The_end_of_another_war_is_ignored_and_a_draw_is_shown_as_one()
    {
        Deploy(Middle);
        End(WarId + 1);
        Assert.False(IsUp(Result));

        // This button opens a dialog that asks whether to leave the siege. The dialog must close when the war ends.
        Tap(Screen.LeaveBtn);
        game.Await(PAGE_MESSAGEBOX_CONFIRM);
        End(WarId);
        Assert.True(game.Await<WorldWarSceneResultUI>(Result).Tie.Active);
        Assert.False(IsUp(PAGE_MESSAGEBOX_CONFIRM));
        Keep("siege-drawn");

        // Pushes only the message about the end, so the client's reaction is tested without a
        // battle. Settling afterwards matters most for the foreign war: without it, the check that
        // no result is up could pass before the message was handled.
        void End(ulong war)
        {
            Arrange(ruler => ruler.Push(MessageId.WorldWarEnd, new NetMsg.WorldWarEnd { WorldWarId = war, Result = NetMsg.WorldWarResult.Draw }));
            game.Settle();
        }
    }

    [Fact]
    public void The_outcome_of_a_war_that_ends_while_its_field_is_loading_is_shown()
    {
        StageWar();
        // Enters directly, without waiting for the field, because the end must arrive in the gap
        // between the creation of the controller and the end of loading. The push therefore has to
        // stay between these two waits.
        Game.Sieges.SiegeEntry.Enter(WarId);
        game.Until(static () => SiegeField.WorldWarSceneController.Instance != null);
        var end = new NetMsg.WorldWarEnd { WorldWarId = WarId, Result = NetMsg.WorldWarResult.Draw };
        game.World.Arrange(SampleNames.Ruler, ruler => ruler.Push(MessageId.WorldWarEnd, end));
        AwaitField();
        Assert.True(game.Await<WorldWarSceneResultUI>(Result).Tie.Active);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void When_the_time_runs_out_the_defender_has_won(bool attacks)
    {
        StageWar(attacks: attacks);
        ClearField();
        // Skips to one minute before the end, so that he is inside when the time runs out. With
        // 1800 seconds left, 1740 pass here and the last 60 after the entry.
        Pass(TimeSpan.FromSeconds(Look(ruler => ruler.Realm.Left(ruler.Realm.Get<LocalServer.Sieges.Siege>(WarId).War!.EndLeftTime)) - 60));
        EnterFromWarPage();
        var exploits = Player.Exploit;
        Pass(TimeSpan.FromSeconds(60));
        var result = game.Await<WorldWarSceneResultUI>(Result);
        // Running out of time favours the defender: with attacks true the pair is (false, true),
        // so the loss is shown, and with false it is the win.
        Assert.Equal((!attacks, attacks), (result.Win.Active, result.Lose.Active));
        Assert.True(Player.Exploit > exploits);
        // Exploits must rise for the loser too, and the chat must name the exact gain: 500 before
        // and 620 after means 120. The line is waited for, as it may come later than the result
        // page.
        var award = Util.Fill("LOC_SIEGE_AWARD_TOLD", War.MyRank, Player.Exploit - exploits);
        game.Until(() => Player.GetChannelMessages(NetMsg.ChatType.SystemChat).Any(line => line.Message == award));
        Keep(attacks ? "siege-lost" : "siege-held");
    }
}
