using System.Numerics;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Game.Ui;
using Hufu.Game.World;
using Hufu.Protocol;

namespace Hufu.Game.Tutorial;

/// <summary>
/// A tutorial step written as one coroutine: it highlights a button until it is pressed, waits for a page, highlights the next button and so on. If
/// the step can't continue because the player does something else, the current section of the tutorial starts again.
/// </summary>
public abstract class GuideStep : TutorialActionDialog
{
    /// <summary>
    /// If the tutorial finds nothing to highlight for this many seconds, its current section starts again. The player has probably left the page that
    /// the tutorial needs.
    /// </summary>
    public const double Patience = 20;

    /// <summary>
    /// After this many taps on the highlighted button without effect, the current section of the tutorial restarts. Taps elsewhere don't count.
    /// </summary>
    private const int TapsUntilRestart = 6;

    /// <summary>
    /// For this many seconds after a counted tap, further taps don't count towards <see cref="TapsUntilRestart"/>. They may be accidental double
    /// taps.
    /// </summary>
    private const double SecondsOfTap = 1;

    private const float HintFromTop = 50;
    private const float MenuComesOut = 0.5f;

    /// <summary>
    /// After a dialog or an award has closed, <see cref="Uncovered"/> waits for this many more seconds. The next dialog or award may open during this
    /// time.
    /// </summary>
    private const double NextCover = 0.5;

    private readonly List<GuideMoment> moments = [];
    private Func<Node?>? target;

    private double lastSign;
    private bool isAnswered;
    private bool isFree;
    private int choice;

    protected enum Light
    {
        Frame,
        Ring,
        None,
    }

    /// <summary>While this is true, the step waits without a time limit, for example during a battle.</summary>
    protected bool IsPatient { get; set; }

    /// <summary>Whether the player has read all lines of the step's dialog.</summary>
    protected bool IsSaid { get; private set; }

    /// <summary>Whether the server refused the last progress report instead of recording it.</summary>
    protected bool IsReportRefused { get; private set; }

    /// <summary>
    /// Whether the step's dialog opens as soon as the step begins. If false, the step can open the dialog later by calling <see cref="Say"/> or <see
    /// cref="Speak"/>.
    /// </summary>
    protected virtual bool SpeaksAtOnce => true;

    public override void Show()
    {
        lastSign = Time.RealNow;
        Done = false;
        if (SpeaksAtOnce)
            Say();
        else
            IsSaid = true;
        StartTask(Run());
    }

    public override void Hide()
    {
        StopTasks();
        foreach (var moment in moments)
            moment.Forget();
        moments.Clear();
        Controller.DialogObject.StayClearOf(null);
        Controller.HintObject.ShowOrHide(false);
        if (isFree)
            Free(false);
        if (Dialog.Length > 0)
            base.Hide();
    }

    protected override void OnUpdate()
    {
        if (Done || IsPatient || (target == null && !IsSaid) || target?.Invoke() is { ActiveInTree: true } || Controller.IsCovered)
            lastSign = Time.RealNow;
        else if (Time.RealNow - lastSign > Patience)
            Stray();
    }

    /// <summary>Runs the step. The step is done when this coroutine ends.</summary>
    protected abstract IEnumerator<Wait> Guide();

    /// <summary>Starts to listen for an event of a page. The step can yield the returned object to wait for the event.</summary>
    /// <param name="react">Called as soon as the event arrives. Can write an answer for the page into the event's arguments.</param>
    protected GuideMoment When(string page, string name, Action<GuideMoment>? react = null) => Keep(new GuideMoment(page, name, react));

    protected GuideMoment When(WorldEventType world, Action<GuideMoment>? react = null) => Keep(new GuideMoment(world, react));

    /// <summary>
    /// Starts to listen for an event of a page, such as a click on a button. The tutorial then handles the event instead of the page. This only works
    /// for events that the page sends with <see cref="Guiding.TakesOver"/>.
    /// </summary>
    /// <returns>The step can yield this object to wait for the event.</returns>
    protected GuideMoment TakeOver(string page, string name) => When(page, name, static moment =>
    {
        if (moment.Args is Const.SubBuildingEnterArgs decision)
            decision.enter = true;
    });

    /// <summary>Highlights an object as soon as its page has registered it, and waits until the player uses it.</summary>
    /// <param name="page">The page that registers the object and sends the event.</param>
    /// <param name="key">The key under which the object is registered.</param>
    /// <param name="used">The event that the page sends when the player uses the object.</param>
    /// <param name="light">Use a frame for wide objects and a ring for round ones.</param>
    protected Wait Press(string page, string key, string used, Light light = Light.Frame) => Press(page, key, When(page, used), light);

