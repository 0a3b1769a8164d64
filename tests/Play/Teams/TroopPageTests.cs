/*
 * Plays the team page through taps and checks its labels against the player's data and the local
 * server's state. A test prepares the server with Arrange, opens the page from the main screen or
 * through MenuHelper, and stores it in the shared field page, which Cards and both forms of Card
 * read. Changes made on the page are checked on the server only after Back has closed it. Card
 * scrolls the hero list, so a card is looked up again for each tap instead of being kept.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.State;
using Hufu.Game.Ui;
using Hufu.LocalServer.Arena;
using Hufu.LocalServer.Heroes;
using Hufu.LocalServer.Teams;
using Hufu.LocalServer.World;
using Hufu.Pages.Main;
using Hufu.Pages.Teams;
using Hufu.Tables;
using Shareproto;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Play.Tests.Teams;

/// <summary>Tests the page on which players put heroes into teams and formations.</summary>
public sealed class TroopPageTests : TeamJourney
{
    private const string Page = PAGE_TROOP_SETTING_UI;

    /// <summary>Ids of three heroes who get a bonus if they are in the same team. The game calls such a bonus a fate.</summary>
    private static readonly int[] brothers = [1, 2, 3];

    /// <summary>
    /// Null until a test has opened the page. Cards and Card fail before that.
    /// </summary>
    private TroopSettingUI page = null!;

    /// <summary>
    /// Read anew at each use, because sorting and scrolling change which hero a row shows.
    /// </summary>
    private List<TroopHeroEntry> Cards => Rows<TroopHeroEntry>(page.Heroes.HeroWrapContent);

    [Fact]
    public void A_team_is_formed_with_its_fate_and_gets_the_soldiers_that_the_page_has_shown()
    {
        // Team 0 starts empty, so that the fate counts below depend only on the taps.
        Arrange(ruler => new Troop(ruler, 0).Seat([]));
        Tap(PlayedGame.Find<TeamRows>(PAGE_MAIN).Items[0]);
        page = game.Await<TroopSettingUI>(Page);
        Assert.Equal((false, true), (page.LeftSwhBtn.Active, page.RightSwhBtn.Active));
        var fate = Util._T(EffectFateTable.Instance.findById(1)!.Name);

        Tap(Card(brothers[0]));
        // The hint counts the card's own hero too: one brother in the team and this one make 2/3.
        // With two in the team, the third card would complete the fate, and shows the name without
        // a count.
        Assert.Contains(Card(brothers[1]).FateLabels, hint => hint.Node.ActiveInTree && hint.Text == $"{fate} 2/3");
        Tap(Card(brothers[1]));
        Assert.Contains(Card(brothers[2]).FateLabels, hint => hint.Node.ActiveInTree && hint.Text == fate);
        var missing = Util.sGetHeroNameByClass(brothers[2]);
        Assert.True(page.NextFate.Text.Contains(fate) && page.NextFate.Text.Contains(missing), "What the bond lacks is not said.");
        Keep("troop-hints");
        Tap(page.Heroes.ShowFateBtn);
        Assert.False(Card(brothers[2]).FateObj.Active);
        PlayedGame.Tap(Card(brothers[2]).Node);
        Keep("troop-fate");
        Assert.Equal((true, fate), (page.FateTip.EffectTip.Active, page.FateTip.FateNameLabel.Text));
        // The tip closes by itself, so its content has to be checked before this wait.
        game.Until(() => !page.FateTip.EffectTip.Active);
        Assert.Equal(page.PowerLabel.Text, page.FateTip.CurPowerNumber.Text);

        // These three values are read while the page is still open, because closing it moves the
        // soldiers. With a reserve of 1000 and 300 on the label, 700 must be left afterwards.
        var power = page.PowerLabel.Text;
        var soldiers = int.Parse(page.SoldierLabel.Text);
        var reserve = Player.Soldiers[0];
        Back(Page);
        Assert.Equal((power, (uint)soldiers), Look(ruler => ($"{new Troop(ruler, 0).Power}", new Troop(ruler, 0).Soldiers)));
        Assert.Equal(reserve - soldiers, Player.Soldiers[0]);
        // An empty place is null and never equals a soldier type, so the match must come from a
        // seated hero.
        Assert.Contains(Player.TeamSetting[0]!.Team, hero => hero?.BaseHeroData.SoldierType == Player.TeamSetting[0]!.TeamSoldierType);
    }

    [Fact]
    public void A_hero_moves_to_a_lower_team_each_refusal_says_its_reason_and_the_list_has_orders_and_views()
    {
        Arrange(ruler =>
        {
            // The second copy of a hero is expected at the end of the player's list, where the
            // SAME_HERO refusal below takes it from.
            Recruiting.Give(ruler, ruler.Heroes.First().Id);
            // This march is why the page refuses changes two steps to the right, at team 2.
            ruler.Get<Marches>().Send(2, RunTargetType.RunToBorder, 21);
        });
        Tap(PlayedGame.Find<TeamRows>(PAGE_MAIN).Items[0].LeaderIcon);
        page = game.Await<TroopSettingUI>(Page);
        var leader = Player.TeamSetting[0]!.Leader!;
        var mover = Player.TeamSetting[1]!.Leader!;
        Refused(Card(leader).Node, "LOC_ERROR_CODE_HERO_IS_IN_TEAM");
        Refused(Card(Player.Heroes[^1]).Node, "LOC_UI_TEAM_SETTING_SAME_HERO");
        Refused(Card(mover).Node, "LOC_UI_TEAM_REPLACE_TIP_1");

        // Takes two heroes out of team 1. The mover was refused before this, and can leave its
        // team afterwards.
        Tap(page.RightSwhBtn);
        Tap(page.Members[0]);
        Tap(page.Members[1]);
        Tap(page.RightSwhBtn);
        Refused(page.Members[0].Node, "LOC_UI_TEAM_INFO_FORMATION_ERROR");
        Refused(Card(mover).Node, "LOC_UI_TEAM_INFO_FORMATION_ERROR");
        Tap(page.LeftSwhBtn);
        Tap(page.LeftSwhBtn);
        // The same tap is tried at two levels: level 1 allows too few heroes, level 60 lets the
        // mover in. That fills team 0, so the next hero is refused.
        Arrange(ruler => ruler.Record.Level = 1);
        Refused(Card(mover).Node, "LOC_UI_FORMATION_SETTING_OVERLIMITNUM");
        Arrange(ruler => ruler.Record.Level = 60);
        Tap(Card(mover));
        Refused(Card(Player.Heroes[5]).Node, "LOC_UI_TEAM_FULL_TIP");

        Tap(page.Heroes.PowerSortBtn);
        var powers = Cards.ConvertAll(static card => card.HeroData.GetCurrentPowerOfBuff(FateTeamType.TEAM, 0));
        Assert.Equal(powers.OrderDescending(), powers);
        // One button steps through the views. The default view comes last, so the fourth tap must
        // lead back to the start.
        foreach (var view in new[] { Cards[0].FormationInfo!.Node, Cards[0].PropertyInfo!.Node, Cards[0].SkillInfo!.Node, Cards[0].DefaultInfo })
        {
            Tap(page.Heroes.SwitchBtn);
            Assert.True(view.Active);
            Keep($"troop-{view.Name}");
        }

        Back(Page);

        var teams = Look(ruler => ruler.Get<MarchingTeams>().All.Select(team => team.HeroId.ToArray()).ToArray());
        // An id of 0 is an empty place. The mover must be in the fifth place of team 0, with two
        // heroes left in team 1.
        Assert.Equal(((ulong)mover.UID, 2), (teams[0][4], teams[1].Count(id => id != 0)));
    }

    [Fact]
    public void Formations_keep_to_the_battles_limits_and_are_saved_for_their_kind_of_fight()
    {
        var first = Player.FormationSetting[0, 0]!;
        // Rows count from 0 and titles from 1, so row 1 is titled as formation 2.
        MenuHelper.ShowTroopPage(TroopPageType.PVE, 1, sex: SexType.FEMALE);
        page = game.Await<TroopSettingUI>(Page);
        Assert.Equal(Util._T("LOC_UI_FORMATION_SETTING_2"), page.TeamName.Text);
        var free = Player.Heroes.Skip(5).First(hero => hero.Sex == SexType.MALE);
        Refused(Card(free).Node, "LOC_UI_LIMIT_EVENT_SEX_UN_FULL");
        Back(Page);
        MenuHelper.ShowTroopPage(TroopPageType.PVE, 1, force: [-1]);
        // The field page is not set again here, so the next check relies on the page object from
        // the first opening.
        game.Await(Page);
        Refused(Card(free).Node, "LOC_UI_LIMIT_EVENT_FORCE_UN_FULL");
        Back(Page);

        Open(TroopPageType.PVE, 1);
        Tap(Card(free));
        Back(Page);
        Open(TroopPageType.PVE, 1);
        // A seated hero leads the list when the page opens. The order by time ignores this, and
        // puts the same hero at index 5.
        Assert.Same(free, Cards[0].HeroData);
        Tap(page.Heroes.TimeInSortBtn);
        Assert.Equal([first, free], [Cards[0].HeroData, Cards[5].HeroData]);
        Back(Page);
        Assert.Equal((ulong)free.UID, Look(ruler => ruler.Get<Formations>().All[1].HeroId[0]));

        // Each row is emptied first, so the tapped hero is its only member. Taking it out must be
        // refused, because a PVP team may not be empty.
        foreach (var row in new[] { 0, 1 })
        {
            for (var place = 0; place < PlayerData.FormationMemberNumber; place++)
                Player.ChangePvpFormationSetting(row, place, null);
            Open(TroopPageType.PVP, row);
            Assert.False(page.LeftSwhBtn.Active || page.RightSwhBtn.Active);
            Tap(Card(first));
            Refused(page.Members[0].Node, "LOC_UI_COMMON_PVP_TEAM_NOCAN_NULL");
            Back(Page);
            Assert.Contains((ulong)first.UID, Look(ruler => ruler.Get<ArenaPlace>().Teams[row].Herouid));
        }

        Open(TroopPageType.MINI_WORLDWAR_TEAM, 4);
        Tap(Card(first));
        Back(Page);
        Assert.Equal((uint)first.BaseHeroData.SoldierType, Look(ruler => (uint)ruler.Get<MarchingTeams>().Small[4].Type));
    }

    /// <summary>The heroes' cards must not move after a tap. Otherwise a second tap could hit another hero.</summary>
    [Fact]
    public void The_cards_on_the_troop_page_stay_in_their_places_while_heroes_are_added_and_removed()
    {
        Arrange(static ruler =>
        {
            for (var team = 0; team < LocalServer.Account.Player.TeamCount; team++)
                new Troop(ruler, team).Seat([]);
        });
        Open(TroopPageType.TEAM, 0);
        Button[] orders = [page.Heroes.StarSortBtn, page.Heroes.PowerSortBtn, page.Heroes.TimeInSortBtn];
        // The page opens with the first order selected, so that one is checked without a tap.
        foreach (var order in orders)
        {
            if (order != orders[0])
                Tap(order);
            Assert.Same(order, Assert.Single(orders, static button => button.Selected));
            var places = Places();
            // Two heroes of the same class cannot share a team, hence the distinct classes. The
            // first two cards are skipped, because a card that jumped to the front would go
            // unnoticed if it was there already.
            var picked = Cards.DistinctBy(static card => card.HeroData.BaseHeroData.Class).Skip(2).Take(2).ToList();
            foreach (var card in picked)
            {
                PlayedGame.Tap(card.Node);
                game.Settle();
                Assert.Equal((places, true), (Places(), card.SelectFrame.Active));
            }

            Tap(page.Members[0]);
            Assert.Equal((places, false), (Places(), picked[0].SelectFrame.Active));
            // Empties the team again for the next order. The second hero is still in place 1,
            // although place 0 is free.
            Tap(page.Members[1]);
        }

        // Joined into one text, because lists inside the compared tuples would be compared by
        // reference.
        string Places() => string.Join(' ', Cards.Select(static card => card.HeroData.UID));
    }

    private void Open(TroopPageType kind, int row)
    {
        MenuHelper.ShowTroopPage(kind, row);
        page = game.Await<TroopSettingUI>(Page);
    }

    /// <summary>
    /// If the player owns several heroes of the class, this takes the first.
    /// </summary>
    private TroopHeroEntry Card(int heroClass) => Card(Player.Heroes.First(hero => hero.BaseHeroData.Class == heroClass));

    /// <summary>Scrolls to a hero's card and returns it.</summary>
    private TroopHeroEntry Card(LocalHeroData hero)
    {
        var list = page.Heroes.HeroWrapContent;
        // Single makes a hero who is missing from the list fail here, and not at a later tap. The
        // step lets the scrolling take effect before the rows are read again.
        list.MoveActualIndexPos(list.Items.Single(item => item.trans.Active && item.trans.Get<TroopHeroEntry>()!.HeroData == hero).actualIndex);
        PlayedGame.Step();
        return Cards.Single(card => card.HeroData == hero);
    }
}
