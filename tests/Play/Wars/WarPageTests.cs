/*
 * Plays wars on the world map from the player's side and checks what the map, the war's page, the
 * report and the list of wars show at each stage. Tests change the realm on the local server
 * through game.World or Arrange, then tap through the client and compare its pages with the
 * server's data. Server time moves only by explicit steps, so a test declares a war, closes the
 * notices that this brings, and then uses Skip to reach the start or the end. Dismiss, Agree,
 * Enter, OpenList and SeeRanking are the taps that several tests share; each expects the right
 * page to be open already.
 */
using System.Numerics;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Platform;
using Hufu.Game.Ui;
using Hufu.Game.World;
using Hufu.LocalServer.Sieges;
using Hufu.LocalServer.World;
using Hufu.Pages.Main;
using Hufu.Pages.Wars;
using Hufu.Play.Tests.Sieges;
using Shareproto;
using Front = Hufu.LocalServer.Sieges.Wars;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Play.Tests.Warfare;

/// <summary>Tests how the world shows a war: its declaration, its start, how the player enters it, and its end.</summary>
public sealed class WarPageTests : SiegeJourney
{
    private const string Page = PAGE_WORLD_WAR;
    private const string List = PAGE_WORLD_WAR_LIST;
    private const string Box = PAGE_MESSAGEBOX;

    /// <summary>
    /// Looks the page up at each use, so a test can go on using it after a siege has been entered
    /// and left, without keeping an old object.
    /// </summary>
    private static WorldWarReportUI Report => PlayedGame.Find<WorldWarReportUI>(PAGE_WORLD_WAR_REPORT);

