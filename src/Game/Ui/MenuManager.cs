using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Net;

namespace Hufu.Game.Ui;

/// <summary>
/// Opens and closes pages by name, gives each its depth within its layer, and carries the named events by which pages and
/// models tell each other about changes.
/// </summary>
public sealed class MenuManager : GoSingleton2<MenuManager>
{
    private const string Curtain = "PageWorldBackground";
    private const int DepthsOfLayer = 100;

    private readonly List<MenuRoot> roots = [];
    private readonly List<MenuPanel> shown = [];
    private readonly HashSet<MenuPanel> showingWithCurtain = [];

    /// <summary>The pages that are being hidden, and who waits for their end.</summary>
    private readonly Dictionary<MenuPanel, ActionResult?> leaving = [];
    private readonly Dictionary<string, MenuPanel> registry = [];
    private readonly Dictionary<string, PageLoadHandle> loading = [];
    private readonly HashSet<string> loadedFromBundles = [];
    private readonly Dictionary<string, EventHandlerGroup> events = [];
    private readonly List<MenuPanel> byDepth = [];
    private readonly NetRestoreHandler restoreHandler = new("MenuManager");
    private bool isInitialised;

    /// <summary>The pages that are up, in the order in which they appeared.</summary>
    public IReadOnlyList<MenuPanel> ShowPanels => shown;

    /// <summary>A page that leads elsewhere is not there yet.</summary>
    internal bool IsLoadingPage => loading.Values.Any(static handle => handle is { IsWanted: true, IsCancelled: false });

    /// <summary>Wakes the pages of the scene that has just been loaded.</summary>
    public void init()
    {
        if (roots is [.., var root])
        {
            Activate(root.FitWidthRoot);
            Activate(root.FitHeightRoot);
        }

        if (isInitialised)
            return;
        isInitialised = true;
        foreach (var page in registry.Values.ToArray())
            page.init();
        NetManager.Instance.addRestoreHandler(restoreHandler);
    }

    /// <summary>Lets go of the scene that is about to be left.</summary>
    public void release()
    {
        if (!isInitialised)
            return;
        isInitialised = false;
        foreach (var name in loadedFromBundles.Where(name => !registry.ContainsKey(name) && !loading.ContainsKey(name)).ToArray())
        {
            loadedFromBundles.Remove(name);
            PageFiles.Unload(name);
        }

        NetManager.Instance.removeRestoreHandler(restoreHandler);
    }

    public void showPage(string name, ActionResult? ended = null, bool isTransition = true) => showPage(name, null, ended, isTransition);

    public void showPage(string name, object? data, ActionResult? ended = null, bool isTransition = true)
    {
        if (registry.TryGetValue(name, out var page))
            showPage(page, data, ended, isTransition);
        else
            Load(name, ended, created => showPage(created, data, ended, isTransition), isWanted: !ScreenChange.IsAside(name));
    }

    public void showPage(MenuPanel page, object? data, ActionResult? ended, bool isTransition)
    {
        if (page.PageStatus != MenuPanel.Status.READY || shown.Contains(page))
        {
            ended?.Invoke(ActionResultType.FAIL);
            return;
        }

        if (page.ShowCurtain)
            showingWithCurtain.Add(page);
        page.Depth = NextDepth(page.Layer, page);
        page.show(Shown, isTransition, data);

        void Shown(ActionResultType result)
        {
            showingWithCurtain.Remove(page);
            if (result == ActionResultType.SUCCESS)
            {
                shown.Add(page);
                if (page.ShowCurtain)
                    showPage(Curtain);
            }

            ended?.Invoke(result);
        }
    }

    /// <summary>Like showPage, for a page with which many speak to the player: while it is taken the others wait, as long as their scene stands.</summary>
    public void showPageInTurn(string name, object? data, ActionResult? ended = null, Component? owner = null)
    {
        if (IsTaken(name) && (owner ?? roots.LastOrDefault()) is { } waiting)
            waiting.StartTask(ShowOnceFree());
        else
            showPage(name, data, ended);

        IEnumerator<Wait> ShowOnceFree()
        {
            while (IsTaken(name))
                yield return Wait.Frame;
            showPage(name, data, ended);
        }
    }

