/*
 * Declares wars and captures points in the game's world, then checks whether the news comes as a
 * message box, waits, or only joins the message list. Each test creates and disposes its own game,
 * because the starting point differs: PlayedRuler for the advanced player, PlayedGame with BeginAt
 * for a new one. The war tests call MakeAllCitiesAttackable before DeclareWar.
 */
using Hufu.Game.Core;
using Hufu.Game.Startup;
using Hufu.Game.Teams;
using Hufu.Game.Ui;
using Hufu.Game.World;
using Hufu.LocalServer.Sieges;
using Hufu.Play.Tests.Duel;
using Hufu.Play.Tests.Guide;
using Hufu.Tables;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Play.Tests.World;

/// <summary>
/// Tests the messages about wars and captured resource points. The news of a war must not interrupt a duel or a new player's tutorial.
/// </summary>
public sealed class WarNewsTests
{
    private const int EasyTrainer = 1001;
    private const string FullDisk = "The disk is full.";

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_notice_of_a_war_names_both_sides_and_doesn_t_appear_during_the_tutorial(bool isNewcomer)
    {
        using var game = isNewcomer ? new PlayedGame() : new PlayedRuler();
        if (isNewcomer)
            game.BeginAt(row: 12);
        game.Settle();
        MakeAllCitiesAttackable(game);
        var own = (uint)PlayerData.Instance.ForceId;
        var lords = Util._T($"LOC_FORCE_NAME_{StagedWars.Lords}");
        var news = Util.Fill("LOC_WORLD_WAR_PREPARE", Util._T($"LOC_FORCE_NAME_{own}"), lords);
        game.World.DeclareWar(by: own);
        game.Settle();
        Assert.Equal(!isNewcomer, MenuManager.Instance.isPageShowed(PAGE_MESSAGEBOX));
        if (isNewcomer)
        {
            // The news isn't lost for a newcomer: it must stand exactly once among the last ten
            // messages, only without a box.
            Assert.Single(PlayerData.Instance.MostRecentAllMessage(10), line => line.Message == news);
            return;
        }

        PlayedGame.Keep("war-news");
        game.See(news);
        MenuManager.Instance.hidePage(PAGE_MESSAGEBOX);

        // Notices also appear above an open page.
        MenuManager.Instance.showPage(PAGE_TEAM);
        game.Await(PAGE_TEAM);
        // Lets the whole time of preparation pass, so that the war begins while the team page is
        // open.
        game.World.Pass(TimeSpan.FromSeconds(Wars.SecondsToPrepare));
        game.See(Util.Fill("LOC_WORLD_WAR_START", Util._T($"LOC_FORCE_NAME_{own}"), lords));
        Assert.True(MenuManager.Instance.isPageShowed(PAGE_TEAM));
    }

    [Fact]
    public void News_of_wars_wait_until_the_player_s_duel_is_over()
    {
        using var game = new PlayedRuler();
        MakeAllCitiesAttackable(game);
        MenuHelper.ShowVSChooseHeroPage(VSType.TRAINNING, EasyTrainer);
        game.PickChampion();
        game.RideOut();
        PlayedDuel.Plan(VSInputType.DEFENCE);
        game.World.DeclareWar(by: (uint)PlayerData.Instance.ForceId);
        MachineNotices.Tell(FullDisk);
        PlayedGame.Step(60);
        // One plan before the news and two after it make three rounds. The count below would
        // differ if a notice had interrupted the input.
        PlayedDuel.Plan(VSInputType.DEFENCE, VSInputType.ATTACK);
        Assert.Equal(3, PlayedDuel.Stage.CurrentInputRound);

        game.LeaveDuel(game.AwaitResult().ReturnButton);
        // The war was declared before this notice was told, yet the notice is seen first. The news
        // of the war is expected once this box is closed.
        game.See(FullDisk);
        MenuManager.Instance.hidePage(PAGE_MESSAGEBOX);
        game.See(Util.Fill("LOC_WORLD_WAR_PREPARE", ForceLook.Name(PlayerData.Instance.ForceId), Util._T($"LOC_FORCE_NAME_{StagedWars.Lords}")));
    }

    [Fact]
    public void Whoever_has_no_camp_yet_reads_near_which_city_a_point_was_taken()
    {
        using var game = new PlayedGame();
        game.BeginAt(row: 1);
        // The keys are copied, so the loop doesn't depend on the collection while points change
        // their force.
        foreach (var point in WorldData.Instance.Resources.Keys.ToArray())
        {
            ForceResourceNotification.Instance.notifyResourceForceChange(point, force: 5);
            var city = Util.CityName(Util.GetResourceNearCityIdByResourceId(point));
            // Only the latest message is read, so it must belong to the point of this round.
            Assert.Contains(city, Assert.Single(PlayerData.Instance.MostRecentAllMessage(1)).Message, StringComparison.Ordinal);
        }
    }

    /// <summary>
    /// Sets every city to level 1, so that a war doesn't depend on the levels in the prepared data.
    /// </summary>
    private static void MakeAllCitiesAttackable(PlayedGame game) =>
        game.World.Arrange(static realm => realm.Land.Cities.ToList().ForEach(static city => city.Level = 1));
}
