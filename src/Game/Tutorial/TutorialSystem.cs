using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Heroes;
using Hufu.Game.State;
using Hufu.Game.Ui;
using Hufu.Tables;

namespace Hufu.Game.Tutorial;

/// <summary>
/// Runs the lessons of the tutorial. Each lesson has its own page. When a lesson is done, the next one starts as soon as its condition is met. The
/// other pages of the game report here what happens on them, and register the buttons and other objects that a lesson may point at.
/// </summary>
public sealed partial class TutorialSystem : Component
{
    public const string TutorialDoneEventName = "on_current_tutorial_done";
    public const string MainTutorialSkipEventName = "on_main_tutorial_skip";
    public const string EnterWorldEventName = "on_enter_world";
    public const string LogoutEventName = "on_logout";

    /// <summary>A page that blocks taps on the game while a tutorial is running.</summary>
    public const string MaskPage = "TutorialMask";

    /// <summary>
    /// Layer of the main screen and of the small pages on it, such as the small map. Pages that cover the main screen are on higher layers.
    /// </summary>
    public const int WorldLayer = 1;

    /// <summary>
    /// Layer of the tutorial. Most pages that the player opens are below this layer. Dialogs, awards and message boxes are above it.
    /// </summary>
    public const int GuideLayer = 6;

    /// <summary>Name of the page that opens after the last lesson of the tutorial.</summary>
    private const string FarewellPage = "TutorialFarewell";

    /// <summary>
    /// Maximum number of times that a lesson of the tutorial restarts because the player did something else. After that, the player continues without
    /// this lesson.
    /// </summary>
    private const int MostReturns = 3;

    private const double SecondsUntilRestart = 0.1;

    /// <summary>
    /// Pages that celebrate a success of the player, such as a new hero. The next lesson of the tutorial only starts when these pages are closed,
    /// because it may lead the player to another place.
    /// </summary>
    private static readonly string[] celebrations =
        [Const.Menu.PAGE_BAG_USE_ITEM, Const.Menu.PAGE_GET_HERO, Const.Menu.PAGE_LEVEL_UP, Const.Menu.PAGE_FUNC_OPEN];

    private static TutorialSystem? instance;

    private readonly List<TutorialClientData> nexts = [];
    private TutorialClientData? current;
    private int returns;
    private GameTask? opening;

    /// <summary>To play without tutorials, set this to false before the player enters the game.</summary>
    public static new bool Enabled { get; set; } = true;

    /// <summary>
    /// The current instance. It is replaced by a new one each time the player enters the game. Before the first entry, the instance runs no tutorial.
    /// </summary>
    public static TutorialSystem Instance => instance.Alive() ?? Create();

    /// <summary>Id of the tutorial's active lesson, or -1 if no lesson is active.</summary>
    public int CurrentId => current?.ID ?? -1;

    /// <summary>Whether a lesson of the tutorial is active. This stays true during a battle that belongs to the lesson.</summary>
    public bool IsUnderWay => current != null;

    /// <summary>
    /// Whether the tutorial is guiding the player now. False during a battle that belongs to the current lesson. Also false after the player has left
    /// the lesson too often, because the player then continues without the tutorial.
    /// </summary>
    public bool IsLeading => current != null && MenuManager.Instance.isPageShowed(MaskPage);

    /// <summary>
    /// True for a new player until the first page of the tutorial has opened. The loading screen stays until then, so that the player doesn't see the
    /// map first.
    /// </summary>
    public bool IsStoryDue => current != null && LastId == 0 && !MenuManager.Instance.isPageShowed(TutorialTracks.PageOf(current));

    /// <summary>Whether the page of the tutorial's active lesson is being loaded, opened or closed.</summary>
    public bool IsPageComing => current != null && MenuManager.Instance.IsOnItsWay(TutorialTracks.PageOf(current));

    /// <summary>Id of the last tutorial lesson that the player has completed; 0 if there is none.</summary>
    public int LastId { get; private set; }