    [Fact]
    public void A_war_is_prepared_for_fought_and_looked_back_on()
    {
        // With no war declared, the report's button must answer with a message box instead of a
        // page.
        Tap(Report.WorldWarButton);
        Dismiss("LOC_UI_WORLD_WAR_REPORT_NO_WAR");
        // The handle works as a toggle: the first tap hides the report, the second shows it again.
        // Each wait lets the movement end before the next tap.
        Tap(Report.Handle);
        game.Until(static () => Report.Title.LocalPosition.Y == Report.TitleHidePosition);
        Tap(Report.Handle);
        game.Until(static () => Report.IsReportShow);

        var declared = game.World.DeclareWar(OwnCountry, type: River);
        var id = declared.Id;
        var city = (int)declared.City2;
        Dismiss();
        Assert.Equal(Util._T("LOC_UI_MAIN_SIEGE_AHEAD"), Report.Stage.Text);
        // This object is kept until the war has begun, because its State is checked again then.
        var army = WorldManager.Instance!.GetWorldWarShowTeam(id)!;
        // The distance is measured before time passes. Afterwards the army must have come at least
        // 5 units nearer, yet still be at least 1 unit from its target, so it is seen on its way
        // and not at its end.
        var far = Vector3.Distance(army.Army.Position, army.targetPosition);
        PlayedGame.Step(1800);
        Assert.InRange(Vector3.Distance(army.Army.Position, army.targetPosition), 1, far - 5);
        Util.MoveToTargetPosition(army.Army.Position);
        Keep("war-army");
        TapOnMap(army.Army.Node);
        game.Await(Page);
        Back(Page);

        // The steps after the move of the camera matter: the position of the city's mark on the
        // screen is computed from the camera, so it must be read when the camera has come to rest.
        Util.MoveToTargetPosition(WorldManager.Instance.GetCity(city)!.Node.Position);
        PlayedGame.Step(20);
        var mark = Camera.Main!.ToInterface(WorldNamePanel.Instance!.Node.Find($"CityName{city}")!.Get<WorldCityNamePanelName>()!.WorldWarTip.Position);
        PlayedGame.Tap(mark.X, mark.Y);
        var page = game.Await<WorldWarUI>(Page);
        // Before the start the page shows the time that is left, and offers neither entry nor
        // ranking.
        Assert.Equal((true, false, false), (page.StartTime.Node.Active, page.EnterBtn.Node.Active, page.RankBtn.Node.Active));
        // The player's country attacks, so his side shows the provisions of City1 and the enemy's
        // side the reserves of City2.
        Assert.Equal((Util.GetNumber(declared.City1Provisions), Util.GetNumber(declared.City2Reserver)), (page.PlayerInfo.RemainProvisions.Text, page.EnemyInfo.RemainSoldiers.Text));
        Tap(page.AwardBtn);
        Assert.All(game.Await<ForceBattleAwardInfoUI>(PAGE_FORCE_BATTLE_AWARD_INFO).RankAwards, static tier => Assert.True(tier.Boxes[0].Node.Active));
        Keep("war-awards");
        Back(PAGE_FORCE_BATTLE_AWARD_INFO);
        Tap(page.WorldWarTeams[0].EmptyTip);
        Send(0);
        Assert.Equal((true, true), (page.WorldWarTeams[0].ArrivePro.Node.ActiveInTree, page.WorldWarTeams[1].EmptyTip.Node.ActiveInTree));
        Keep("war-prepare");

        // Skips the longer of two times, the preparation or the march of team 0, so that the war
        // has begun and the team has arrived. If 300 seconds of preparation stood against a march
        // of 400, it would skip 400.
        Skip(Math.Max(Front.SecondsToPrepare, Look(static ruler => ruler.Realm.Left(ruler.Get<Marches>()[0]!.Arrival))));
        game.Until(() => page.EnterBtn.Node.Active);
        Assert.Equal(("8", "6", true), (page.PlayerInfo.TeamNum.Text, page.EnemyInfo.TeamNum.Text, page.WorldWarTeams[0].Power.Node.Active));
        Dismiss();
        Back(Page);
        Assert.Equal((WorldWarShowTeam.WorldWarState.Start, Util._T("LOC_UI_MAIN_SIEGE_JOINED")), (army.State, Report.Stage.Text));
        Keep("war-storm");

        // Sets the towers to 70 percent, 69 percent and nothing, to test both sides of a limit and
        // the destroyed state. The multiplication comes before the division, since 7 / 10 in whole
        // numbers would be 0.
        game.World.Arrange(realm =>
        {
            var field = realm.Get<LocalServer.Sieges.Siege>(id).Field!;
            var towers = Front.Towers(field, Side.Defender).ToArray();
            towers[0].Health = towers[0].FullHealth * 7 / 10;
            towers[1].Health = towers[1].FullHealth * 69 / 100;
            towers[2].Health = 0;
            // A score this high puts the player first in the ranking, which SeeRanking relies on
            // each time it is called below.
            field.Fighters.Find(static one => one.UserId == Player.PlayerId)!.Score = 90_000;
        });
        Tap(Report.WorldWarButton);
        page = game.Await<WorldWarUI>(Page);
        // The bars are listed in the order of the damaged towers: 70 percent still reads as state
        // 2, 69 percent as state 3, and no health as state 4.
        Assert.Equal(
            ((int[])[2, 3, 4]).Select(static state => Util._T($"LOC_UI_WORLD_WAR_BUILDING_STATE_{state}")),
            ((WarBuildingBar[])[page.EnemyInfo.LeftTowerHp, page.EnemyInfo.RightTowerHp, page.EnemyInfo.TowerHp]).Select(static bar => bar.State.Text));
        Keep("war-begin");
        SeeRanking(page);

        // Naming a victor on the server ends the war without fighting it out. The client learns of
        // it only when time passes, hence the skip and the wait for the end tip.
        game.World.Arrange(realm => realm.Get<LocalServer.Sieges.Siege>(id).Field!.Victor = Side.Attacker);
        Skip(60);
        game.Until(() => page.EndTip.Active);
        PutNewsAway();
        Assert.Equal((true, true, false), (page.PlayerInfo.WinTag.Active, page.EnemyInfo.LoseTag.Active, page.TeamInfo.Active));
        // A finished war has no army on the map any more, and the conquered city belongs to the
        // attacker.
        Assert.Null(WorldManager.Instance.GetWorldWarShowTeam(id));
        Assert.Equal((int)OwnCountry, WorldData.Instance.Cities[city].Force);
        SeeRanking(page);

        Tap(page.HistoryBtn);
        var list = game.Await<WorldWarListUI>(List);
        Keep("war-history");
        Tap(list.Tabs[2]);
        // The newest record comes first: the conquest stands above the declaration.
        Assert.Equal(
            [WorldWarRecordType.occupyEnemyCity, WorldWarRecordType.startWarMy], LocalWorldWarRecordData.Instance.GetTodayRecord().Select(static line => line.RecordType));
        Keep("war-chronicle");
        Tap(list.Tabs[1]);
        // The second tab lists the finished war, and its row must open the same page as before,
        // with the result still readable.
        Tap(Assert.Single(Rows<WorldWarReportItem>(list.WarWrapContent)).OpenButton);
        page = game.Await<WorldWarUI>(Page);
        Assert.True(page.PlayerInfo.WinTag.Active);
        Keep("war-end");
        SeeRanking(page);
        Back(Page);

        // Closing the list leads back to the page from which the list was opened.
        Back(List);
        Assert.True(game.Await<WorldWarUI>(Page).EndTip.Active);
        Back(Page);
        Tap(OpenList().AssistantButton);
        Tap(game.Await<AssistantUI>(PAGE_ASSISTANT).WorldWarButton);
        Assert.True(game.Await<WorldWarUI>(Page).EndTip.Active);
    }

