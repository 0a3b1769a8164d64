/*
 * Compares the client's PlayerData before and after requests to the servers, and records which
 * change events a purchase raises. Tell turns the data into lines of text, so a failed comparison
 * names the figure that differs. The tests share one running game through the class fixture, so a
 * change made by one is still there for the next.
 */
using Hufu.Game.Net;
using Hufu.Game.State;

namespace Hufu.Play.Tests;

/// <summary>Checks that the client's data about the player always matches the servers' data.</summary>
public sealed class PlayerModelTests(PlayedRuler game) : IClassFixture<PlayedRuler>
{
    private static PlayerData Player => PlayerData.Instance;

    [Fact]
    public void Separate_requests_return_the_same_data_as_the_login()
    {
        // Taken before any request, so it holds what the login alone delivered.
        var entry = Tell();
        NetHelper.reqHeroFormation();
        NetHelper.reqTeamInfo();
        NetHelper.reqQuestList();
        NetHelper.reqHeroFriendship();
        NetHelper.reqGeneralSoul();
        NetHelper.reqHeroLearnCD();
        NetHelper.reqBanquetInfo();
        NetHelper.reqResourceInfo();
        NetHelper.reqCycleBattle();
        NetHelper.reqBioHeroInfo();
        NetHelper.reqBioCountryInfo();
        NetHelper.reqGoal();
        NetHelper.reqSkillFragmnet();
        for (var team = 0; team < Player.TeamMoveData.Length; team++)
            NetHelper.reqTeamRunPath(team);
        game.Settle();

        // A figure of zero would match even if its request brought nothing. The space in " 0"
        // keeps numbers such as 10 from being caught.
        Assert.DoesNotContain(entry, static figure => figure.EndsWith(" 0", StringComparison.Ordinal));
        Assert.Equal(entry, Tell());
    }

    [Fact]
    public void A_purchase_arrives_everywhere_once()
    {
        const int Shop = 1;
        NetHelper.reqShopItem(Shop);
        game.Settle();
        // The listeners are added only after the shop's data has arrived, so its own events aren't
        // counted.
        var heard = new List<string>();
        Player.OnItemsChanged.Add((_, _) => heard.Add("items"));
        Player.OnShopChanged.Add(() => heard.Add("shop"));
        Player.OnNormalMoneyChanged.Add((_, _) => heard.Add("coins"));
        Player.OnSpecialMoneyChanged.Add((_, _) => heard.Add("gold"));
        NetHelper.reqBuyShop(Shop, 0, 1, callback: null);
        game.Settle();
        // Sorted, because the order of arrival doesn't matter. An event raised twice would appear
        // twice, and "gold" would show that the wrong money was touched.
        Assert.Equal(["coins", "items", "shop"], heard.Order());
    }

    /// <summary>
    /// Counts only filled places in formations and teams. A missing team yields null, which Sum
    /// skips.
    /// </summary>
    private static string[] Tell() =>
    [
        $"heroes {Player.Heroes.Count}",
        $"things {Player.Props.Sum(static prop => prop.Number)}",
        $"in formations {Player.FormationSetting.Cast<LocalHeroData?>().Count(static hero => hero != null)}",
        $"in teams {Player.TeamSetting.Sum(static team => team?.Team.Count(static hero => hero != null))}",
        $"quests {string.Join(' ', Player.Quest.Select(static quest => quest.UID))}",
        $"friendship {Player.HeroFriendship.Count}",
        $"souls {Player.GeneralSoul.Count}",
        $"feasts {Player.Banquets.Count}",
        $"resource points {Player.Resources.Count}",
        $"round {Player.CycleBattleData.CurrentRound}",
        $"lives {Player.BioHeros.Count}",
        $"countries {Player.BiographyData.CountryData.Count}",
        $"chapters {Player.GoalPlayerData.ChapterGoals.Count}",
        $"fragments {Player.SkillFragments.Count}",
        $"on the road {Player.TeamMoveData.Count(static march => march is { IsOut: true })}",
    ];
}
