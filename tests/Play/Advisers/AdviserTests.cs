/*
 * Seats heroes as advisers and gives them errands: quests, gathering and fights at a border.
 * Heroes are appointed on the council page, an errand is begun from its row there or from the
 * dispatch page of a team, and Pass lets game time go by until the errand is stopped or its
 * earnings are taken. A hero must hold a seat before work can be given to him. The tests compare
 * the pages with the player's data and with the marches on the server.
 */
using Hufu.Game.Core;
using Hufu.Game.World;
using Hufu.LocalServer.World;
using Hufu.Pages.Advisers;
using Hufu.Pages.Main;
using Hufu.Pages.Teams;
using Hufu.Play.Tests.World;
using Hufu.Tables;
using Shareproto;
using ResourceType = Hufu.Tables.ResourceType;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Play.Tests.Advisers;

/// <summary>Tests advisers: the player opens their page from the main screen, appoints heroes, and collects what they earn.</summary>
public sealed class AdviserTests : WorldJourney
{
    private const string Panel = PAGE_MILITARYGUIDE;
    private const string Seats = PAGE_MILITARY_AGENCY_FIELD;
    private const int BuildingTime = 30;

    /// <summary>
    /// A bag without decrees has no such item at all, which counts as 0.
    /// </summary>
    private static int Decrees => Player.GetPropListOfType(ItemType.ITEM_GOVERNMENT_DECREE).FirstOrDefault()?.Number ?? 0;

    [Fact]
    public void A_hero_takes_a_seat_strengthens_the_realm_and_does_the_city_halls_quests()
    {
        var button = PlayedGame.Find<MainUI>(PAGE_MAIN).AdviserButton;
        Assert.True(button.Node.Get<MainButton>()!.Tip.Active);
        var page = Open();
        Keep("advisers-empty");
        Refused(Row(page, "LOC_ADVISER_QUESTS").BeginButton.Node, "LOC_ADVISER_NOBODY");

        // Taken before anybody has a seat, so the check below measures what both heroes bring
        // together: -0.05, compared to three decimals.
        var before = Look(static ruler => Bonuses.Of(ruler, BuildingTime).Percent);
        Tap(page.CouncilPage.Seats[0].SeatButton);
        Keep("advisers-choice");
        Appoint(page.Choice, 7);
        Tap(page.CouncilPage.Seats[1].SeatButton);
        Appoint(page.Choice, 23);
        Keep("advisers-seated");
        Assert.Equal((true, false), (Player.IsHaveAgent, button.Node.Get<MainButton>()!.Tip.Active));
        Assert.Equal(-0.05f, Look(static ruler => Bonuses.Of(ruler, BuildingTime).Percent) - before, 3);

        // Beginning costs three decrees. After 61 minutes two of six quests are done, and stopping
        // brings one decree back, so two are missing in the end.
        var decrees = Decrees;
        Tap(Row(page, "LOC_ADVISER_QUESTS").BeginButton);
        var seats = game.Await<MilitaryAgencyFieldPanelUI>(Seats);
        Keep("advisers-who");
        Tap(seats.Seats[1].TrustButton!);
        Assert.Equal((decrees - 3, true), (Decrees, page.CouncilPage.Seats[1].SeatButton.Disabled));
        Pass(TimeSpan.FromMinutes(61));
        Keep("advisers-at-work");
        Assert.True(PlayedGame.Sees(Util.Fill("LOC_ADVISER_QUESTS_DONE", 2, 6)));
        Tap(Row(page, "LOC_ADVISER_QUESTS").StopButton);
        Agree();
        TakeAward();
        Assert.Equal(decrees - 2, Decrees);

        Tap(Row(page, "LOC_ADVISER_QUESTS").BeginButton);
        // At two quests an hour, six take three hours, so four are enough to finish the errand.
        Pass(TimeSpan.FromHours(4));
        Keep("advisers-done");
        var merit = Player.Contribution;
        Tap(Row(page, "LOC_ADVISER_QUESTS").TakeButton);
        TakeAward();
        Assert.True(Player.Contribution > merit && Row(page, "LOC_ADVISER_QUESTS").BeginButton.Node.Active);
    }

    [Fact]
    public void Teams_gather_for_an_adviser_until_his_day_is_over_and_their_loads_are_paid_once()
    {
        var page = Open();
        Seat(7);
        page = Open();
        Tap(Row(page, "LOC_ADVISER_GATHERING").BeginButton);
        Choose(1);
        Tap(game.Await<MilitaryAgencyFieldPanelUI>(Seats).Seats[0].TrustButton!);
        var plan = game.Await<MilitaryAgentGatherDetailUI>(PAGE_MILITARY_AGENT_GATHER_DETAIL_UI);
        Tap(plan.Kinds[1]);
        Assert.Same(ResourcePainting.Of(ResourceType.RESOURCE_WOOD), plan.Picture.Texture);
        Keep("advisers-gathering");
        // Gathered wood is kept with the errand and not paid while it grows. This number must hold
        // until TakeButton is tapped, and then rise by the load once.
        var wood = Player.Wood;
        Tap(plan.SendButton);
        Assert.Equal((false, RunTargetType.RunToResource), (IsUp(Dispatch), Look(static ruler => ruler.Get<Marches>()[1]!.Route.RunTarget)));
        Pass(TimeSpan.FromHours(8));
        // After the lost link the client has to learn of the errand from the server again, and the
        // team must still count as busy.
        game.LoseLinkInWorld();
        page = Open();
        Keep("advisers-gathered");
        Assert.Equal((wood, false), (Player.Wood, Util.CanTeamMove(1)));

        // With the 8 hours before, 32 have passed, more than the adviser's day. The errand is
        // Finished, but its load is still unpaid.
        Pass(TimeSpan.FromHours(24));
        var done = Player.AgentData.Single();
        var load = done.Items.Item.Single(static heap => heap.Type == (uint)AwardItemType.WOOD).Num;
        Assert.Equal((WorkAgentStatus.Finished, wood), (done.Status, Player.Wood));
        var row = PlayedGame.Find<TeamRows>(PAGE_MAIN).Items[1];
        Assert.True(row.AgentFinish.Active);
        Back(Panel);
        var point = Player.Resources.Values.MaxBy(static point => point.Info.ResourceNum)!.Info.Uid;
        TapOnMap(WorldResourceManager.Instance!.GetPlayerResource(point)!.Node);
        Tap(game.Await<PlayerResourceUI>(PAGE_PLAYER_RESOURCE).ExploitButton);
        // Choosing a team whose finished work waits to be collected leads to the advisers' page
        // and not to a new march.
        Tap(Rows<Game.Teams.TeamInfoTeam>(game.Await<PlayerResourceChooseUI>(Dispatch).TeamWrapContent)[1]);
        game.Await(Panel);
        Tap(Row(page, "LOC_ADVISER_GATHERING").TakeButton);
        TakeAward();
        Assert.Equal((wood + (int)load, 0, false), (Player.Wood, Player.AgentData.Count, row.AgentFinish.Active));
    }

