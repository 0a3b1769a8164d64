using Hufu.Engine;

namespace Hufu.Game.Ui;

/// <summary>
/// The base of every page: a status machine with hooks in a fixed order, transitions during which touches are blocked, and
/// the drawing depths of its clipping panels, which the page manager moves as one block.
/// </summary>
public class MenuPanel : Component
{
    public const string TRANSITION_SHOW = "_show";
    public const string TRANSITION_HIDE = "_hide";
    public const string NODE_CONTENT = "_Content";
    public const string NODE_BLOCK = "_Block";

    private const string Window = "Window";
    private const string WindowClip = "window_in";

    /// <summary>The unique name by which everybody opens the page.</summary>
    public string PageName = "####";

    /// <summary>Its depths begin at a hundred times this.</summary>
    public int Layer;

    public bool RegisterToMenuManager;

    /// <summary>It wants the curtain page behind it.</summary>
    public bool ShowCurtain;

    public bool FitWidth;

    /// <summary>The player must not miss it: asked for between two scenes, it waits for the next.</summary>
    public bool IsNotice;

    /// <summary>It hears the player also while one screen changes into another, as a notice does.</summary>
    public bool HearsAlways;

    /// <summary>A depth change moves the panels found at the start; otherwise they are looked up again.</summary>
    public bool UseFastDepth = true;

    /// <summary>When memory is short the page is destroyed after it was hidden.</summary>
    public bool AutoUnload;

    /// <summary>Carries the transition clips when the page's own node does not.</summary>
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

    /// <summary>The real time at which it had last come up.</summary>
    public double StandsSince { get; private set; }

    /// <summary>The argument of the last show.</summary>
    public object? InitialData { get; private set; }

    public bool IsShowed => PageStatus is Status.SHOWING or Status.SHOW;

    /// <summary>How often it was hidden: what was begun in one visit does not belong to the next.</summary>
    public int Visit { get; private set; }

    public int MaxDepth { get; private set; }

    /// <summary>It only says something beside what the player does, and what lies below it can be touched.</summary>
    public bool IsAside => ScreenChange.IsAside(PageName);

    /// <summary>How far over the middle of the screen short news stand while it is up. Below 0 they leave the middle free, where the player looks.</summary>
    public virtual float NewsHeight => 0;

    /// <summary>It stands beside the main screen, whose menus stay folded for it.</summary>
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

    /// <summary>Brings a shown page up to date after the connection came back; one that is still appearing is waited for.</summary>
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

    /// <summary>Plays a registered transition; touches are blocked until it has ended.</summary>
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

    /// <summary>Plays a clip of the page, backwards when its name begins with '@'. A clip that does not exist ends at once.</summary>
    public void playAnimationTransition(string clip, Action ended)
    {
        var controller = UIAnimationController.Get(AnimationObject.Alive() ?? Node);
        if (!controller.play(clip.TrimStart('@'), ended, 1, isReverse: clip.StartsWith('@')))
            ended();
    }

    /// <summary>Once, when its nodes are found.</summary>
    protected virtual void _init_()
    {
    }

    /// <summary>After <see cref="_init_"/>, and again whenever the connection was restored.</summary>
    protected virtual void _initNet_()
    {
    }

    /// <summary>When the page is destroyed.</summary>
    protected virtual void _release()
    {
    }

    /// <summary>Before each show, when <see cref="InitialData"/> is there and nothing is visible yet.</summary>
    protected virtual void _prepare_()
    {
    }

    /// <summary>
    /// Says what the page listens to while it is up; called after <see cref="_prepare_"/>, when its nodes are awake, and after a reconnection. Its
    /// <see cref="PagePart"/>s follow by themselves.
    /// </summary>
    protected virtual void Follow(Following on)
    {
    }

    /// <summary>Says what the page listens to as long as it exists, also while it is hidden.</summary>
    protected virtual void FollowAlways(Following on)
    {
    }

    /// <summary>When a hide begins.</summary>
    protected virtual void _submit_()
    {
    }

    /// <summary>Brings the shown page up to date after a reconnection and then calls back.</summary>
    protected virtual void _restore(ActionResult ended) => ended(ActionResultType.SUCCESS);

    protected virtual void _showEnd()
    {
    }

    /// <summary>A tap there ends the page or what it says, though there is no button. In the first moment it doesn't: nobody can have meant that.</summary>
    public virtual bool GoesByTapOn(Node thing) => false;

    /// <summary>The back key; true when the page has taken it.</summary>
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

    /// <summary>Numbers the page's panels from 0 without gaps; equal ones stay equal.</summary>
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