    [Fact]
    public void A_player_without_a_team_is_asked_before_he_enters_a_war_and_may_try_again_after_a_refusal()
    {
        var id = game.World.DeclareWar(OwnCountry).Id;
        Dismiss();
        var list = OpenList();
        Keep("war-list");
        Tap(list.AssistantButton);
        var adviser = game.Await<AssistantUI>(PAGE_ASSISTANT);
        // The countdown is drawn with sprites, so the names of its digits are compared instead of
        // a text.
        Assert.Equal(["0", "0", "0", "5"], adviser.CountDownSprite.Take(4).Select(static digit => digit.SpriteName));
        Keep("war-assistant");
        Back(PAGE_ASSISTANT);
        Tap(list.AssistantButton);
        Tap(game.Await<AssistantUI>(PAGE_ASSISTANT).WorldWarButton);
        // Remembers the stock before the start, to check further down that the page shows the same
        // amount once the war has begun.
        var stock = game.Await<WorldWarUI>(Page).PlayerInfo.BarnNum.Text;
        Back(Page);
        Back(List);
        Skip(Front.SecondsToPrepare);
        // Releases the siege, which stands still while it is held.
        game.World.Arrange(realm => realm.Get<LocalServer.Sieges.Siege>(id).IsHeld = false);
        Dismiss();
        Tap(Assert.Single(Rows<WorldWarReportItem>(OpenList().WarWrapContent)).OpenButton);
        var page = game.Await<WorldWarUI>(Page);
        Assert.Equal(("WorldWarStartUI_DefenseTag", stock), (page.EnemyInfo.BattleTag.SpriteName, page.PlayerInfo.BarnNum.Text));

        // A stale session makes the server refuse the entry. The refusal must show a message and
        // leave no battle link behind; with the real session put back, the same button on the same
        // page must then work.
        var session = LoginData.Instance.Session;
        LoginData.Instance.Session = "AUTO|stale";
        Enter(page);
        Dismiss();
        Assert.Null(Look(static ruler => ruler.BattleLink));
        LoginData.Instance.Session = session;
        Enter(page);
        AwaitField();
        // The player is in the right war but commands nothing, since he has sent no team.
        Assert.Equal((id, 0), (War.WorldWarId, War.MyForces.Count));

        LeaveSiege();
        Assert.Equal(WorldWarShowTeam.WorldWarState.Start, WorldManager.Instance!.GetWorldWarShowTeam(id)!.State);
        Tap(Report.WorldWarButton);
        Assert.NotEqual("?", game.Await<WorldWarUI>(Page).PlayerInfo.BarnNum.Text);
    }

    [Fact]
    public void An_empty_place_opens_the_choice_of_teams_also_when_all_are_out()
    {
        const ulong hanzhong = 6;
        StageWar(teams: 0);
        // Sends all five teams to a border, so that none is free when the empty place is tapped.
        Arrange(static ruler => Array.ForEach([0, 1, 2, 3, 4], team => ruler.Get<Marches>().Send(team, RunTargetType.RunToBorder, hanzhong)));
        PutNewsAway();
        Tap(Report.WorldWarButton);
        Tap(game.Await<WorldWarUI>(Page).WorldWarTeams[0].EmptyTip);
        game.Await(Dispatch);
        // Opening the choice must not send anybody: no team may be bound for the war.
        Assert.Empty(Look(ruler => ruler.Get<Marches>().BoundFor(RunTargetType.RunToWorldWar, WarId)));
    }

