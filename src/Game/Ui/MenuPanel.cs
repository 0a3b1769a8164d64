using Hufu.Engine;

namespace Hufu.Game.Ui;

/// <summary>
/// The base class of all pages. Subclasses override the methods that are called when the page is created, shown and hidden. While the page appears or
/// disappears, touches on it are blocked.
/// </summary>
public class MenuPanel : Component
{
    public const string TRANSITION_SHOW = "_show";
    public const string TRANSITION_HIDE = "_hide";
    public const string NODE_CONTENT = "_Content";
    public const string NODE_BLOCK = "_Block";

    private const string Window = "Window";
    private const string WindowClip = "window_in";

    /// <summary>The unique name by which the page is opened.</summary>
    public string PageName = "####";

    /// <summary>Pages on a higher layer are drawn on top of pages on lower layers.</summary>
    public int Layer;

    public bool RegisterToMenuManager;

    /// <summary>Whether a separate background page, the curtain, is shown behind this page.</summary>
    public bool ShowCurtain;

    public bool FitWidth;

    /// <summary>Whether this is a notice that the player must not miss. If there is no scene to show it in, it waits for the next scene.</summary>
    public bool IsNotice;

    /// <summary>
    /// Whether the page accepts input even while the game changes from one screen to another. Most other pages ignore input during this time.
    /// </summary>
    public bool HearsAlways;

    /// <summary>
    /// Whether a change of <see cref="Depth"/> only applies to panels that were already on the page during <see cref="init"/>. Set this to false if
    /// panels are added later. Each change then searches the page for new panels, which is slower.
    /// </summary>
    public bool UseFastDepth = true;

    /// <summary>Whether to destroy the page after it was hidden, if the device has little memory.</summary>
    public bool AutoUnload;

    /// <summary>The node whose clips animate the opening and closing of the page. If null, the clips of the page's own node are used.</summary>
    public Node? AnimationObject;

    private readonly Dictionary<string, Transition> transitions = [];
    private readonly Following whileUp = new();
    private readonly Following always = new();
    private List<Panel> panels = [];
    private Node? content;
    private Node? block;
    private int depth;
    private bool isInTransition;

    public enum Status
    {
        NONE,
        CREATE,
        INIT,
        READY,
        SHOWING,
        SHOW,
        HIDING,
    }

    public Status PageStatus { get; private set; }

    /// <summary>Value of <see cref="Time.RealNow"/> when the page last finished opening.</summary>
    public double StandsSince { get; private set; }

    /// <summary>The data that the caller passed when the page was last shown.</summary>
    public object? InitialData { get; private set; }

    public bool IsShowed => PageStatus is Status.SHOWING or Status.SHOW;

    /// <summary>
    /// Number of times that the page has been hidden. Remember this number when you send a request. If the number has changed when the reply arrives,
    /// the page was closed in the meantime.
    /// </summary>
    public int Visit { get; private set; }

    public int MaxDepth { get; private set; }

    /// <summary>Whether this is a small page with information that doesn't interrupt the player. Pages below it can still be touched.</summary>
    public bool IsAside => ScreenChange.IsAside(PageName);

    /// <summary>
    /// Preferred Y position of short messages while this page is open. Negative values are below the center of the screen. 0 means that the page has
    /// no preference.
    /// </summary>
    public virtual float NewsHeight => 0;

    /// <summary>Whether the menus of the main screen are folded while the page is open, because the page needs their space.</summary>
    public virtual bool NeedsRoom => false;

    public int Depth
    {
        get => depth;
        set => SetDepth(value);
    }

    public void init()
    {
        if (PageStatus == Status.NONE)
            Log.Error($"Panel {PageName} needs be preared before init");
        if (PageStatus != Status.CREATE)
            return;
        PageStatus = Status.INIT;
        content = Node.Find(NODE_CONTENT);
        block = Node.Find(NODE_BLOCK);
        var opening = PageName + "#show";
        var opensLikeOthers = content?.Find(Window) != null && !MotionClip.Library.ContainsKey(opening);
        setAnimationTransition(TRANSITION_SHOW, opensLikeOthers ? WindowClip : opening);
        setAnimationTransition(TRANSITION_HIDE, PageName + "#hide");
        SetNodeActive(content, false);
        SetNodeActive(block, false);
        if (!Guard.Run(_init_) || !Guard.Run(reinitNet))
            return;
        InitDepth();
        PageStatus = Status.READY;
    }

