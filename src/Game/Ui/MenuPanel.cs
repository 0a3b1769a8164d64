using Hufu.Engine;

namespace Hufu.Game.Ui;

/// <summary>
/// The base class of all pages. It contains a state machine with hooks in a fixed order, transitions during which touches are blocked, and the
/// drawing depths of the page's panels, which the page manager moves as one block.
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

    /// <summary>The page's drawing depths begin at 100 times this value.</summary>
    public int Layer;

    public bool RegisterToMenuManager;

    /// <summary>Whether the curtain page is shown behind this page.</summary>
    public bool ShowCurtain;

    public bool FitWidth;

    /// <summary>Whether the player must not miss this page. If it is opened between two scenes, it waits for the next scene.</summary>
    public bool IsNotice;

    /// <summary>Whether the page accepts input even while one screen changes into another, as a notice does.</summary>
    public bool HearsAlways;

    /// <summary>
    /// Whether a depth change only moves the panels that were found during initialisation. Otherwise, the panels are searched again.
    /// </summary>
    public bool UseFastDepth = true;

    /// <summary>Whether the page is destroyed after hiding when memory is low.</summary>
    public bool AutoUnload;

    /// <summary>The node with the transition clips, if they are not on the page's own node.</summary>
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

    /// <summary>The real time at which the page last finished opening.</summary>
    public double StandsSince { get; private set; }

    /// <summary>The data that was passed when the page was last shown.</summary>
    public object? InitialData { get; private set; }

    public bool IsShowed => PageStatus is Status.SHOWING or Status.SHOW;

    /// <summary>Number of times that the page was hidden. Replies to requests from an earlier visit can be recognized by it.</summary>
    public int Visit { get; private set; }

    public int MaxDepth { get; private set; }

    /// <summary>Whether the page only shows information beside what the player is doing. Pages below it can still be touched.</summary>
    public bool IsAside => ScreenChange.IsAside(PageName);

    /// <summary>
    /// How far above the center of the screen short messages appear while the page is open. Negative values keep the center free, where the player
    /// looks.
    /// </summary>
    public virtual float NewsHeight => 0;

    /// <summary>Whether the page is shown beside the main screen, whose menus then stay folded.</summary>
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

    /// <summary>Updates a visible page after a reconnect. If it is still appearing, waits until it has appeared.</summary>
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

    /// <summary>Plays a registered transition, and blocks touches until it has ended.</summary>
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
    /// Plays a clip of the page, backwards if its name begins with '@'. If the clip doesn't exist, <paramref name="ended"/> is called immediately.
    /// </summary>
    public void playAnimationTransition(string clip, Action ended)
    {
        var controller = UIAnimationController.Get(AnimationObject.Alive() ?? Node);
        if (!controller.play(clip.TrimStart('@'), ended, 1, isReverse: clip.StartsWith('@')))
            ended();
    }

    /// <summary>Called once, after the page's nodes have been found.</summary>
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

    /// <summary>Called before each show. <see cref="InitialData"/> is set, but nothing is visible yet.</summary>
    protected virtual void _prepare_()
    {
    }

    /// <summary>
    /// Subscribes to the events that the page needs while it is open. Called after <see cref="_prepare_"/>, when the page's nodes are active, and
    /// after a reconnect. <see cref="PagePart"/>s subscribe on their own.
    /// </summary>
    protected virtual void Follow(Following on)
    {
    }

    /// <summary>Subscribes to the events that the page needs for as long as it exists, even while it is hidden.</summary>
    protected virtual void FollowAlways(Following on)
    {
    }

    /// <summary>Called when the page starts to hide.</summary>
    protected virtual void _submit_()
    {
    }

    /// <summary>Updates the visible page after a reconnect, and then calls <paramref name="ended"/>.</summary>
    protected virtual void _restore(ActionResult ended) => ended(ActionResultType.SUCCESS);

    protected virtual void _showEnd()
    {
    }

    /// <summary>
    /// Returns whether a tap on this node closes the page or its message, although the node is no button. Such taps are ignored right after the page
    /// has opened, because they can't be intended.
    /// </summary>
    public virtual bool GoesByTapOn(Node thing) => false;

    /// <summary>Handles the back key. Returns true if the page has used it.</summary>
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

    /// <summary>Numbers the page's panels from 0 without gaps. Panels with equal depths keep equal depths.</summary>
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