    protected Wait Press(string page, string key, GuideMoment used, Light light = Light.Frame) =>
        Press(() => TutorialSystem.Instance.GetData(page, key), used, light);

    protected Wait Press(Func<Node?> find, GuideMoment used, Light light = Light.Frame) => Wait.For(Pressing(find, used, light));

    /// <summary>Highlights a button that opens another page or place, and waits until the player has arrived there.</summary>
    protected Wait PressInto(string page, string key, string used, GuideMoment arrival, Light light = Light.Frame) =>
        Wait.For(PressingInto(Press(page, key, used, light), arrival));

    /// <summary>
    /// Highlights the first team on the team selection page, and waits until the player has tapped it. Until then, the smaller buttons on the team
    /// are disabled, because they open other pages.
    /// </summary>
    protected Wait PressFirstTeam(GuideMoment used) => Wait.For(PressingFirstTeam(used));

    /// <summary>
    /// Highlights the button that completes the current lesson of the tutorial, and waits until the player presses the button. Then immediately
    /// reports to the server that the lesson is done. If the connection is lost afterwards, the player needn't repeat the lesson.
    /// </summary>
    protected Wait PressAndReport(string page, string key, string used, Light light = Light.Frame) =>
        Wait.For(PressingAndReporting(page, key, used, light));

    /// <summary>
    /// Highlights the button that starts a battle, and waits until the player presses it. Then closes the tutorial page. The tutorial continues after
    /// the battle.
    /// </summary>
    /// <param name="begun">Called when the button is pressed, before the battle is requested from the server.</param>
    protected Wait PressIntoBattle(string page, string key, string used, Action? begun = null) => Press(page, key, When(page, used, _ =>
    {
        TutorialSystem.Instance.GoIntoBattle();
        begun?.Invoke();
        IsBroken = true;
    }));

    /// <summary>Highlights an object while the tutorial's dialog explains it. A tap on the object only shows the next line of the dialog.</summary>
    protected Wait Explain(string page, string key, Light light = Light.Frame) => Wait.For(Explaining((page, key), light));

    /// <summary>Shows the announcement of a new feature, and waits until the player has closed it.</summary>
    /// <param name="feature">1 for quests, 2 for teams, 5 for teaching heroes.</param>
    protected Wait Announce(int feature)
    {
        var read = When(Const.Menu.PAGE_UNLOCK_NEW_FUNCTION, Const.TutorialGuide.EVENT_UNLOCK_NEW_FUNCTION_UI_HIDE);
        MenuManager.Instance.showPage(Const.Menu.PAGE_UNLOCK_NEW_FUNCTION, feature);
        return read;
    }

    /// <summary>Opens a menu of the main screen, and waits until its buttons have appeared.</summary>
    /// <param name="pause">Seconds to wait before the menu opens.</param>
    protected static Wait OpenMenu(string menu, float pause = 0) => Wait.For(OpeningMenu(menu, pause));

    protected static void FoldMenus() => MenuManager.Instance.sendEvent(Const.UIEvents.EVENT_MAIN_HIDE_MENU_BUTTONS);

    protected static bool IsUp(string page) => MenuManager.Instance.isPageShowed(page);

    /// <summary>Whether the page has registered a node under this key and the node is visible.</summary>
    protected static bool IsThere(string page, string key) => TutorialSystem.Instance.GetData(page, key) is { ActiveInTree: true };

    /// <summary>Leaves the building that the player is in, if any.</summary>
    protected static void LeaveBuilding()
    {
        var isInside = false;
        Util.CheckCityUIAndCloseUI(ref isInside);
    }

    /// <summary>
    /// Highlights an object until <see cref="LetGo"/> is called. <see cref="Light.Frame"/> also darkens the rest of the screen, unless the player is
    /// free to tap other objects.
    /// </summary>
    protected void Point(Node thing, Light light = Light.Frame, bool finger = true)
    {
        RecoverObject();
        Controller.DialogObject.StayClearOfCard(thing);
        HighlightObject(thing, finger, black: light == Light.Frame && !isFree, quad: light == Light.Frame, circle: light == Light.Ring);
    }

    protected void LetGo()
    {
        target = null;
        Tip.TakeBack();
        RecoverObject();
        Controller.DialogObject.StayClearOf(null);
    }