    public void show(ActionResult? ended, bool useTransition, object? data)
    {
        if (PageStatus != Status.READY)
        {
            ended?.Invoke(ActionResultType.FAIL);
            return;
        }

        InitialData = data;
        PageStatus = Status.SHOWING;
        if (!Guard.Run(Appear))
        {
            EndVisit();
            Vanish();
            ended?.Invoke(ActionResultType.FAIL);
            return;
        }

        playTransition(TRANSITION_SHOW, ShowEnded, skip: !useTransition);

        void ShowEnded()
        {
            PageStatus = Status.SHOW;
            StandsSince = Time.RealNow;
            Guard.Run(_showEnd);
            ended?.Invoke(ActionResultType.SUCCESS);
        }
    }

    public void hide(ActionResult? ended, bool useTransition)
    {
        if (PageStatus != Status.SHOW)
        {
            ended?.Invoke(ActionResultType.FAIL);
            return;
        }

        PageStatus = Status.HIDING;
        EndVisit();
        playTransition(TRANSITION_HIDE, HideEnded, skip: !useTransition);

        void HideEnded()
        {
            Vanish();
            ended?.Invoke(ActionResultType.SUCCESS);
        }
    }

    /// <summary>Updates the page after a reconnect, if it is visible. If the page is still appearing, waits for the end of its animation.</summary>
    public void restore(ActionResult ended)
    {
        if (PageStatus == Status.SHOW)
        {
            StopFollowing();
            StartFollowing();
            _restore(ended);
        }
        else if (PageStatus == Status.SHOWING)
        {
            StartTask(RestoreWhenShown(ended));
        }
        else
        {
            ended(ActionResultType.SUCCESS);
        }
    }

    public void reinitNet()
    {
        always.End();
        _initNet_();
        FollowAlways(always);
    }

    public void enableInput() => SetNodeActive(block, false);

    public void disableInput() => SetNodeActive(block, true);

    public void setAnimationTransition(string name, string clip) => transitions[name] = new Transition(clip, null);

    public void setCustomTransition(string name, CustomTransition custom) => transitions[name] = new Transition("", custom);

    /// <summary>Plays the animation that was registered under a name, and blocks touches on the page until its end.</summary>
    /// <param name="skip">Whether to call <paramref name="ended"/> at once, without the animation.</param>
    public void playTransition(string name, Action ended, bool skip)
    {
        if (skip || isInTransition || !transitions.TryGetValue(name, out var transition))
        {
            ended();
            return;
        }

        isInTransition = true;
        disableInput();
        if (transition.Custom != null)
            transition.Custom(TransitionEnded);
        else
            playAnimationTransition(transition.Clip, TransitionEnded);

        void TransitionEnded()
        {
            isInTransition = false;
            enableInput();
            ended();
        }
    }

    /// <summary>
    /// Plays an animation clip. If the clip's name begins with '@', plays it backwards. If there is no such clip, calls <paramref name="ended"/>
    /// immediately.
    /// </summary>
    public void playAnimationTransition(string clip, Action ended)
    {
        var controller = UIAnimationController.Get(AnimationObject.Alive() ?? Node);
        if (!controller.play(clip.TrimStart('@'), ended, 1, isReverse: clip.StartsWith('@')))
            ended();
    }

    /// <summary>Called once, when the page is created.</summary>
    protected virtual void _init_()
    {
    }

    /// <summary>Called after <see cref="_init_"/>, and again after each reconnect.</summary>
    protected virtual void _initNet_()
    {
    }

    /// <summary>Called when the page is destroyed.</summary>
    protected virtual void _release()
    {
    }