    public void hidePage(string name, ActionResult? ended = null, bool isTransition = true)
    {
        if (loading.TryGetValue(name, out var handle))
        {
            handle.IsCancelled = true;
            ended?.Invoke(ActionResultType.SUCCESS);
            return;
        }

        if (shown.Find(panel => panel.PageName == name) is not { } page)
        {
            ended?.Invoke(ActionResultType.NOT_FOUND);
            return;
        }

        if (leaving.TryGetValue(page, out var others))
        {
            leaving[page] = others + ended;
            return;
        }

        leaving.Add(page, ended);
        if (page.ShowCurtain && !NeedsCurtain())
            hidePage(Curtain);

        page.hide(Hidden, isTransition);

        void Hidden(ActionResultType result)
        {
            leaving.Remove(page, out var waiting);
            if (result == ActionResultType.SUCCESS)
                shown.Remove(page);
            waiting?.Invoke(result);
            if (result == ActionResultType.SUCCESS)
                SaveMemory(page);
        }
    }

    /// <summary>Makes the page ready without showing it.</summary>
    public void preloadPage(string name, ActionResult? ended = null)
    {
        if (registry.ContainsKey(name))
            ended?.Invoke(ActionResultType.SUCCESS);
        else
            Load(name, ended, _ => ended?.Invoke(ActionResultType.SUCCESS));
    }

    public bool isPageShowed(string name) => registry.TryGetValue(name, out var page) && page.IsShowed;

    public MenuPanel.Status getPageState(string name) => registry.TryGetValue(name, out var page) ? page.PageStatus : MenuPanel.Status.NONE;

    /// <summary>Somebody has it up, or on its way.</summary>
    public bool IsTaken(string name) => IsOnItsWay(name) || isPageShowed(name);

    /// <summary>It is being loaded, or comes or goes.</summary>
    public bool IsOnItsWay(string name) => loading.ContainsKey(name) || getPageState(name) is MenuPanel.Status.SHOWING or MenuPanel.Status.HIDING;

    public bool hasPage(string name, bool includeDynamic) => registry.ContainsKey(name) || (includeDynamic && PageFiles.Exists(name));

    public void registerEvent(string name, Action<EventArgs> handler)
    {
        if (!events.TryGetValue(name, out var group))
            events[name] = group = new EventHandlerGroup();
        group.Add(handler);
    }

    public void unregisteEvent(string name, Action<EventArgs> handler)
    {
        if (!events.TryGetValue(name, out var group))
            return;
        group.Remove(handler);
        if (group.IsEmpty)
            events.Remove(name);
    }

    /// <summary>Tells all handlers of the event before it returns, so that the sender can read what they wrote into the record.</summary>
    public void sendEvent(string name, EventArgs? args = null)
    {
        if (events.TryGetValue(name, out var group))
            group.Emit(args ?? EventArgs.Empty);
    }

    internal void registePanel(MenuPanel page)
    {
        if (!registry.TryAdd(page.PageName, page))
        {
            Log.Error($"There are two pages '{page.PageName}'; the second one stays unused.");
            return;
        }

        if (isInitialised)
            page.init();
    }

    internal void unregistePanel(MenuPanel page)
    {
        if (registry.GetValueOrDefault(page.PageName) == page)
            registry.Remove(page.PageName);
        shown.Remove(page);
        showingWithCurtain.Remove(page);
        leaving.Remove(page);
    }

    internal void pushRoot(MenuRoot root) => roots.Add(root);

    /// <summary>Scenes come and go in any order: the root that leaves is taken out, wherever it stands.</summary>
    internal void popRoot(MenuRoot root) => roots.Remove(root);

    protected override void _init()
    {
        Node.SurviveSceneLoads();
        restoreHandler.RestoreRequested += RestorePages;
        UiInput.Back += PassBackKey;
        UiInput.IsClosed = static node => ScreenChange.Silences(node?.GetInParents<MenuPanel>());
    }

    protected override void _release()
    {
        UiInput.Back -= PassBackKey;
        UiInput.IsClosed = null;
    }

    private static void Activate(Node? node)
    {
        if (node.Alive() is { } living)
            living.Active = true;
    }

    private void Load(string name, ActionResult? ended, Action<MenuPanel> use, bool isWanted = false)
    {
        if (loading.ContainsKey(name))
            ended?.Invoke(ActionResultType.FAIL);
        else if (PageFiles.Exists(name))
            StartTask(LoadFromBundle(name, new PageLoadHandle(isWanted), ended, use));
        else
            ended?.Invoke(ActionResultType.NOT_FOUND);
    }

    private IEnumerator<Wait> LoadFromBundle(string name, PageLoadHandle handle, ActionResult? ended, Action<MenuPanel> use)
    {
        loading.Add(name, handle);
        MenuPanel? page = null;
        try
        {
            var request = PageFiles.Load(name);
            yield return Wait.For(request);
            var line = TryRead(name, request.Asset);
            while (line?.Has("isNotice") == true && roots.Count == 0 && !handle.IsCancelled)
                yield return Wait.Frame;
            page = line == null ? null : TryCreate(name, line);
            while (page is { PageStatus: not MenuPanel.Status.READY, IsDestroyed: false })
                yield return Wait.Frame;
        }
        finally
        {
            loading.Remove(name);
        }

        if (page != null)
            loadedFromBundles.Add(name);
        if (page is { IsDestroyed: false } && !handle.IsCancelled)
            use(page);
        else
            ended?.Invoke(ActionResultType.FAIL);
    }

