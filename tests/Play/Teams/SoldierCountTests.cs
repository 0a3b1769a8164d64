/*
 * Compares one number, the soldiers of a full group of heroes, between the servers' calculation
 * and the pages that show it. The servers' count is read first through HeroWorth. The same heroes
 * are then put into each kind of formation, and each page has to show that count.
 */
using Hufu.Game.State;
using Hufu.Game.Ui;
using Hufu.LocalServer.Heroes;
using Hufu.LocalServer.Teams;
using Hufu.Pages.Battle;
using Hufu.Pages.Teams;
using NetMsg;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Play.Tests.Teams;

/// <summary>Checks that all pages and the servers count the same number of soldiers for a group of heroes.</summary>
public sealed class SoldierCountTests : TeamJourney
{
    [Fact]
    public void Every_page_shows_the_soldiers_that_the_servers_count()
    {
        var heroes = Player.Heroes.Take(PlayerData.FormationMemberNumber).ToArray();
        var ids = heroes.Select(static hero => (ulong)hero.UID).ToArray();
        var (counted, rounded) = Look(ruler =>
        {
            var worths = HeroWorth.Of(ruler, [.. ids.Select(ruler.Heroes.Find).OfType<HeroInfo>()]);
            // The first value adds up the health and divides once; the second divides for each
            // hero. With 10 health per soldier, shares of 15 and 15 give 3 and 2.
            return (worths.Sum(static hero => hero.SoldierHealth) / HeroWorth.HealthPerSoldier, worths.Sum(static hero => hero.SoldierHealth / HeroWorth.HealthPerSoldier));
        });
        // Without a difference between the two values, the test could not notice a page that
        // rounds for each hero.
        Assert.True(rounded < counted, "These heroes' shares go up in whole soldiers: it doesn't matter how the rest is counted.");
        Arrange(ruler =>
        {
            // The other teams are emptied, so the heroes sit in team 0 only.
            for (var team = 0; team < LocalServer.Account.Player.TeamCount; team++)
                new Troop(ruler, team).Seat(team == 0 ? ids : []);
        });
        Assert.Equal(counted, Player.TeamSetting[0]!.GetTotalSoldier());

        foreach (var (kind, row, put, battle) in ((TroopPageType, int, Action<int, int, LocalHeroData?>, EnterBattleType?)[])
        [
            (TroopPageType.TEAM, 0, Player.ChangeTeamSetting, null),
            (TroopPageType.MINI_WORLDWAR_TEAM, 0, Player.ChangeMiniWorldWarTeam, null),
            (TroopPageType.PVE, 0, Player.ChangeFormationSetting, EnterBattleType.Pve),
            (TroopPageType.PVP, 0, Player.ChangePvpFormationSetting, EnterBattleType.PvpAttack),
            (TroopPageType.PVP, 1, Player.ChangePvpFormationSetting, EnterBattleType.PvpDefense),
        ])
        {
            foreach (var (place, hero) in heroes.Index())
                put(row, place, hero);
            MenuHelper.ShowTroopPage(kind, row);
            var troop = game.Await<TroopSettingUI>(PAGE_TROOP_SETTING_UI);
            // The kind is on both sides only to name the failing case in the message.
            Assert.Equal((kind, $"{counted}"), (kind, troop.SoldierLabel.Text));
            Keep($"soldiers-{kind}-{row}");
            Back(PAGE_TROOP_SETTING_UI);
            // Team formations have no battle type, so they have no second page to check.
            if (battle == null)
                continue;
            MenuHelper.ShowPvpFormationSettings(battleType: battle.Value);
            var page = game.Await<PvpFormationSettingUI>(PAGE_PVP_FORMATION_SETTING);
            Assert.Equal((battle, $"{counted}"), (battle, page.Team.SoldierNumber.Text));
            Keep($"soldiers-{battle}");
            Back(PAGE_PVP_FORMATION_SETTING);
        }
    }
}
