using System.Numerics;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Game.Ui;
using Hufu.Game.World;
using Hufu.Protocol;

namespace Hufu.Game.Tutorial;

/// <summary>
/// A step that leads the player by the hand, written from top to bottom as one routine: it lights a button until that was used,
/// waits for a page, lights the next. Its lines, if it has any, are spoken meanwhile. Should the player come off the way, so that
/// what the step waits for can't happen any more, the row begins again; nobody is ever left before a locked screen.
/// </summary>
public abstract class GuideStep : TutorialActionDialog
{
    /// <summary>After so many real seconds without anything that the player could do, he has come off the way.</summary>
    public const double Patience = 20;

    /// <summary>Who has tapped what is lit so often without any effect lacks something that the step takes for granted.</summary>
    private const int MostVainTaps = 5;

    /// <summary>Taps that follow each other faster may be one too many, not one in vain.</summary>
    private const double SecondsOfTap = 1;

    private const float HintFromTop = 50;
    private const float MenuComesOut = 0.5f;

    /// <summary>Seconds in which a talk or an award is followed by the next.</summary>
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

    /// <summary>The player is under way, or plays: however long it takes, he isn't lost.</summary>
    protected bool IsPatient { get; set; }

    /// <summary>All lines have been read.</summary>
    protected bool IsSaid { get; private set; }

    /// <summary>What was wrong with the last report; the server has recorded it if nothing was.</summary>
    protected bool IsReportRefused { get; private set; }

    /// <summary>The lines begin with the step; otherwise it calls <see cref="Speak"/> in its time.</summary>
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

    /// <summary>The step: it is done when the routine ends.</summary>
    protected abstract IEnumerator<Wait> Guide();

    /// <summary>An event of a page; with a reaction that runs within it.</summary>
    protected GuideMoment When(string page, string name, Action<GuideMoment>? react = null) => Keep(new GuideMoment(page, name, react));

    protected GuideMoment When(WorldEventType world, Action<GuideMoment>? react = null) => Keep(new GuideMoment(world, react));

    /// <summary>Takes the next decision of a page over, when it asks for it: it won't open anything by itself.</summary>
    protected GuideMoment TakeOver(string page, string name) => When(page, name, static moment =>
    {
        if (moment.Args is Const.SubBuildingEnterArgs decision)
            decision.enter = true;
    });

    /// <summary>Lights a registered object as soon as it is there, and puts it back within the event that tells of its use.</summary>
    /// <param name="page">The page that has registered it.</param>
    /// <param name="key">The name under which it is registered. Should the page register something else meanwhile, that is lit.</param>
    /// <param name="used">The event of the same page.</param>
    /// <param name="light">The frame is for wide things, the ring for round ones.</param>
    /// <remarks>Whoever does what the lines ask for needs them no longer.</remarks>
    protected Wait Press(string page, string key, string used, Light light = Light.Frame) => Press(page, key, When(page, used), light);

    protected Wait Press(string page, string key, GuideMoment used, Light light = Light.Frame) =>
        Press(() => TutorialSystem.Instance.GetData(page, key), used, light);

    protected Wait Press(Func<Node?> find, GuideMoment used, Light light = Light.Frame) => Wait.For(Pressing(find, used, light));

    /// <summary>A button that leads on: it is lit until it was used, and the step waits until the player has arrived.</summary>
    protected Wait PressInto(string page, string key, string used, GuideMoment arrival, Light light = Light.Frame) =>
        Wait.For(PressingInto(Press(page, key, used, light), arrival));

    /// <summary>The first team on the page where teams are chosen. Its smaller buttons, which lead elsewhere, rest meanwhile.</summary>
    protected Wait PressFirstTeam(GuideMoment used) => Wait.For(PressingFirstTeam(used));

    /// <summary>The button that does the deed of the row: the row is reported first, within its event, so that no lost link comes between.</summary>
    protected Wait PressAndReport(string page, string key, string used, Light light = Light.Frame) =>
        Wait.For(PressingAndReporting(page, key, used, light));

    /// <summary>The button that begins the row's battle. The page ends with it; <see cref="TutorialSystem.GoIntoBattle"/> tells how the row goes on.</summary>
    /// <param name="begun">What else happens within the event, before the battle is asked for.</param>
    protected Wait PressIntoBattle(string page, string key, string used, Action? begun = null) => Press(page, key, When(page, used, _ =>
    {
        TutorialSystem.Instance.GoIntoBattle();
        begun?.Invoke();
        IsBroken = true;
    }));

    /// <summary>Shows something while the lines are spoken about it; a tap on it only goes on.</summary>
    protected Wait Explain(string page, string key, Light light = Light.Frame) => Wait.For(Explaining((page, key), light));