    /// <summary>Called each time before the page appears. <see cref="InitialData"/> is already set.</summary>
    protected virtual void _prepare_()
    {
    }

    /// <summary>
    /// Subscribes to the events that the page needs while it is open. Called each time the page opens, after <see cref="_prepare_"/>, and after a
    /// reconnect.
    /// </summary>
    protected virtual void Follow(Following on)
    {
    }

    /// <summary>Subscribes to the events that the page also needs while it is hidden.</summary>
    protected virtual void FollowAlways(Following on)
    {
    }

    /// <summary>Called when the page begins to close.</summary>
    protected virtual void _submit_()
    {
    }

    /// <summary>Called after a reconnect while the page is visible. Must call <paramref name="ended"/> when the page is up to date.</summary>
    protected virtual void _restore(ActionResult ended) => ended(ActionResultType.SUCCESS);

    protected virtual void _showEnd()
    {
    }

    /// <summary>
    /// Returns whether the player could close the page by accident with a tap on this node, for example on the area beside the page. For a moment
    /// after the page has opened, taps on such nodes are ignored.
    /// </summary>
    public virtual bool GoesByTapOn(Node thing) => false;

    /// <summary>Called when the player presses the back key. Returns true if the page handles it; otherwise the page below is asked.</summary>
    public virtual bool tryBack() => false;

    protected sealed override void OnWake()
    {
        PageStatus = Status.CREATE;
        if (RegisterToMenuManager)
            MenuManager.Instance.registePanel(this);
    }

    protected sealed override void OnDestroy()
    {
        if (RegisterToMenuManager)
            MenuManager.Existing?.unregistePanel(this);
        if (PageStatus < Status.READY)
            return;
        if (IsShowed)
            EndVisit();
        always.End();
        _release();
        PageStatus = Status.CREATE;
    }

    private static void SetNodeActive(Node? node, bool isActive)
    {
        if (node.Alive() is { } living)
            living.Active = isActive;
    }

    private void Appear()
    {
        _prepare_();
        SetNodeActive(content, true);
        StartFollowing();
    }

    private void Vanish()
    {
        PageStatus = Status.READY;
        SetNodeActive(content, false);
    }

    private void StartFollowing()
    {
        Follow(whileUp);
        foreach (var part in Parts())
        {
            if (!part.IsFollowing && part.WantsToFollow)
                part.StartFollowing();
        }
    }

    private void EndVisit()
    {
        Guard.Run(_submit_);
        Visit++;
        StopFollowing();
    }

    private void StopFollowing()
    {
        whileUp.End();
        foreach (var part in Parts())
            part.StopFollowing();
    }

    private List<PagePart> Parts() => Node.AllBelow<PagePart>(includeInactive: true);

    private IEnumerator<Wait> RestoreWhenShown(ActionResult ended)
    {
        while (PageStatus == Status.SHOWING)
            yield return Wait.Frame;
        restore(ended);
    }

    /// <summary>
    /// Renumbers the drawing depths of the page's panels as 0, 1, 2 and so on. Panels with equal depths still have equal depths afterwards.
    /// </summary>
    private void InitDepth()
    {
        Node.CollectInChildren(panels, includeInactive: true);
        panels = [.. panels.OrderBy(panel => panel.Depth)];
        var next = -1;
        var last = int.MinValue;
        foreach (var panel in panels)
        {
            if (panel.Depth != last)
                next++;
            last = panel.Depth;
            panel.Depth = next;
        }

        depth = 0;
        MaxDepth = Math.Max(0, next);
    }

    private void SetDepth(int value)
    {
        var delta = value - depth;
        depth = value;
        MaxDepth += delta;
        if (!UseFastDepth)
        {
            panels.Clear();
            Node.CollectInChildren(panels, includeInactive: true);
        }

        foreach (var panel in panels)
        {
            if (panel.IsDestroyed)
                continue;
            panel.Depth += delta;
            MaxDepth = Math.Max(MaxDepth, panel.Depth);
        }
    }

    private readonly record struct Transition(string Clip, CustomTransition? Custom);
}
