using System.Numerics;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Levels;
using Hufu.Game.Startup;
using Hufu.Game.Tutorial;
using Hufu.Game.Ui;
using Hufu.Pages.Battle;
using Hufu.Pages.Duel;
using Hufu.Pages.Tutorial;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Play.Tests.Guide;

/// <summary>
/// Simulates a new player who only follows the tutorial. They tap what the tutorial points at, close pages that cover it, and tap the main button
/// when there is a choice. Otherwise they tap anywhere to continue. While the tutorial is hidden or blocks taps, they wait.
/// </summary>
public sealed class FollowTheFinger(PlayedGame game)
{
    /// <summary>If there is nothing to tap for this many seconds, the test fails. Rides and battles take a while.</summary>
    private const double MostPatience = 240;

    /// <summary>After this many taps without a new step, the test fails, because the player is stuck.</summary>
    private const int MostRepetitions = 150;

    private const int FramesBetweenTaps = 24;
    private const int TutorialLayer = 6;
    private const int StrokeFrames = 12;

    /// <summary>Pages that the simulated player leaves open, even if they cover the tutorial.</summary>
    private static readonly HashSet<string> silent = [PAGE_WAITING, PAGE_HINT, PAGE_CHAT_INDICATOR, PAGE_WORLD_WAR_SCENE_COLLIDER];

    private static readonly HashSet<string> outcomes = [PAGE_BATTLE_WIN_UI, PAGE_BATTLE_LOSE_UI, PAGE_MINI_WORLD_WAR_WIN, PAGE_MINI_WORLD_WAR_LOSE];

    private readonly List<string> steps = [];

    private double lastTap;
    private int repetitions;

    /// <summary>Called before each step with its description. Tests use it to take pictures or to do something else first.</summary>
    public Action<string>? Before { get; set; }

    /// <summary>The country to choose, or 0 for the one that offers new players an award.</summary>
    public int Force { get; init; }

    private static TutorialControllerBase? Lesson =>
        MenuManager.Existing?.ShowPanels.OfType<TutorialControllerBase>().LastOrDefault(static page => page.PageStatus == MenuPanel.Status.SHOW);

    /// <summary>The page with the result of a battle, which stays open until the player taps. Null if there is none.</summary>
    private static MenuPanel? Outcome => MenuManager.Instance.ShowPanels.FirstOrDefault(static page => outcomes.Contains(page.PageName));

    private static MenuPanel? Covering(MenuPanel? lesson) =>
        MenuManager.Existing?.ShowPanels
            .Where(page => (lesson == null ? page.Layer > TutorialLayer : page.Depth > lesson.Depth) && page.PageStatus == MenuPanel.Status.SHOW && !page.IsAside && !silent.Contains(page.PageName))
            .MaxBy(static page => page.Depth);

    /// <summary>Whether the player has logged in and a scene of the game has been loaded.</summary>
    private static bool IsInGame => LoginUI.Instance == null && LevelLoader.Instance.LevelName is not ("" or "Login");

    /// <summary>Follows the tutorial until the player has completed the given lesson.</summary>
    /// <param name="row">Id of the lesson.</param>
    public void UntilDone(int row) => Until(() => TutorialSystem.Instance.LastId >= row);

    /// <summary>Follows the tutorial to its end.</summary>
    public void ToTheEnd() => Until(static () => TutorialSystem.Instance.IsCompleteNewGuide());

    public void Until(Func<bool> isThere)
    {
        lastTap = Time.RealNow;
        while (!IsInGame || !isThere())
        {
            PlayedGame.Step(Act() ? FramesBetweenTaps : 6);
            if (Time.RealNow - lastTap > MostPatience || repetitions > MostRepetitions)
                Assert.Fail($"The guide doesn't lead on in row {TutorialSystem.Instance.CurrentId}. On the screen: {Pages()}.\nThe way there:\n  {Way()}");
            foreach (var trouble in Wanderer.LinkTroubles.Where(text => game.Faults.Any(fault => fault.Contains(text))))
                game.Forgive(trouble);
            if (game.Faults.Any())
                Assert.Fail($"{string.Join('\n', game.Faults)}\nThe way there:\n  {Way()}");
        }
    }