    [Fact]
    public void A_team_that_goes_on_from_a_border_into_a_war_leaves_nothing_there()
    {
        Arrange(static ruler => ruler.Get<Marches>().Send(0, RunTargetType.RunToBorder, 6));
        LetArrive(0);
        // A team that waits at a border is marked on the map by a node that carries its number.
        // When team 0 marches on to the war, this node must vanish, or the team would be seen in
        // two places.
        Assert.NotNull(WorldWarTeamManager.Instance!.Node.Find("Stay0"));
        var id = game.World.DeclareWar(OwnCountry).Id;
        Arrange(ruler => ruler.Get<Marches>().Send(0, RunTargetType.RunToWorldWar, id));
        Assert.Null(WorldWarTeamManager.Instance.Node.Find("Stay0"));
    }

    [Fact]
    public void A_player_whose_team_has_arrived_enters_the_war_at_once()
    {
        StageWar();
        Skip(1);
        var army = WorldManager.Instance!.GetWorldWarShowTeam(WarId)!;
        game.Until(() => army.Fight != null);

        // Close both notices: one says that the war was declared, the other that it has begun.
        PutNewsAway();
        // The mark of the fight stands halfway along the army's path.
        Assert.Equal(0.5f, army.Fight!.PathPercentage);
        Util.MoveToTargetPosition(army.Fight.Position);
        Keep("war-mark");
        Assert.NotNull(army.Node.GetInChildren<WorldSoundController>()!.Voice);
        TapOnMap(army.Node.Find("Column")!);
        var page = game.Await<WorldWarUI>(Page);
        // Taps the button directly instead of calling Enter, because a player whose team has
        // arrived isn't asked for confirmation, and Enter would wait for that question.
        Tap(page.EnterBtn);
        AwaitField();
        Assert.Single(War.MyForces);
    }

    [Fact]
    public void Of_several_wars_the_first_of_the_list_is_reported()
    {
        var first = game.World.DeclareWar(OwnCountry);
        game.Settle();
        Assert.Equal(Util.CityName((int)first.City2), Report.CityName.Text);
        StageWar();
        PutNewsAway();
        // Makes sure that StageWar has added a second war. Otherwise the checks below would prove
        // nothing about which of the two is reported.
        Assert.NotEqual(first.Id, WarId);
        Assert.Equal(Util.CityName((int)first.City2), Report.CityName.Text);
        Tap(Report.WorldWarButton);
        Assert.Equal(Util.CityName((int)first.City2), game.Await<WorldWarUI>(Page).EnemyInfo.CityName.Text);
    }

    [Fact]
    public void A_war_that_ends_while_its_page_comes_leaves_no_empty_page()
    {
        game.World.DeclareWar(OwnCountry);
        Dismiss();
        // The page is requested, and then seven hours pass before the client settles, so the war
        // is over by the time the page could be shown.
        PlayedGame.Tap(Report.WorldWarButton.Node);
        PlayedGame.Sleep(TimeSpan.FromHours(7));
        game.Settle();
        PutNewsAway();
        Assert.False(IsUp(Page));
    }

    [Fact]
    public void The_war_of_others_begins_on_its_page_without_a_notice_and_can_be_watched()
    {
        var id = game.World.DeclareWar(Enemy).Id;
        game.Settle();
        Tap(Assert.Single(Rows<WorldWarReportItem>(OpenList().WarWrapContent)).OpenButton);
        var page = game.Await<WorldWarUI>(Page);
        Assert.Equal(("WorldWarStartUI_DefenseTag", false), (page.PlayerInfo.BattleTag.SpriteName, page.EnterBtn.Node.Active));
        // Unlike in the player's own wars, no message box is closed here, neither after the
        // declaration nor after the start.
        Skip(Front.SecondsToPrepare);
        game.Until(() => page.EnterBtn.Node.Active);
        game.Settle();
        Enter(page);
        AwaitField();
        Tick(3);
        Assert.Equal((id, 0), (War.WorldWarId, War.MyForces.Count));
        Keep("war-onlooker");
    }

