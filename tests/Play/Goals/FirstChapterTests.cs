/*
 * Plays a newcomer through the first chapter of goals and into the second, mostly by real taps and
 * partly by progress set in the world. Go opens the goal panel, taps a goal's button and follows
 * the lesson to its page; Claim opens the panel again and takes the award. Both reach the panel
 * through OpenPanel, which closes other pages first, so they can be called from wherever the last
 * step ended. A lesson that still runs has to be broken off before the test makes its own taps,
 * and waiting times are passed in world time.
 */
using Hufu.Engine;
using Hufu.Game.Levels;
using Hufu.Game.Teams;
using Hufu.Game.Ui;
using Hufu.LocalServer;
using Hufu.Pages.Adventures;
using Hufu.Pages.Battle;
using Hufu.Pages.Camp;
using Hufu.Pages.Goals;
using Hufu.Pages.Main;
using Hufu.Pages.Recruiting;
using Hufu.Pages.Teams;
using Hufu.Pages.World;
using Hufu.Tables;
using NetMsg;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Play.Tests.Goals;

/// <summary>Checks that a player who has just finished the tutorial can reach the first goals with what they have.</summary>
public sealed class FirstChapterTests : IDisposable
{
    private const string Panel = PAGE_GOAL_PANEL_UI;

    private readonly PlayedGame game = new();

    private static MenuManager Pages => MenuManager.Instance;

    private static CampUI Camp => PlayedGame.Find<CampUI>(PAGE_CAMP);

    private static GoalHighlight Light => PlayedGame.Find<GoalHighlight>(PAGE_MAIN);

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_newcomer_reaches_all_goals_of_the_first_chapter_by_playing_and_opens_the_second()
    {
        Arrive();
        PlayedGame.Keep("goal-newcomer");

        // The player has already upgraded the headquarters during the tutorial.
        Claim(GoalType.CAMP_BASE);
        // The card is on the main screen, and the goal panel that Claim opened has to be out of
        // the way before it can be tapped.
        game.CloseAll();
        Tap(PlayedGame.Find<GoalCard>(PAGE_MAIN));
        // Here the card itself has to lead to the next goal, so the test doesn't use Go. The
        // lesson is ended on arrival, so that the draw can be made freely.
        Lesson.Follow(game, until: PAGE_TAVERN_FEAST_UI);
        Lesson.BreakOff(game);
        Tap(game.Await<DrawsUI>(PAGE_TAVERN_FEAST_UI).Halls.First().OneButton);
        // The result page shows before its ending does, so both have to be there before the test
        // moves on.
        game.Until(static () => Pages.isPageShowed(DrawResult.Page) && PlayedGame.Find<FeastResult>(DrawResult.Page).Ending.Active);
        Claim(GoalType.FEAST);

        Go(GoalType.CYCLE_BATTLE);
        Lesson.BreakOff(game);
        Tap(game.Await<CycleBattleUI>(PAGE_CYCLE_BATTLE).StartButton);
        Tap(game.Await<CycleBattleRoundUI>(PAGE_CYCLE_BATTLE_ROUND).StartButton);
        Win();
        game.Await(PAGE_CYCLE_BATTLE_ROUND);
        Claim(GoalType.CYCLE_BATTLE);

        // Reach the goals for adventures, quests and the hero's level without playing. Other tests cover how to play these parts of the game.
        game.World.Arrange(SampleNames.Guided, static ruler =>
        {
            ruler.Heroes.First().Level = 5;
            ruler.Did(GoalType.ADVANTURE);
            ruler.Did(GoalType.QUEST, 5);
        });
        Claim(GoalType.ADVANTURE);
        Claim(GoalType.QUEST);
        Claim(GoalType.CHECK_HERO_LV);
        // The chapter's award can be taken only after all its goals are claimed. The chapter
        // number 2 below therefore also proves that the earlier claims worked.
        Tap(OpenPanel().AwardButton);
        Assert.Equal(2, PlayerData.Instance.GoalPlayerData.Chapter!.ChapterId);
        Assert.InRange(PlayerData.Instance.PlayerLevel, 4, 5);

        Hunt();
        Claim(GoalType.RESOURCE_SOILDER);
        Raise(GoalType.CAMP_BASE, CampType.BaseCamp);
        Go(GoalType.CAMP_COIN_TIMES);
        // Collects the coins once by hand to test the button, then adds the remaining count in the
        // world.
        Tap(Camp.Harvest.HintOf(CampType.MarketCamp).HintNode);
        game.World.Arrange(SampleNames.Guided, static ruler => ruler.Did(GoalType.CAMP_COIN_TIMES, 2));
        Claim(GoalType.CAMP_COIN_TIMES);
    }

    [Fact]
    public void Each_step_to_an_adventure_has_its_button_highlighted_without_a_hand_every_time()
    {
        Arrive();
        // The second round catches a highlight that appears only the first time the way is taken.
        for (var time = 0; time < 2; time++)
        {
            Go(GoalType.ADVANTURE);
            // The light must be on the button itself, and the pointing hand must not be visible.
            Assert.Equal((Camp.Adventures.Qiyu.Node, false), (Lesson.Light, Lesson.Present!.FingerObject.ActiveInTree));
            PlayedGame.Keep($"goal-news-{time}");
            Lesson.Follow(game, until: PAGE_ADVANTURE_UI);
            // The next step of the lesson lights its button only some time after the page has
            // opened.
            game.Until(static () => Lesson.Light != null);
            Assert.Equal((PlayedGame.Find<NewAdvantureUI>(PAGE_ADVANTURE_UI).InquireBtn.Node, false), (Lesson.Light, Lesson.Present!.FingerObject.ActiveInTree));
            Lesson.BreakOff(game);
        }
    }

