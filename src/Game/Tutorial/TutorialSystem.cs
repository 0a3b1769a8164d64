using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Heroes;
using Hufu.Game.State;
using Hufu.Game.Ui;
using Hufu.Tables;

namespace Hufu.Game.Tutorial;

/// <summary>
/// Decides which tutorial runs and when. The table of tutorial rows is its program: each row opens a page, and when that page is
/// done the next row whose condition holds has its turn. Pages tell it what happens on them and which of their objects a
/// tutorial may point at. How far the player has come is known to the server; the engine is made anew at every game entry.
/// </summary>
public sealed partial class TutorialSystem : Component
{
    public const string TutorialDoneEventName = "on_current_tutorial_done";
    public const string MainTutorialSkipEventName = "on_main_tutorial_skip";
    public const string EnterWorldEventName = "on_enter_world";
    public const string LogoutEventName = "on_logout";

    /// <summary>Keeps touches away from the game while a row runs.</summary>
    public const string MaskPage = "TutorialMask";

    /// <summary>The highest layer of what always lies over the world.</summary>
    public const int WorldLayer = 1;

    /// <summary>The layer of the guide, which lies over all pages that the player opens.</summary>
    public const int GuideLayer = 6;

    /// <summary>Opens when the player stands before the free map for the first time.</summary>
    private const string FarewellPage = "TutorialFarewell";

    /// <summary>So many times a row begins again by itself when the player has come off its way.</summary>
    private const int MostReturns = 3;

    /// <summary>Seconds until a page that has ended is gone.</summary>
    private const double AfterPage = 0.1;

    /// <summary>Seconds in which the next celebration follows, if there is one.</summary>
    private const double BetweenCelebrations = 0.3;

    /// <summary>What the player has reached is celebrated before he learns something new: a row may lead him elsewhere at once.</summary>
    private static readonly string[] celebrations =
        [Const.Menu.PAGE_BAG_USE_ITEM, Const.Menu.PAGE_GET_HERO, Const.Menu.PAGE_LEVEL_UP, Const.Menu.PAGE_FUNC_OPEN];

    private static TutorialSystem? instance;

    private readonly List<TutorialClientData> nexts = [];
    private TutorialClientData? current;
    private int returns;
    private GameTask? opening;

    /// <summary>Off: no tutorial starts in the next game entry. Pages and steps can still talk to each other.</summary>
    public static new bool Enabled { get; set; } = true;

    /// <summary>The engine of this game entry. Before the first entry there is one that runs no tutorial.</summary>
    public static TutorialSystem Instance => instance.Alive() ?? Create();

    /// <summary>The running row, -1 when there is none.</summary>
    public int CurrentId => current?.ID ?? -1;

    /// <summary>A row runs, also while its battle is fought.</summary>
    public bool IsUnderWay => current != null;

    /// <summary>A row has the player by the hand: only one can lead him. Whoever has strayed too often, or fights, is on his own.</summary>
    public bool IsLeading => current != null && MenuManager.Instance.isPageShowed(MaskPage);

    /// <summary>The first page of all is still to come. It covers the map.</summary>
    public bool IsStoryDue => current != null && LastId == 0 && !MenuManager.Instance.isPageShowed(TutorialTracks.PageOf(current));

    /// <summary>The page of the running row is on its way.</summary>
    public bool IsPageComing => current != null && MenuManager.Instance.IsOnItsWay(TutorialTracks.PageOf(current));

    /// <summary>The highest row that was completed.</summary>
    public int LastId { get; private set; }

    /// <summary>Something that the player has reached is being shown to him.</summary>
    public static bool IsCelebrating => AwardLine.GoesOn || Array.Exists(celebrations, IsCelebrated);

    private static TutorialClientTable Table => TutorialClientTable.Instance;

    /// <summary>Begins anew for a game entry, when the player's model is filled and his track is known.</summary>
    public static void Initialize()
    {
        instance.Alive()?.Node.DestroyNow();
        var system = Create();
        if (Enabled)
            system.Begin();
    }

    public static void LogFormat(string format, params object[] args) => Log.Info("[Tutorial] " + string.Format(format, args));