    /// <summary>
    /// Whether the game is showing the player a success, or is about to show one. A success is, for example, an award, a new hero or a new level.
    /// </summary>
    public static bool IsCelebrating => AwardLine.GoesOn || Array.Exists(celebrations, IsOpenOrComing);

    private static TutorialClientTable Table => TutorialClientTable.Instance;

    /// <summary>
    /// Creates a new instance. Call this each time the player enters the game, as soon as PlayerData is filled and the player's variant of the
    /// tutorial is known.
    /// </summary>
    public static void Initialize()
    {
        instance.Alive()?.Node.DestroyNow();
        var system = Create();
        if (Enabled)
            system.Begin();
    }

    public static void LogFormat(string format, params object[] args) => Log.Info("[Tutorial] " + string.Format(format, args));

    /// <summary>Returns whether the player has completed the tutorial.</summary>
    public bool IsCompleteNewGuide() => current == null && LastId >= TutorialTracks.End;

    /// <summary>Returns whether this lesson of the tutorial is active now.</summary>
    /// <param name="page">Name of the lesson's page.</param>
    public bool Runs(string page) => current != null && TutorialTracks.PageOf(current) == page;

    /// <summary>
    /// Restarts a lesson of the tutorial that the player has left early. If the player leaves the lesson too often, they continue without it. Does
    /// nothing if the lesson isn't active.
    /// </summary>
    /// <param name="page">Name of the lesson's page.</param>
    public void BeginAgain(string page)
    {
        if (!Runs(page))
            return;
        if (returns++ < MostReturns)
        {
            CloseOtherPages();

            // Wait until the lesson's old page has been removed.
            CallLater(SecondsUntilRestart, OpenCurrent);
            return;
        }

        // The lesson has restarted too often. Let the player continue without it.
        returns = 0;
        if (Player.TutorialId >= CurrentId)
            Complete();
        else
            MenuManager.Instance.hidePage(MaskPage);
    }

    /// <summary>
    /// Call this when the player starts a battle that belongs to the current lesson of the tutorial. After the battle, the next lesson starts. If the
    /// battle wasn't finished, the current lesson starts again.
    /// </summary>
    public void GoIntoBattle()
    {
        Player.TutorialIdOfBattle = CurrentId;
        MenuManager.Instance.hidePage(MaskPage);
    }

    private static TutorialSystem Create()
    {
        var node = new Node("_TutorialSystem");
        node.SurviveSceneLoads();
        return instance = node.Add<TutorialSystem>();
    }

    private static void CloseOtherPages()
    {
        var hasClosedPage = false;
        Util.CheckCityUIAndCloseUI(ref hasClosedPage);
        if (!hasClosedPage)
            Util.CheckPanelUIAndCloseUI(ref hasClosedPage);
    }

    private static bool IsOpenOrComing(string page) =>
        MenuManager.Instance.IsOnItsWay(page) || MenuManager.Instance.ShowPanels.Any(open => open.PageName == page);

    private static TutorialClientData? Row(int id) => Table.findByTypeAndId(Player.TutorialType, id);

    private void Begin()
    {
        OnEvent += TakeEvent;
        LastId = Player.TutorialId;
        if (Row(LastId) is { } last)
            AddNext(last);
        SelectNext();
    }

    private void TakeEvent(string type, string name, EventArgs args)
    {
        if (type.Length > 0)
            return;
        foreach (var row in Table)
        {
            foreach (var trigger in row.Events)
            {
                if (trigger == name && CanStart(row))
                    nexts.Add(row);
            }
        }

        switch (name)
        {
            case TutorialDoneEventName:
                Complete();
                break;
            case MainTutorialSkipEventName:
                current = null;
                nexts.Clear();
                LetGo();
                break;
            case EnterWorldEventName:
                EnterWorld();
                break;
        }
    }