    private void Arrive()
    {
        game.Start(SampleNames.Guided);
        game.Enter();
        game.UntilMainScreen();
    }

    /// <summary>Searches the world map for enemies and attacks the ones that are found first. The player's only troop must win.</summary>
    private void Hunt()
    {
        // Doesn't wait for a highlighted button here, because Go would hang if the search page
        // lights none.
        Go(GoalType.RESOURCE_SOILDER, lightsUp: false);
        Tap(game.Await<WorldSearchUI>(PAGE_WORLD_SEARCH).SearchButton);
        Tap(game.Await<ResourceMonsterInfo>(PAGE_RESOURCE_MONSTERINFO).AttackButton);
        var troops = game.Await<PlayerResourceChooseUI>(PAGE_PLAYER_RESOURCE_CHOOSE);
        // The list may keep unused cells, so only an active one stands for a troop.
        Tap(troops.TeamWrapContent.Items.First(static cell => cell.trans.Active).trans.Get<TeamInfoTeam>()!);
        Tap(troops.ChooseButton);
        // Five minutes cover the march and the fight, so the goal can be claimed right afterwards.
        game.World.Pass(TimeSpan.FromMinutes(5));
    }

    /// <summary>Fights a battle with the suggested team and formation.</summary>
    private void Win()
    {
        Tap(game.Await<BattleInfoUI>(PAGE_BATTLE_INFO).StartButton);
        var lineUp = game.Await<PvpFormationSettingUI>(PAGE_PVP_FORMATION_SETTING);
        PlayedGame.Keep("goal-newcomer-line-up");
        PlayedGame.Tap(lineUp.StartButton.Node);
        // The battle can be played only when its logic exists, the level has finished loading and
        // the opening scene runs. Then the formation page still has to appear before its button
        // can be tapped.
        game.Until(static () => GamePlay.Instance is { Logic: not null } battle && !LevelLoader.IsLoadingLevel && battle.Stage.Director.IsPlaying);
        var formation = BattleUIManager.Instance!.GetPage<BattleUIFormation>(BattleUIType.BATTLE_UI_FORMATION);
        game.Until(() => formation.IsShowed);
        game.Settle();
        PlayedGame.Keep("goal-newcomer-battle");
        Assert.True(BattleUIManager.Instance!.GetPage<BattleUIGame>(BattleUIType.BATTLE_UI_GAME).AutoSkillButton.Lock!.Active, "What opens later shows no lock.");
        Tap(formation.FastStartButton);
        game.Await(PAGE_BATTLE_WIN_UI);
        // Taps a fixed spot near the lower edge to leave the page of victory.
        PlayedGame.Tap(0, -460);
        game.UntilMainScreen();
    }

    private void Tap(Component widget) => game.TapAndSettle(widget.Node);

    private GoalPanelUI OpenPanel()
    {
        game.CloseAll();
        Tap(PlayedGame.Find<MainTaskInfoUI>(PAGE_MAIN_TASK_INFO).ChapterButton);
        return game.Await<GoalPanelUI>(Panel);
    }

    /// <summary>
    /// Opens the panel as a side effect, so rows fetched earlier are out of date. Single fails if
    /// the current chapter has no goal of this kind or has it twice.
    /// </summary>
    private GoalRow RowOf(GoalType kind) =>
        OpenPanel().GoalWrapContent.Items.Where(static cell => cell.trans.Active).Select(static cell => cell.trans.Get<GoalRow>()!).Single(row => row.Goal.Type == kind);

    /// <summary>
    /// Follows the lesson to the page that GoalRoutes names for this goal, then waits for a light.
    /// The light can come from the lesson or from one of the two hints on the main screen. With
    /// lightsUp false, the last wait ends at once.
    /// </summary>
    private void Go(GoalType kind, bool lightsUp = true)
    {
        Tap(RowOf(kind).GoButton);
        Lesson.Follow(game, until: GoalRoutes.Of(kind).Page);
        game.Await(GoalRoutes.Of(kind).Page);
        game.Until(() => !lightsUp || Lesson.Light != null || (Light.CircleHint.Target ?? Light.QuadHint.Target) != null);
    }

    /// <summary>
    /// Checks nothing itself. A failed claim shows up later, for example when the chapter's award
    /// is taken.
    /// </summary>
    private void Claim(GoalType kind) => Tap(RowOf(kind).ClaimButton);

    private void Raise(GoalType goal, CampType house)
    {
        Go(goal);
        PlayedGame.Step(15);
        PlayedGame.Keep($"goal-newcomer-{house}");
        // The building is lit either by the lesson or by the round hint, depending on how the
        // player was led here.
        PlayedGame.Tap(Lesson.Light ?? Light.CircleHint.Node);
        Assert.Equal(house, Camp.Buttons.SelectedBuilding);
        // The lesson has done its part once the right building is selected, and the upgrade is
        // then made without it.
        Lesson.BreakOff(game);
        Tap(Camp.Buttons.LevelUpButton);
        Tap(game.Await<CampLevelUpUI>(PAGE_CAMP_LEVEL_UP).LevelUpButton);
        // Half an hour of world time lets the builders finish, which the goal needs before it can
        // be claimed.
        game.World.Pass(TimeSpan.FromMinutes(30));
        Claim(goal);
    }
}