    private static LayoutLine? TryRead(string name, string? layout)
    {
        if (layout != null)
            return UnlessFaulty(() => LayoutParser.Parse($"pages/{name}.ui", layout));
        Log.Error($"Page '{name}' can't be made: its layout is missing.");
        return null;
    }

    private MenuPanel? TryCreate(string name, LayoutLine line) => UnlessFaulty(() => Create(name, line));

    private static T? UnlessFaulty<T>(Func<T?> work)
        where T : class
    {
        try
        {
            return work();
        }
        catch (LayoutFault fault)
        {
            Log.Error(fault);
            return null;
        }
    }

    private MenuPanel? Create(string name, LayoutLine line)
    {
        if (roots is not [.., var root])
        {
            Log.Warning($"Page '{name}' can't be made: no scene has a place for pages.");
            return null;
        }

        var page = LayoutBuilder.Build(line, (line.Has("fitWidth") ? root.FitWidthRoot : root.FitHeightRoot) ?? root.Node, Introduce).Get<MenuPanel>();
        page!.init();
        return page;

        void Introduce(Node node)
        {
            var created = node.Get<MenuPanel>() ?? throw line.Fault($"'{name}' has no page class.");
            (created.PageName, created.RegisterToMenuManager) = (name, true);
        }
    }

    /// <summary>Above everything that is up or appearing on the layer.</summary>
    private int NextDepth(int layer, MenuPanel page)
    {
        var highest = -1;
        foreach (var other in shown)
        {
            if (other.Layer == layer)
                highest = Math.Max(highest, other.MaxDepth);
        }

        foreach (var other in registry.Values)
        {
            if (other.IsShowed && other.Layer == layer && other != page)
                highest = Math.Max(highest, other.MaxDepth);
        }

        return highest < 0 ? layer * DepthsOfLayer : highest + 1;
    }

    private bool NeedsCurtain() =>
        showingWithCurtain.Count > 0 || shown.Exists(page => page.ShowCurtain && !leaving.ContainsKey(page));

    /// <summary>Offers the back key to the pages from the top down until one takes it. One that comes or goes can't be left, nor can what lies below.</summary>
    private void PassBackKey()
    {
        byDepth.Clear();
        byDepth.AddRange(registry.Values);
        byDepth.RemoveAll(static page => page.PageStatus < MenuPanel.Status.SHOWING || !page.Node.ActiveInTree);
        byDepth.Sort(static (a, b) => b.Depth.CompareTo(a.Depth));
        foreach (var page in byDepth)
        {
            if (page.Node.Get<Panel>() is { IsVeiled: true } || ScreenChange.Silences(page))
                continue;
            if (page.PageStatus != MenuPanel.Status.SHOW || page.tryBack())
                return;
        }
    }

    private void RestorePages(NetRestoreHandler handler)
    {
        var pages = new List<MenuPanel>(shown);
        foreach (var page in registry.Values.ToArray())
        {
            page.reinitNet();
            if (page.PageStatus == MenuPanel.Status.SHOWING)
                pages.Add(page);
        }

        pages.Sort(static (a, b) => b.Depth.CompareTo(a.Depth));
        RestoreNext(0);

        void RestoreNext(int index)
        {
            if (index == pages.Count)
            {
                handler.MarkAsDone(null);
                return;
            }

            pages[index].restore(result =>
            {
                if (result == ActionResultType.SUCCESS)
                    RestoreNext(index + 1);
                else
                    handler.MarkAsDone($"Restore MenuPanel {pages[index].PageName} Fail!");
            });
        }
    }

    /// <summary>Whoever waited for the end of the page may have shown it again.</summary>
    private void SaveMemory(MenuPanel page)
    {
        Panels.Rest(page.Node);
        MemoryStrategy.ReturnSoon();
        if (!MemoryStrategy.LowMemoryMode || !page.AutoUnload || page.IsShowed || !loadedFromBundles.Remove(page.PageName))
            return;
        page.Node.DestroyNow();
        PageFiles.Unload(page.PageName);
        StartTask(MemoryStrategy.TryReleaseMemory());
    }

    /// <param name="isWanted">It is to be shown, and not only made ready, and the player waits for it.</param>
    private sealed class PageLoadHandle(bool isWanted)
    {
        public readonly bool IsWanted = isWanted;
        public bool IsCancelled;
    }
}