    /// <summary>Starts the next lesson of the tutorial if none is active. Otherwise makes sure that the page of the active lesson is open.</summary>
    private void EnterWorld()
    {
        if (current == null)
        {
            if (SelectNext())
                OpenCurrent();
            return;
        }

        if (MenuManager.Instance.isPageShowed(TutorialTracks.PageOf(current)))
            return;

        // Go on to the next lesson if the server has already recorded this lesson as completed. For example, this is the case after the battle at the
        // end of a lesson.
        if (Player.TutorialId >= CurrentId)
            Complete();
        else
            OpenCurrent();
    }

    /// <summary>Completes the active lesson of the tutorial. Starts the next lesson if its condition is met.</summary>
    private void Complete()
    {
        returns = 0;
        var isProgress = LastId < CurrentId;
        var hadLesson = current != null;
        LastId = Math.Max(LastId, CurrentId);
        current = null;
        if (isProgress)
            Player.UpdateGuideStep(LastId);
        if (SelectNext())
        {
            OpenCurrent();
            return;
        }

        if (MenuManager.Instance.isPageShowed(MaskPage))
            MenuManager.Instance.hidePage(MaskPage);
        if (hadLesson)
            LetGo();
    }

    private void LetGo()
    {
        if (IsCompleteNewGuide() && Door.Exists(FarewellPage))
            StartTask(SayFarewell());
    }

    /// <summary>Waits until no other page covers the main screen and all new heroes have been presented. Then shows the farewell page.</summary>
    private static IEnumerator<Wait> SayFarewell()
    {
        yield return Wait.Until(static () => ScreenChange.IsMainScreenFree && !Newcomers.PresentUnseen());
        MenuManager.Instance.sendEvent(Const.UIEvents.EVENT_MAIN_SHOW_MENU_BUTTONS);
        MenuManager.Instance.showPage(FarewellPage);
    }

    private bool CanStart(TutorialClientData row) => row.UnlockCondition(new TutorialExpressionData(LastId));

    /// <summary>Selects the next lesson of the tutorial. Returns false if no lesson can start now.</summary>
    private bool SelectNext()
    {
        current = nexts.Find(CanStart);
        if (current == null)
            return false;
        nexts.Remove(current);
        AddNext(current);
        return true;
    }

    private void AddNext(TutorialClientData row)
    {
        if (Row(row.NextID) is { } next)
            nexts.Add(next);
    }

    private void OpenCurrent()
    {
        opening?.Stop();
        if (!MenuManager.Instance.isPageShowed(MaskPage))
            MenuManager.Instance.showPage(MaskPage);
        if (IsCelebrating)
            opening = StartTask(OpenAfterCelebrations());
        else
            Open();
    }

    private IEnumerator<Wait> OpenAfterCelebrations()
    {
        // The tutorial waits until no celebration has been shown for this many seconds, and then continues. It doesn't continue at once, because
        // another celebration can follow shortly, for example the presentation of a new hero.
        const double longestPause = 0.3;
        for (var pause = 0.0; pause < longestPause;)
        {
            yield return Wait.Frame;
            if (IsCelebrating || MenuManager.Instance.IsOnItsWay(MaskPage))
                pause = 0;
            else
                pause += Time.SeenDelta;
        }

        // The player may have returned to the login screen during the wait. In that case, don't open the tutorial's page.
        if (IsLeading)
            Open();
    }

    private void Open()
    {
        MenuHelper.ShowWaiting();
        var page = TutorialTracks.PageOf(current!);
        MenuManager.Instance.showPage(page, result =>
        {
            MenuHelper.HideWaiting();

            // It isn't an error if the page can't be opened because the player has returned to the login screen. In that case, IsLeading is false.
            if (result == ActionResultType.SUCCESS || (result == ActionResultType.FAIL && !IsLeading))
                return;
            Log.Error($"The tutorial page '{page}' of row {CurrentId} can't be opened ({result}).");
            MenuManager.Instance.hidePage(MaskPage);
        });
    }
}