    [Fact]
    public void A_team_fights_at_a_border_for_an_adviser_and_is_called_back_from_its_own_card()
    {
        const int Neighbour = 18;
        Arrange(static ruler => ruler.Realm.Land.City(Neighbour)!.Level = 1);
        Tap(TapCity(Neighbour).AttackButton);
        Agree();
        Choose(0);
        Agree();
        // Nobody has a seat yet, so the confirmed question leads to the advisers' page. Seat
        // closes that page again, and the dispatch page below it is used once more.
        Seat(7);
        Tap(game.Await<PlayerResourceChooseUI>(Dispatch).AgentButton);
        Tap(game.Await<MilitaryAgencyFieldPanelUI>(Seats).Seats[0].TrustButton!);
        var plan = game.Await<MilitaryAgentBorderDetailUI>(PAGE_MILITARY_AGENT_BORDER_DETAIL_UI);
        Keep("advisers-border");
        Tap(plan.SendButton);
        LetArrive(0);
        Pass(TimeSpan.FromSeconds(61));
        // Counted before the errand is stopped, because AgentData is empty once the award is
        // taken.
        var spoils = Player.AgentData.Single().Items.Item.Count;
        Tap(PlayedGame.Find<TeamRows>(PAGE_MAIN).Items[0]);
        var card = game.Await<TeamOperationUI>(PAGE_TEAM_OPERATION);
        Keep("advisers-team");
        Tap(card.AgentDetailBtn);
        Keep("advisers-border-work");
        Tap(Row(game.Await<MilitaryGuidePanelUI>(Panel), "LOC_ADVISER_BORDER").StopButton);
        Agree();
        Assert.True(spoils > 0, "The victory has brought nothing.");
        TakeAward();
        Assert.Equal((0, RunTargetType.RunToCity), (Player.AgentData.Count, Look(static ruler => ruler.Get<Marches>()[0]!.Route.RunTarget)));
    }

    /// <summary>
    /// Titles are compared by their beginning, so more text may follow the name of the errand. The
    /// row is looked up anew for each step, as its buttons change with the state of the errand.
    /// </summary>
    private static ErrandRow Row(MilitaryGuidePanelUI page, string kind) =>
        Rows<ErrandRow>(page.CouncilPage.ErrandWrapContent).Single(row => row.Title.Text.StartsWith(Util._T(kind), StringComparison.Ordinal));

    private MilitaryGuidePanelUI Open()
    {
        Tap(PlayedGame.Find<MainUI>(PAGE_MAIN).AdviserButton);
        return game.Await<MilitaryGuidePanelUI>(Panel);
    }

    /// <summary>
    /// Finds the candidate by the name shown, which must occur exactly once among the rows laid
    /// out, or Single throws.
    /// </summary>
    private void Appoint(AdviserChoice choice, int heroClass) => Tap(
        Rows<AdviserCandidate>(choice.CandidateWrapContent).Single(row => row.Name.Text == Util.sGetHeroNameByClass(heroClass)).AppointButton);

    /// <summary>
    /// Needs the advisers' page to be up already and leaves it closed, so a caller who wants to go
    /// on there must call Open again.
    /// </summary>
    private void Seat(int heroClass)
    {
        var page = game.Await<MilitaryGuidePanelUI>(Panel);
        Tap(page.CouncilPage.Seats[0].SeatButton);
        Appoint(page.Choice, heroClass);
        Back(Panel);
    }

    private void Agree()
    {
        game.Await(PAGE_MESSAGEBOX_CONFIRM);
        game.TapText(Util._T("LOC_UI_FONT_SANS_COMMON_OK_LABEL"));
        // Waits for the box to go, so that the caller's next step doesn't meet it while it is
        // still closing.
        game.AwaitGone(PAGE_MESSAGEBOX_CONFIRM);
    }

    /// <summary>Selects a team and puts an adviser in charge of it.</summary>
    private void Choose(int team)
    {
        var page = game.Await<PlayerResourceChooseUI>(Dispatch);
        Tap(Rows<Game.Teams.TeamInfoTeam>(page.TeamWrapContent).Single(row => row.TeamIndex == team));
        Keep("advisers-dispatch");
        Tap(page.AgentButton);
    }
}