    /// <summary>Announces what the player can do from now on, until he has read it.</summary>
    /// <param name="feature">1: quests, 2: teams, 5: teaching heroes.</param>
    protected Wait Announce(int feature)
    {
        var read = When(Const.Menu.PAGE_UNLOCK_NEW_FUNCTION, Const.TutorialGuide.EVENT_UNLOCK_NEW_FUNCTION_UI_HIDE);
        MenuManager.Instance.showPage(Const.Menu.PAGE_UNLOCK_NEW_FUNCTION, feature);
        return read;
    }

    /// <summary>Brings out a menu of the main screen, until its buttons stand.</summary>
    /// <param name="pause">Seconds before that.</param>
    protected static Wait OpenMenu(string menu, float pause = 0) => Wait.For(OpeningMenu(menu, pause));

    protected static void FoldMenus() => MenuManager.Instance.sendEvent(Const.UIEvents.EVENT_MAIN_HIDE_MENU_BUTTONS);

    protected static bool IsUp(string page) => MenuManager.Instance.isPageShowed(page);

    /// <summary>A page has registered the object, and it can be seen.</summary>
    protected static bool IsThere(string page, string key) => TutorialSystem.Instance.GetData(page, key) is { ActiveInTree: true };

    /// <summary>Out of the building in which the player is, if he is in one.</summary>
    protected static void LeaveBuilding()
    {
        var isInside = false;
        Util.CheckCityUIAndCloseUI(ref isInside);
    }

    /// <summary>Lights something until it is let go. Beside a ring, which mostly shows the way out, and while the player may tap anything, the page stays as bright as it is.</summary>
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

    /// <summary>Says over the page what to do; it goes with <see cref="TutorialHintEntry.ShowOrHide"/>, or with the step.</summary>
    protected void Hint(string key, float fromTop = HintFromTop)
    {
        Controller.HintObject.SetHint(Util._T(key));
        Controller.HintObject.ShowOrHide(true);
        Controller.HintObject.Place(fromTop);
    }

    /// <summary>Speaks the lines of a step that has not begun with them, while it goes on.</summary>
    protected void Say()
    {
        IsSaid = Dialog.Length == 0;
        if (!IsSaid)
            base.Show();
    }

    /// <summary>Speaks them, and goes on when they have been read.</summary>
    protected Wait Speak()
    {
        Say();
        return Said();
    }

    /// <summary>Until the last line has been read.</summary>
    protected Wait Said() => Wait.Until(() => IsSaid);

    /// <summary>The player has done what the lines asked for: nobody has to read them to the end.</summary>
    protected void Hush() => DialogEnd();

    /// <summary>Lets all taps through to the pages below, or none but those on what is lit.</summary>
    protected void Free(bool isFree)
    {
        this.isFree = isFree;
        IsPatient = isFree;
        Controller.ColliderObject.Active = !isFree;
        var mask = MenuManager.Instance.ShowPanels.FirstOrDefault(static page => page.PageName == TutorialSystem.MaskPage);
        mask?.Node.Find(MenuPanel.NODE_CONTENT)?.Active = !isFree;
    }

    /// <summary>Reports the row as done; goes on when the server has answered, also after a lost link.</summary>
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

    /// <summary>The last line only closes the box: the step ends with its routine.</summary>
    protected override void DialogEnd()
    {
        IsSaid = true;
        Controller.DialogObject.ShowOrHide(false);
    }

    /// <summary>What the step needs is out of reach: the row begins again.</summary>
    protected void Stray()
    {
        Log.Info($"[Tutorial] The player has strayed from {GetType().Name}.");
        IsStrayed = IsBroken = true;
    }

    private IEnumerator<Wait> Run()
    {
        yield return Wait.For(Guide());

        // A line that stands still waits for its tap.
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

                // What is lifted off a page that still grows would stay as small as it is.
                if (thing != null && HomeOf(thing) is { PageStatus: MenuPanel.Status.SHOWING or MenuPanel.Status.HIDING })
                {
                    yield return Wait.Frame;
                    continue;
                }

                // The player reads first what lies above the guide.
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

                // Its page may move it while it is lit.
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
            if (taps++ == MostVainTaps)
                Stray();
        }
    }

    /// <summary>The foremost of the windows that lie over a thing's page.</summary>
    private PopupPage? WindowOver(Node thing) =>
        HomeOf(thing) is { } home ? MenuManager.Instance.ShowPanels.OfType<PopupPage>()
            .Where(page => page.Depth > home.Depth && page.Depth < Controller.Depth && page.PageStatus == MenuPanel.Status.SHOW && page.CoversAll)
            .MaxBy(static page => page.Depth) : null;

    /// <summary>The player may use all of the window meanwhile, and is shown how to close it.</summary>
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

    /// <summary>Until the player has seen all talks, awards and questions that lie above the guide, and none has followed.</summary>
    protected Wait Uncovered() => Wait.For(Uncovering());

    private GuideMoment Keep(GuideMoment moment)
    {
        moments.Add(moment);
        return moment;
    }
}
