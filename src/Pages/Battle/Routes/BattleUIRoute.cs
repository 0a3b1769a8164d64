/*
 * Leads from the map either into the fight or back to the formation. Show fills the board and
 * fades the page in, and only after the fade may the player draw. Before the fight, the start
 * button first has missing routes calculated and then begins the battle; during a paused fight it
 * simply returns to it. The way back uses the same two handlers as the buttons. While the map
 * covers the field the main camera is off, so Appear and Hide must stay a pair.
 */
using Hufu.Battle;
using Hufu.Engine;
using Hufu.Game.Ui;
using static Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.Pages.Battle;

/// <summary>The page on which the player draws routes for the legions, before the fight or while it is paused.</summary>
public sealed class BattleUIRoute : BattleUIBase
{
    private const float FadeSeconds = 0.5f;

    public RouteBoard Board;
    public Button StartButton;
    public Button FormationButton;
    public BattleSwitch PatrolModeButton;
    public BattleSwitch TargetModeButton;
    public Node PatrolModeButtonEffect;
    public Node TargetModeButtonEffect;
    public Button ExplainButton;
    public PictureBook ExplainObj;

    /// <summary>
    /// True after the player has tapped the start button, while the game calculates routes for the legions that have none. The fight starts
    /// afterwards.
    /// </summary>
    private bool isWaitingStart;

    protected override string GuideName => PAGE_BATTLE_ROUTE_UI;

    public override void Show()
    {
        // Both stay off until Appear has finished, so the player can't draw or return to the
        // formation during the fade.
        IsShowed = false;
        Board.Enabled = false;
        Node.Active = true;
        Board.Fill();
        FormationButton.Node.Active = !Fight.IsGameStart;
        StartTask(Appear());
    }

    public override void Hide()
    {
        // Appear has turned the camera off, and the field would stay undrawn without this. If the
        // page isn't active, the camera is left alone.
        if (Node.Active)
            Battle.Stage.Director.MainCamera.Enabled = true;
        base.Hide();
    }

    /// <summary>Removes all routes drawn before the battle.</summary>
    public void Clear()
    {
        Forget();
        Board.Fill();
    }

    /// <summary>
    /// The handler is registered only while the page is enabled, so that it doesn't react to the
    /// way back on other pages.
    /// </summary>
    protected override void OnEnable() => MenuManager.Instance.WaysBack.Add(GoBack);

    protected override void OnDisable() => MenuManager.Existing?.WaysBack.Remove(GoBack);

    protected override void Init()
    {
        Board.Init(Battle);
        Board.Targeted += () => TellGuide(EVENT_BATTLE_ROUTE_UI_ROUTE_END);
        StartButton.Click.Set(OnClickStart);
        FormationButton.Click.Set(OnClickFormation);
        ExplainButton.Click.Set(ExplainObj.Open);
        Events.Of(PatrolModeButton).Click.Set(() => OnClickModeButton(isPatrol: true));
        Events.Of(TargetModeButton).Click.Set(() => OnClickModeButton(isPatrol: false));
        // Sets the first mode directly, not through OnClickModeButton, so no click sound is
        // played.
        SetIsPatrolMode(false);
    }

    /// <summary>Fades in the map, and then stops drawing the field, which is completely covered.</summary>
    private IEnumerator<Wait> Appear()
    {
        var panel = Node.Get<Panel>()!;
        panel.Alpha = 0;
        yield return Wait.For(Tween.Value(0, 1, FadeSeconds, alpha => panel.Alpha = alpha, Node).Ease(Easing.InOutQuad));
        IsShowed = true;
        Board.Enabled = true;
        Battle.Stage.Director.MainCamera.Enabled = false;
        ShowGuide(DATA_BATTLE_UI_ROUTE_START_BTN, StartButton);
        ShowGuide(DATA_BATTLE_UI_ROUTE_MY_LEGION, Board.Icons.FirstOrDefault(static icon => icon.IsOwn));
        ShowGuide(DATA_BATTLE_UI_ROUTE_ENEMY_LEGION, Board.Icons.FirstOrDefault(static icon => !icon.IsOwn));
        TellGuide(EVENT_BATTLE_ROUTE_UI_SHOW_END);
    }

    /// <summary>
    /// A tap on the mode that is already chosen changes nothing and makes no sound.
    /// </summary>
    private void OnClickModeButton(bool isPatrol)
    {
        if (isPatrol == Board.IsPatrolMode)
            return;
        SetIsPatrolMode(isPatrol);
        Audio.Play("legion_mode_click");
    }

    private void SetIsPatrolMode(bool isPatrol)
    {
        Board.IsPatrolMode = PatrolModeButtonEffect.Active = isPatrol;
        TargetModeButtonEffect.Active = !isPatrol;
        PatrolModeButton.Icon.SpriteName = isPatrol ? "PatrolModeButton_Light" : "PatrolModeButton_Dark";
        TargetModeButton.Icon.SpriteName = isPatrol ? "TargetModeButton_Dark" : "TargetModeButton_Light";
    }

    /// <summary>
    /// The board has the first claim: if LetGo returns true, the step back is used up and the page
    /// stays. Otherwise a paused fight goes on, and before the fight the formation comes back.
    /// </summary>
    private void GoBack()
    {
        if (Board.LetGo())
            return;
        if (Fight.IsGameStart)
            OnClickStart();
        else
            OnClickFormation();
    }

    private void OnClickStart()
    {
        // A second tap during the calculation would start the task again, and the battle would
        // begin twice.
        if (isWaitingStart)
            return;
        TellGuide(EVENT_BATTLE_UI_ROUTE_CLICK_START_BTN);
        if (Fight.IsGameStart)
            Battle.Logic.RoutesToFight();
        else
            StartTask(StartWithDefaultRoutes());
    }

    private IEnumerator<Wait> StartWithDefaultRoutes()
    {
        isWaitingStart = true;
        // The test is true for legions whose icon has orders from the player, which tells the
        // search which routes already exist.
        Fight.AutoSeek(legion => Board.Icons.Any(icon => icon.HasOrders && icon.Legion == legion));
        yield return Wait.Until(() => !Fight.IsSeeking);
        // OnClickStart ignores taps while this is set, so it must be cleared, or the button would
        // be dead when the map opens again during the fight.
        isWaitingStart = false;
        Hide();
        Battle.BeginBattle(fastBegin: false);
    }

    private void OnClickFormation()
    {
        // Going back during the calculation would wipe the routes while StartWithDefaultRoutes
        // still waits to begin the battle.
        if (!IsShowed || isWaitingStart)
            return;
        Forget();
        Battle.Logic.RoutesToFormation();
    }

    /// <summary>
    /// Returns the player's own legions to patrolling without a target. The icons don't change
    /// until the board is filled again, which Clear does itself and the way to the formation leaves
    /// to the next Show.
    /// </summary>
    private void Forget()
    {
        foreach (var legion in Fight.Legions.MyLegions)
        {
            legion.State = LegionState.LEGION_STATE_PATROL;
            legion.TargetLegion = null;
        }
    }
}