    /// <summary>Shows a hint above the page until <see cref="TutorialHintEntry.ShowOrHide"/> hides it or the step ends.</summary>
    protected void Hint(string key, float fromTop = HintFromTop)
    {
        Controller.HintObject.SetHint(Util._T(key));
        Controller.HintObject.ShowOrHide(true);
        Controller.HintObject.Place(fromTop);
    }

    /// <summary>Starts the step's dialog. Doesn't wait until the player has read it.</summary>
    protected void Say()
    {
        IsSaid = Dialog.Length == 0;
        if (!IsSaid)
            base.Show();
    }

    /// <summary>Shows the step's lines and waits until they have been read.</summary>
    protected Wait Speak()
    {
        Say();
        return Said();
    }

    /// <summary>Waits until the player has read the step's dialog to the end.</summary>
    protected Wait Said() => Wait.Until(() => IsSaid);

    /// <summary>Closes the dialog box early, because the player has already done what its text asks for.</summary>
    protected void Hush() => DialogEnd();

    /// <param name="isFree">True to let all taps through to the pages below, false to let the player tap only highlighted objects.</param>
    protected void Free(bool isFree)
    {
        this.isFree = isFree;
        IsPatient = isFree;
        Controller.ColliderObject.Active = !isFree;
        var mask = MenuManager.Instance.ShowPanels.FirstOrDefault(static page => page.PageName == TutorialSystem.MaskPage);
        mask?.Node.Find(MenuPanel.NODE_CONTENT)?.Active = !isFree;
    }

    /// <summary>
    /// Tells the server that the player has finished the current lesson of the tutorial, and waits for the reply. If the connection is lost and
    /// restored in the meantime, sends the report again unless the server has already recorded it.
    /// </summary>
    /// <param name="choice">What the player has chosen in this lesson, for example the id of a city; 0 if there was no choice.</param>
    protected Wait Report(int choice = 0)
    {
        isAnswered = false;
        this.choice = choice;
        SetNewGuide(choice);
        return Wait.Until(() => isAnswered);
    }

    public override void OnRestoreRequest(NetRestoreHandler handler)
    {
        base.OnRestoreRequest(handler);
        if (IsReportOpen)
            SetNewGuide(choice);
        else
            isAnswered = true;
    }

    protected override void OnSetNewGuideSuc()
    {
        IsReportRefused = ReportError != ErrorCode.NoError;
        isAnswered = true;
    }

    /// <summary>Closes the dialog box, but doesn't end the step. The step ends when its coroutine is finished.</summary>
    protected override void DialogEnd()
    {
        IsSaid = true;
        Controller.DialogObject.ShowOrHide(false);
    }

    /// <summary>
    /// Restarts the current section of the tutorial. Call this if the step can't continue, for example because the player has gone somewhere else.
    /// </summary>
    protected void Stray()
    {
        Log.Info($"[Tutorial] The player has strayed from {GetType().Name}.");
        IsStrayed = IsBroken = true;
    }

    private IEnumerator<Wait> Run()
    {
        yield return Wait.For(Guide());

        // If the dialog still has unread lines, stop passing taps to the pages below. A tap then shows the next line.
        if (!IsSaid && isFree)
            Free(false);
        yield return Said();
        Done = true;
    }

    private IEnumerator<Wait> Pressing(Func<Node?> find, GuideMoment used, Light light)
    {
        var taps = 0;
        var lastTap = 0d;
        Node? lit = null;
        target = find;
        used.Reacted += LetGo;
        Button.AnyClick += CountVainTap;
        try
        {
            var place = Vector3.Zero;
            while (!used.IsPast)
            {
                var thing = find();

                // Stop highlighting the object when the page it came from closes. Highlighting has moved it to the tutorial page, where it would
                // otherwise stay visible.
                if (lit != null && HomeOf(lit) is { PageStatus: MenuPanel.Status.HIDING or MenuPanel.Status.READY })
                {
                    RecoverObject();
                    lit = null;
                }

                // Wait until the page's opening or closing animation has ended. The animation scales the page and everything on it. Highlighting
                // moves the object to the tutorial page, so an object that is moved during the animation would stay at the wrong size.
                if (thing != null && HomeOf(thing) is { PageStatus: MenuPanel.Status.SHOWING or MenuPanel.Status.HIDING })
                {
                    yield return Wait.Frame;
                    continue;
                }

                // Don't highlight an object that is covered by a dialog or an award.
                if (Controller.IsCovered && thing != null && HomeOf(thing) is { } home && home.Depth < Controller.Depth)
                {
                    if (lit != null)
                        RecoverObject();
                    lit = null;
                    yield return Wait.Frame;
                    continue;
                }

                if (thing is { ActiveInTree: true } && WindowOver(thing) is { } window)
                {
                    lit = null;
                    yield return Wait.For(Leaving(window, used));
                    continue;
                }

                // Highlight the object. Do this again if the object has moved, for example because the player scrolls a list.
                if (thing is { ActiveInTree: true } && (thing != lit || thing.Position != place))
                {
                    Point(thing, light);
                    lit = thing;
                    place = thing.Position;
                }

                yield return Wait.Frame;
            }
        }
        finally
        {
            Button.AnyClick -= CountVainTap;
        }

        target = null;
        DialogEnd();

        void CountVainTap(Button button)
        {
            if (!button.Node.IsBelow(lit) || Time.RealNow - lastTap < SecondsOfTap)
                return;
            lastTap = Time.RealNow;
            if (++taps == TapsUntilRestart)
                Stray();
        }
    }

