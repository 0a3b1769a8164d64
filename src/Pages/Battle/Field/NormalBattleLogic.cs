using Hufu.Battle;
using Hufu.BattleView;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Ui;

namespace Hufu.Pages.Battle;

/// <summary>
/// Controls the phases of a battle: the camera's opening flight over the field, then formation, routes and fight. Between two phases the camera
/// moves, and the next page appears when it arrives.
/// </summary>
public sealed class NormalBattleLogic
{
    private const string SwingSound = "camera_switch_route";

    private readonly GamePlay battle;
    private readonly BattleUIManager pages;

    public NormalBattleLogic(GamePlay battle, BattleUIManager pages)
    {
        this.battle = battle;
        this.pages = pages;
        Director.OnStartCinemaFinished += OnStartCinemaFinished;
        Director.OnFormationToRouteFinished += ShowRoutes;
        Director.OnGameToRouteFinished += ShowRoutes;
        Director.OnRouteToFormationFinished += () => changeState(GameState.GAME_STATE_FORMATION);
        Director.OnBattleBeginFinished += ShowFight;
        Director.OnRouteToGameFinished += ShowFight;
        var formation = pages.GetPage<BattleUIFormation>(BattleUIType.BATTLE_UI_FORMATION);
        formation.onClick += onFormationUIClick;
        formation.onFastStartClick += onFormationUIFastStartClick;
    }

    private Fight Fight => battle.Fight;

    private CameraManager Director => battle.Stage.Director;

    /// <summary>Returns the name of the page that explains a tutorial battle to the player. Null if the battle has no such page.</summary>
    /// <param name="step">Id of the tutorial lesson that the battle belongs to; 0 if the battle isn't part of the tutorial.</param>
    /// <param name="track">Number of the player's variant of the tutorial. The ids of the lessons differ between the variants.</param>
    public static string? GuidePageOf(int step, int track) => (step, track is 2 or 4) switch
    {
        ( <= 0, _) or ( >= PlayerData.TUTORIAL_THIRD_BATTLE_TUTORIAL_ID_N1, true) => null,
        ( < PlayerData.TUTORIAL_SECOND_BATTLE_TUTORIAL_ID_N1, true) => "TutorialBattleN1",
        (_, true) => "TutorialBattleSoldierTypeN1",
        ( < 13, false) => "TutorialBattle",
        _ => "TutorialBattleSoldierType",
    };

    public void update()
    {
        if (Fight.State == GameState.GAME_STATE_START_CINEMA && !Director.IsPlaying)
            Director.PlayStartCinema();
    }

    /// <summary>Changes the state, unless the battle is already decided.</summary>
    public void changeState(GameState state)
    {
        if (state == Fight.State || battle.IsDecided)
            return;
        Fight.State = state;
        if (state == GameState.GAME_STATE_FORMATION)
            ShowWithLegions(BattleUIType.BATTLE_UI_FORMATION);
    }

    public void RoutesToFormation()
    {
        pages.HidePage(BattleUIType.BATTLE_UI_ROUTE);
        Director.PlayRouteToFormation();
        Audio.Play(SwingSound);
    }

    public void RoutesToFight()
    {
        pages.HidePage(BattleUIType.BATTLE_UI_ROUTE);
        changeState(GameState.GAME_STATE_GAME);
        Director.PlayRouteToGame();
    }

    /// <summary>Pauses the fight and opens the route map. While a hero casts a skill, shows a message instead.</summary>
    public void FightToRoutes()
    {
        if (battle.IsDecided)
            return;
        if (CheckHasHeroInSpecialAttack())
        {
            Tip.Say("LOC_UI_BATTLE_ORDERS_NOT_NOW");
            return;
        }

        HideWithLegions(BattleUIType.BATTLE_UI_GAME);
        changeState(GameState.GAME_STATE_ROUTE);
        Director.PlayGameToRoute();
    }

    public void ShowFight() => ShowWithLegions(BattleUIType.BATTLE_UI_GAME);

    public void HideFight() => HideWithLegions(BattleUIType.BATTLE_UI_GAME);

    public bool CheckHasHeroInSpecialAttack() => Fight.Legions.All.Exists(static legion => legion.IsAlive && legion.Hero.IsSpecialAttack);

    private void OnStartCinemaFinished()
    {
        changeState(GameState.GAME_STATE_FORMATION);
        if (battle.Plan.GuidePage is not { } guide)
            return;
        MenuHelper.ShowWaiting();
        MenuManager.Instance.showPage(guide, static _ => MenuHelper.HideWaiting());
    }

    private void onFormationUIClick()
    {
        LeaveFormation();
        Director.PlayFormationToRoute();
        Audio.Play(SwingSound);
    }

    private void onFormationUIFastStartClick()
    {
        if (!Fight.IsGameStart)
        {
            Audio.Play(Const.SoundEffect.BATTLE_START);
            Audio.Play(Const.SoundEffect.BATTLE_SOLDIER);
        }

        LeaveFormation();
        Fight.AutoSeek();
        battle.BeginBattle(fastBegin: true);
        ShowFight();
    }

    private void LeaveFormation()
    {
        HideWithLegions(BattleUIType.BATTLE_UI_FORMATION);
        battle.Plan.SaveSceneFormation(Fight.Placement.MyLegionsPositionIndex);
    }

    private void ShowRoutes()
    {
        changeState(GameState.GAME_STATE_ROUTE);
        if (!battle.IsDecided)
            pages.ShowPage(BattleUIType.BATTLE_UI_ROUTE);
    }

    private void ShowWithLegions(BattleUIType page)
    {
        if (battle.IsDecided)
            return;
        pages.ShowPage(BattleUIType.BATTLE_UI_LEGIONS);
        pages.ShowPage(page);
    }

    private void HideWithLegions(BattleUIType page)
    {
        pages.HidePage(page);
        pages.HidePage(BattleUIType.BATTLE_UI_LEGIONS);
    }
}