    [Fact]
    public void A_defender_sees_his_city_fall_and_the_adviser_leads_him_to_his_camp()
    {
        StageWar(attacks: false);
        PutNewsAway();
        // The enemy attacks here, so City2 is the player's own city and must belong to the enemy
        // in the end.
        var city = WorldData.Instance.GetWorldWar(WarId)!.City2;
        Tap(Report.WorldWarButton);
        var page = game.Await<WorldWarUI>(Page);
        Assert.Equal(("WorldWarStartUI_DefenseTag", Util.CityName(city), "7"), (page.PlayerInfo.BattleTag.SpriteName, page.PlayerInfo.CityName.Text, page.PlayerInfo.TeamNum.Text));
        OnField(static field => field.Victor = Side.Attacker);
        Skip(60);
        game.Until(() => page.EndTip.Active);
        PutNewsAway();
        Assert.Equal((true, true, (int)Enemy), (page.PlayerInfo.LoseTag.Active, page.EnemyInfo.WinTag.Active, WorldData.Instance.Cities[city].Force));
        Keep("war-lost");
        Tap(page.HistoryBtn);
        var list = game.Await<WorldWarListUI>(List);
        Tap(list.Tabs[2]);
        Assert.Equal(
            [WorldWarRecordType.occupyMyCity, WorldWarRecordType.startWarEnemy], LocalWorldWarRecordData.Instance.GetTodayRecord().Select(static line => line.RecordType));
        Tap(list.AssistantButton);
        Tap(game.Await<AssistantUI>(PAGE_ASSISTANT).AdvantureButton);
        game.Await(PAGE_CAMP);
    }

    [Fact]
    public void A_developer_applies_for_a_war_withdraws_and_declares_it()
    {
        // Pairs each city of the player's country with every city and takes the first pair between
        // which the server would allow a war on a plain. The test thus doesn't depend on fixed
        // cities, but it fails here if no such pair exists.
        var (from, to) = Look(static ruler => ruler.Realm.Land.Cities.Where(static city => city.Force == OwnCountry)
            .SelectMany(city => ruler.Realm.Land.Cities.Select(other => (From: city.CityId, To: other.CityId)))
            .First(front => ruler.Realm.Get<Front>().Obstacle(front.From, front.To, Plain) == Protocol.ErrorCode.NoError));
        MenuManager.Instance.showPage(PAGE_WORLD_WAR_APPLICATION);
        var page = game.Await<WorldWarApplicationUI>(PAGE_WORLD_WAR_APPLICATION);
        var form = page.AddPage;
        Tap(page.JoinButton);
        Assert.Equal(("120", "0.5"), (form.City1.Value, form.Percent.Value));
        // The form's default values don't make a valid application, so the first attempt must be
        // answered with an error.
        Tap(form.SubmitButton);
        Assert.True(PlayedGame.Sees("Error"));
        Dismiss();
        form.Force1.Value = $"{OwnCountry}";
        form.City1.Value = $"{from}";
        form.City2.Value = $"{to}";
        Tap(form.SubmitButton);
        Assert.Equal("0.50", Assert.Single(Rows<WorldWarApplicationApplication>(page.ApplicationWrapContent)).PercentLabel.Text);
        Keep("war-applications");
        Tap(page.DismissButton);
        page.RemovePage.Force.Value = $"{OwnCountry}";
        Tap(page.RemovePage.SubmitButton);
        Assert.Empty(Rows<WorldWarApplicationApplication>(page.ApplicationWrapContent));

        // From here on the server accepts developer commands. Without this, the form only files an
        // application; with it, it can add soldiers and declare the war itself.
        game.World.Interference.TakesDeveloperCommands = true;
        Tap(page.JoinButton);
        var before = Look(static ruler => ruler.Realm.Land.Cities.Sum(static city => city.Reserver));
        form.SoldiersValue.Value = "10";
        Tap(form.AddButton);
        Tap(form.AllCitySelectButton);
        Tap(form.AddButton);
        Agree();
        game.Settle();
        // The first tap gives 10 soldiers to one city, the second gives 10 to every city. With 40
        // cities the total would grow by 10 * (1 + 40) = 410.
        Assert.Equal(before + 10 * (1 + WorldData.Instance.Cities.Count), Look(static ruler => ruler.Realm.Land.Cities.Sum(static city => city.Reserver)));
        Tap(form.SelectButton);
        Keep("war-application-form");
        Tap(form.SubmitButton);
        // A range is checked, because some seconds of the countdown may already have run.
        Assert.InRange(Assert.Single(WorldData.Instance.WorldWars.Values).StartLeftTime, 50, 55);
    }