    /// <summary>Returns the topmost window that covers an object's page.</summary>
    private PopupPage? WindowOver(Node thing) =>
        HomeOf(thing) is { } home ? MenuManager.Instance.ShowPanels.OfType<PopupPage>()
            .Where(page => page.Depth > home.Depth && page.Depth < Controller.Depth && page.PageStatus == MenuPanel.Status.SHOW && page.CoversAll)
            .MaxBy(static page => page.Depth) : null;

    /// <summary>
    /// Waits until the player has closed a window that is in the way. Points at the window's close button. If there is no such button, closes the
    /// window for the player. Until the window is closed, the player can tap all buttons, not only the highlighted one.
    /// </summary>
    private IEnumerator<Wait> Leaving(PopupPage window, GuideMoment used)
    {
        var wasFree = isFree;
        var wasPatient = IsPatient;
        if (window.WayOut is { } way)
            Point(way, Light.Ring);
        else
            window.tryBack();
        Free(true);
        try
        {
            yield return Wait.Until(() => used.IsPast || window.IsDestroyed || window.PageStatus != MenuPanel.Status.SHOW);
        }
        finally
        {
            Free(wasFree);
            IsPatient = wasPatient;
            RecoverObject();
        }
    }

    private IEnumerator<Wait> Uncovering()
    {
        for (var end = Time.RealNow + NextCover; Time.RealNow < end;)
        {
            if (Controller.IsCovered)
                end = Time.RealNow + NextCover;
            yield return Wait.Frame;
        }
    }

    private static IEnumerator<Wait> OpeningMenu(string menu, float pause)
    {
        yield return Wait.Seconds(pause);
        MenuHelper.OpenMenu(menu);
        yield return Wait.Seconds(MenuComesOut);
    }

    private static IEnumerator<Wait> PressingInto(Wait press, GuideMoment arrival)
    {
        yield return press;
        yield return arrival;
    }

    private IEnumerator<Wait> PressingFirstTeam(GuideMoment used)
    {
        const string page = Const.Menu.PAGE_PLAYER_RESOURCE_CHOOSE;
        const string first = Const.TutorialGuide.DATA_PLAYER_RESOURCE_CHOOSE_TEAM_BUTTON;
        yield return Wait.Until(static () => IsThere(page, first));
        var team = TutorialSystem.Instance.GetData(page, first)!;
        var smaller = team.AllBelow<HitArea>();
        smaller.RemoveAll(area => area.Node == team);
        try
        {
            smaller.ForEach(static area => area.Enabled = false);
            yield return Press(page, first, used);
        }
        finally
        {
            smaller.ForEach(static area => area.Alive()?.Enabled = true);
        }
    }

    private IEnumerator<Wait> PressingAndReporting(string page, string key, string used, Light light)
    {
        var reported = default(Wait);
        yield return Press(page, key, When(page, used, _ => reported = Report()), light);
        yield return reported;
    }

    private IEnumerator<Wait> Explaining((string Page, string Key) thing, Light light)
    {
        target = () => TutorialSystem.Instance.GetData(thing.Page, thing.Key);
        yield return Wait.Until(() => IsThere(thing.Page, thing.Key));
        Point(target()!, light, finger: false);
        Controller.CoverLifted();
        yield return Said();
        LetGo();
    }

    /// <summary>Waits until the player has closed everything that lies above the tutorial, such as a dialog or an award.</summary>
    protected Wait Uncovered() => Wait.For(Uncovering());

    private GuideMoment Keep(GuideMoment moment)
    {
        moments.Add(moment);
        return moment;
    }
}