    /// <summary>
    /// Does what the tutorial asks the player to do next: taps something, or draws a line with the finger. Returns false if there is nothing to do
    /// yet.
    /// </summary>
    public bool Act()
    {
        if (LoginUI.Instance is { InfoUI.Active: true, WorldButton: { Disabled: false, Node: var enter } })
            return Tap("enter", enter);
        if (LevelLoader.IsLoadingLevel || MenuManager.Existing == null || MenuManager.Instance.isPageShowed(PAGE_WAITING))
            return false;
        var lesson = Lesson;
        if (Covering(lesson) is { } page)
            return Leave(page);
        if (lesson == null && MenuManager.Instance.ShowPanels.OfType<TutorialControllerBase>().Any(static page => page.PageStatus == MenuPanel.Status.SHOWING))
            return false;
        if (lesson == null && BattleUIManager.Instance?.GetPage<BattleUIFormation>(BattleUIType.BATTLE_UI_FORMATION) is { IsShowed: true } formation)
            return Tap("A battle of his own", formation.FastStartButton.Node);
        if (lesson == null)
            return Outcome is { } outcome && Leave(outcome);
        if (VSUIPanel.Instance is { ResultPage: { Node.ActiveInTree: true, ReturnButton.Node: var home } })
            return Tap("The duel is over", home);
        if (lesson.FingerObject is { ActiveInTree: true } finger && finger.Get<FingerStroke>() is { Enabled: true } stroke)
            return Stroke($"{lesson.PageName}: a stroke", stroke);
        if (lesson.FingerObject.ActiveInTree)
            return Tap($"{lesson.PageName}: the finger", lesson.FingerObject);
        if (lesson.DialogObject.Node.ActiveInTree)
            return Tap($"{lesson.PageName}: {lesson.DialogObject.Dialog.Text}", Vector2.Zero);

        if (Choice(lesson) is { } choice)
            return Tap("his choice", choice);

        // The random name is taken by another player, so ask for a new one.
        if (steps is [.., "PageMessageBox: Ok"] && Scenes.FindComponent<CreatePlayerActionName>() is { RandomButton: { ActiveInTree: true } redraw })
            return Tap("another name", redraw);
        if (MainButton(lesson) is { } button)
            return Tap($"{lesson.PageName}: {button.Name}", button);

        // There is no button to tap, so tap anywhere to continue. If the tutorial blocks taps, do nothing.
        return !lesson.ColliderObject.Active && Tap($"{lesson.PageName}: on", new Vector2(0, -500));
    }

    /// <summary>Returns a page's main button, or null if it isn't fully visible yet.</summary>
    public static Node? MainButton(MenuPanel page)
    {
        var buttons = page.Node.AllBelow<Button>();
        buttons.RemoveAll(static button => !button.Node.ActiveInTree || button.Frame is { VisibleAlpha: < 1 });
        var mainButton = buttons.FindLast(static button => button.Frame?.SpriteName == "ButtonPrimary");
        var firstAnswer = buttons.Find(static button => button.Node.Name == "ButtonList");
        return (mainButton ?? firstAnswer)?.Node;
    }

    /// <summary>If the player is choosing their country or their first hero, returns the widget to tap. Otherwise returns null.</summary>
    private Node? Choice(MenuPanel lesson)
    {
        if (Below<BornCityMapStep>(lesson) is { MapCollider.ActiveInTree: true, CityObject.ActiveInTree: false, States: var lands })
            return (Array.Find(lands, land => Force == 0 ? land.Award.Active : land.ForceId == Force) ?? lands[0]).Background.Node;
        return Below<ChooseFirstHeroActionChoose>(lesson) is { ChooseNode.ActiveInTree: true, InfoNode.ActiveInTree: false } heroes
            && heroes.ChooseDialog.Text == Util._T("LOC_DIALOG_0002_0009") ? heroes.Heroes[0].Node : null;
    }

    private static T? Below<T>(MenuPanel lesson) where T : Component => lesson.Node.AllBelow<T>().FirstOrDefault();

    /// <summary>
    /// Closes a page with its main button. Pages without such a button, for example those that show talks, awards and new heroes, close with a tap
    /// anywhere.
    /// </summary>
    private bool Leave(MenuPanel page) =>
        MainButton(page) is { } yes ? Tap($"{page.PageName}: {yes.Name}", yes) : Tap($"{page.PageName}", new Vector2(0, -500));

    /// <summary>
    /// Taps a node. Reads the node's position only after calling <see cref="Note"/>, because that call may run frames in which the node moves.
    /// </summary>
    private bool Tap(string what, Node node)
    {
        Note(what);
        PlayedGame.Tap(node.Position.X, node.Position.Y);
        return true;
    }

    private bool Tap(string what, Vector2 place)
    {
        Note(what);
        PlayedGame.Tap(place.X, place.Y);
        return true;
    }

    private bool Stroke(string what, FingerStroke stroke)
    {
        Note(what);
        PlayedGame.Drag(stroke.From, stroke.To, StrokeFrames);
        return true;
    }

    private void Note(string what)
    {
        Before?.Invoke(what);
        repetitions = steps.Contains(what) ? repetitions + 1 : 0;
        steps.Add(what);
        lastTap = Time.RealNow;
    }

    private static string Pages() => string.Join(", ", MenuManager.Instance.ShowPanels.Select(static page => page.PageName));

    private string Way() => string.Join("\n  ", steps.TakeLast(40));
}