    [Theory]
    [InlineData(35, 12, 36)]
    [InlineData(4, 6, 12)]
    public void The_way_of_an_army_is_a_ribbon_that_counts_its_length(float length, int corners, int indices)
    {
        // The way runs straight along Z. Its last two corners lie at X = -2 and X = 2, which makes
        // the ribbon 4 wide, and the last texture coordinate equals the length, for example 35, so
        // the pattern follows the distance and isn't stretched.
        var mesh = WorldWarRoadGenerator.Generate([Vector3.Zero, new Vector3(0, 0, length)]);
        Assert.Equal((corners, indices), (mesh.Positions.Length, mesh.Indices.Length));
        Assert.Equal(length, mesh.Uvs[^1].Y, 0.01f);
        Assert.Equal((-2, 2), (mesh.Positions[^2].X, mesh.Positions[^1].X));
    }

    /// <summary>
    /// Lets server time pass, then sets the client's clock to the server's and settles. Without the
    /// second step the client's countdowns would lag behind the skipped time.
    /// </summary>
    private void Skip(uint seconds)
    {
        game.World.Pass(TimeSpan.FromSeconds(seconds));
        Timer.setServerTime((int)Look(static ruler => ruler.Realm.Now));
        game.Settle();
    }

    /// <summary>
    /// Waits for a message box and closes it, so it fails if none comes. With a key it first checks
    /// that the box shows this text. One call closes one box.
    /// </summary>
    private void Dismiss(string? key = null)
    {
        game.Await(Box);
        Assert.True(key == null || PlayedGame.Sees(Util._T(key)));
        Back(Box);
    }

    private void Agree()
    {
        game.Await(PAGE_MESSAGEBOX_CONFIRM);
        game.Tap("YesButton");
    }

    /// <summary>
    /// Enters a war in which the player has no team: the game asks first, and the answer is yes.
    /// Returns without waiting for the siege, since the entry may also be refused; the caller
    /// awaits either the field or a message.
    /// </summary>
    private void Enter(WorldWarUI page)
    {
        Tap(page.EnterBtn);
        game.See(Util._T("LOC_UI_WORLD_WAR_COFIRM"));
        Agree();
    }

    private WorldWarListUI OpenList()
    {
        Tap(PlayedGame.Find<MiniMapMenu>(PAGE_MINI_MAP)[TopButton.BUTTON_ASSISTANT]);
        return game.Await<WorldWarListUI>(List);
    }

    /// <summary>
    /// Needs an open war page, the player in first place and at least one other attacker with a
    /// button. Closes what it opens, so the caller can go on with the same page.
    /// </summary>
    private void SeeRanking(WorldWarUI page)
    {
        Tap(page.RankBtn);
        var ranking = game.Await<WorldWarRankUI>(PAGE_WORLD_WAR_RANK);
        Assert.Equal(Util.Fill("LOC_UI_PVP_RANK_VALUE", 1), ranking.LeftSelfEntry.Rank.Text);
        Assert.True(Rows<WorldWarRankItem>(ranking.RankWrapContent)[0].Item1.Myself.Active);
        Keep("war-ranking");
        // Tap the first attacker who isn't the player. Rows without an attacker have no button.
        Tap(Rows<WorldWarRankItem>(ranking.RankWrapContent).Select(static row => row.Item1).First(static line => line.ClickButton.Node.Active && !line.Myself.Active).ClickButton);
        game.Await(PAGE_CHAT_FRIEND_POPUP);
        Keep("war-ranking-player");
        Back(PAGE_CHAT_FRIEND_POPUP);
        Back(PAGE_WORLD_WAR_RANK);
    }
}