    /// <summary>The player has come to the end of his track.</summary>
    public bool IsCompleteNewGuide() => current == null && LastId >= TutorialTracks.End;

    /// <summary>The running row is the one that opens this page.</summary>
    public bool Runs(string page) => current != null && TutorialTracks.PageOf(current) == page;

    /// <summary>
    /// Opens the running row anew, from the way to its place. Who strays again and again is left alone until he next enters the world.
    /// </summary>
    /// <param name="page">The page that was left; only the running row's begins again.</param>
    public void BeginAgain(string page)
    {
        if (!Runs(page))
            return;
        if (returns++ < MostReturns)
        {
            ClearTheWay();
            CallLater(AfterPage, OpenCurrent);
            return;
        }

        returns = 0;
        if (Player.TutorialId >= CurrentId)
            Complete();
        else
            MenuManager.Instance.hidePage(MaskPage);
    }

    /// <summary>
    /// The running row goes on in a battle, whose end reports it to the server. Back in the world it is complete; or it begins again, if the
    /// battle never came to its end.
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

    /// <summary>A row begins on the map, in a town or in the camp, not on the page on which the player was lost.</summary>
    private static void ClearTheWay()
    {
        var isOpen = false;
        Util.CheckCityUIAndCloseUI(ref isOpen);
        if (!isOpen)
            Util.CheckPanelUIAndCloseUI(ref isOpen);
    }

    /// <summary>It comes, or waits for a tap. An award that only passes by holds nobody up.</summary>
    private static bool IsCelebrated(string page) =>
        MenuManager.Instance.IsOnItsWay(page) || MenuManager.Instance.ShowPanels.Any(up => up.PageName == page && !up.IsAside);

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

    /// <summary>The running row begins, or goes on: its page may have gone with the level in which it was open.</summary>
    private void EnterWorld()
    {
        var isNew = current == null;
        if (isNew ? !SelectNext() : MenuManager.Instance.isPageShowed(TutorialTracks.PageOf(current!)))
            return;

        // A side row that an event brought up has a number of its own, which says nothing about the progress.
        if (!isNew && Player.TutorialId >= CurrentId)
            Complete();
        else
            OpenCurrent();
    }

    /// <summary>Also pages that other pages have opened say that they are done: then there is no running row.</summary>
    private void Complete()
    {
        returns = 0;
        var isProgress = LastId < CurrentId;
        var wasLed = current != null;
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
        if (wasLed)
            LetGo();
    }

    private void LetGo()
    {
        if (IsCompleteNewGuide() && Door.Exists(FarewellPage))
            StartTask(SayFarewell());
    }

    /// <summary>Whatever the last lesson has opened comes first.</summary>
    private static IEnumerator<Wait> SayFarewell()
    {
        yield return Wait.Until(static () => ScreenChange.IsMainScreenFree && !Newcomers.PresentUnseen());
        MenuManager.Instance.sendEvent(Const.UIEvents.EVENT_MAIN_SHOW_MENU_BUTTONS);
        MenuManager.Instance.showPage(FarewellPage);
    }

    private bool CanStart(TutorialClientData row) => row.UnlockCondition(new TutorialExpressionData(LastId));

    /// <summary>Makes the first candidate whose condition holds the running row; its successor becomes a candidate at once.</summary>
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
            opening = StartTask(OpenLater());
        else
            Open();
    }

    /// <summary>On a slow machine the next celebration, or the mask, is longer in coming than the pause: what counts are frames without any.</summary>
    private IEnumerator<Wait> OpenLater()
    {
        for (var pause = 0.0; pause < BetweenCelebrations;)
        {
            yield return Wait.Frame;
            if (IsCelebrating || MenuManager.Instance.IsOnItsWay(MaskPage))
                pause = 0;
            else
                pause += Time.SeenDelta;
        }

        // The player may have left the game meanwhile.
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

            // The player may have left the game meanwhile.
            if (result == ActionResultType.SUCCESS || (result == ActionResultType.FAIL && !IsLeading))
                return;
            Log.Error($"The tutorial page '{page}' of row {CurrentId} can't be opened ({result}).");
            MenuManager.Instance.hidePage(MaskPage);
        });
    }
}
