using System.Globalization;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Startup;
using Hufu.Game.Teams;
using Hufu.Game.Ui;
using Hufu.Game.World;
using Hufu.LocalServer;
using Hufu.LocalServer.Sieges;
using Hufu.LocalServer.World;
using Hufu.Pages.Main;
using Hufu.Pages.Wars;
using Hufu.Play.Tests.Duel;
using Hufu.Play.Tests.Guide;
using Hufu.Tables;
using Shareproto;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Play.Tests.World;

/// <summary>A war between countries is told to everybody, and keeps no newcomer from his guide.</summary>
public sealed class WarNewsTests
{
    private const int EasyTrainer = 1001;
    private const string FullDisk = "The disk is full.";

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Both_sides_are_named_and_the_guide_is_not_interrupted(bool isNewcomer)
    {
        using var game = isNewcomer ? new PlayedGame() : new PlayedRuler();
        if (isNewcomer)
            game.BeginAt(row: 12);
        game.Settle();

        // At first the countries have no right to attack a large city.
        game.World.Arrange(static realm => realm.Land.Cities.ToList().ForEach(static city => city.Level = 1));
        var own = (uint)PlayerData.Instance.ForceId;
        var lords = Util._T($"LOC_FORCE_NAME_{StagedWars.Lords}");
        var news = Util.Fill("LOC_WORLD_WAR_PREPARE", Util._T($"LOC_FORCE_NAME_{own}"), lords);
        var war = game.World.DeclareWar(by: own);
        game.Settle();
        var start = Timer.Now.AddSeconds(WorldData.Instance.GetWorldWar(war.Id)!.StartLeftTime).ToString("HH:mm", CultureInfo.InvariantCulture);
        var plan = Util.Fill("LOC_WORLD_WAR_PREPARE_CITY", Util._T($"LOC_FORCE_NAME_{own}"), Util.CityName((int)war.City2), start);
        Assert.Equal(!isNewcomer, MenuManager.Instance.isPageShowed(PAGE_MESSAGEBOX));
        if (!isNewcomer)
        {
            PlayedGame.Keep("war-news");
            Assert.True(PlayedGame.Sees(news) && PlayedGame.Sees(plan) && PlayedGame.Sees(Util._T("LOC_WORLD_WAR_JOIN")));
            game.World.Arrange(SampleNames.Ruler, ruler => ruler.Get<Marches>().Send(0, RunTargetType.RunToWorldWar, war.Id));
            MenuManager.Instance.hidePage(PAGE_MESSAGEBOX);
            game.Settle();

            // While he reads something else the news wait.
            MenuHelper.ShowMessageBoxPage(plan);
            game.World.Pass(TimeSpan.FromSeconds(Wars.SecondsToPrepare));
            game.Settle();
            Assert.False(PlayedGame.Sees(Util._T("LOC_WORLD_WAR_FOLLOW")));
            MenuManager.Instance.hidePage(PAGE_MESSAGEBOX);
            game.See(Util._T("LOC_WORLD_WAR_FOLLOW"));

            // Whoever reads them in his camp finds the way when he is back.
            var light = PlayedGame.Find<GoalHighlight>(PAGE_MAIN).QuadHint;
            var map = PlayedGame.Find<WorldWarReportUI>(PAGE_WORLD_WAR_REPORT);
            map.Node.Active = false;
            MenuManager.Instance.sendEvent(Const.UIEvents.EVENT_MAIN_UI_GOAL_REMOVE_GUIDE_EFFECT);
            MenuManager.Instance.hidePage(PAGE_MESSAGEBOX);
            game.Settle();
            Assert.Null(light.Target);
            map.Node.Active = true;
            game.Until(() => light.Target != null);
            return;
        }

        var line = Assert.Single(PlayerData.Instance.MostRecentAllMessage(10), line => line.Message.Contains(news, StringComparison.Ordinal));
        Assert.Contains(plan, line.Message, StringComparison.Ordinal);
    }

    [Fact]
    public void Whoever_taps_a_button_in_the_moment_in_which_they_come_up_is_led_there()
    {
        using var game = new PlayedRuler();
        game.World.Arrange(static realm => realm.Land.Cities.ToList().ForEach(static city => city.Level = 1));
        game.Settle();
        var troops = PlayedGame.Find<MainMenu>(PAGE_MAIN).Features.BottomButtons[5].Node.Position;
        game.World.DeclareWar(by: (uint)PlayerData.Instance.ForceId);
        game.Until(static () => MenuManager.Instance.getPageState(PAGE_MESSAGEBOX) == MenuPanel.Status.SHOWING);
        UiInput.UnseenSeconds = Startup.SecondsToSee;
        PlayedGame.TapOn(troops.X, troops.Y);
        game.Until(static () => MenuManager.Instance.isPageShowed(PAGE_TEAM));
        Assert.True(MenuManager.Instance.isPageShowed(PAGE_MESSAGEBOX));
    }

    [Fact]
    public void A_duellist_plans_on_and_reads_them_when_he_has_fought()
    {
        using var game = new PlayedRuler();
        game.World.Arrange(static realm => realm.Land.Cities.ToList().ForEach(static city => city.Level = 1));
        MenuHelper.ShowVSChooseHeroPage(VSType.TRAINNING, EasyTrainer);
        game.PickChampion();
        game.RideOut();
        PlayedDuel.Plan(VSInputType.DEFENCE);
        game.World.DeclareWar(by: (uint)PlayerData.Instance.ForceId);
        MachineNotices.Tell(FullDisk);
        PlayedGame.Step(60);
        PlayedDuel.Plan(VSInputType.DEFENCE, VSInputType.ATTACK);
        Assert.Equal(3, PlayedDuel.Stage.CurrentInputRound);

        game.LeaveDuel(game.AwaitResult().ReturnButton);
        game.TakeAward();
        game.See(FullDisk);
        MenuManager.Instance.hidePage(PAGE_MESSAGEBOX);
        game.See(Util._T("LOC_WORLD_WAR_JOIN"));
    }

    [Fact]
    public void Whoever_has_no_camp_yet_reads_near_which_city_a_point_was_taken()
    {
        using var game = new PlayedGame();
        game.BeginAt(row: 1);
        foreach (var point in WorldData.Instance.Resources.Keys.ToArray())
        {
            ForceResourceNotification.Instance.notifyResourceForceChange(point, force: 5);
            var city = Util.CityName(Util.GetResourceNearCityIdByResourceId(point));
            Assert.Contains(city, Assert.Single(PlayerData.Instance.MostRecentAllMessage(1)).Message, StringComparison.Ordinal);
        }
    }
}
