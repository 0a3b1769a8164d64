using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Net;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Game.Ui;

/// <summary>
/// Opens and closes pages by their names, and decides which page is drawn on top of another. Pages also send and receive their <see
/// cref="NamedEvents"/> here.
/// </summary>
public sealed class MenuManager : GoSingleton2<MenuManager>, ITouchGate
{
    private const string Curtain = PAGE_WORLD_BACKGROUND;
    private const int DepthsOfLayer = 100;

    private readonly List<MenuRoot> roots = [];
    private readonly List<MenuPanel> shown = [];
    private readonly HashSet<MenuPanel> showingWithCurtain = [];

    /// <summary>The pages that are being hidden, with the callbacks to call when they are hidden.</summary>
    private readonly Dictionary<MenuPanel, ActionResult?> leaving = [];
    private readonly Dictionary<string, MenuPanel> registry = [];

    /// <summary>
    /// The busy pages, by name. A page is busy while it is loading. If <c>hidePage</c> is called for a page that is still appearing, the page is also
    /// busy from this call until it is hidden. For a busy page, <c>showPage</c> only stores a request here. The page is shown when it is no longer
    /// busy.
    /// </summary>
    private readonly Dictionary<string, Prospect> coming = [];
    private readonly HashSet<string> loadedFromBundles = [];
    private readonly NetRestoreHandler restoreHandler = new("MenuManager");
    private bool isInitialised;

    /// <summary>
    /// Actions for the back key on screens that aren't pages, such as a duel. If no page handles the key, the last action in the list is called.
    /// </summary>
    public List<Action> WaysBack { get; } = [];

    /// <summary>The visible pages, in the order in which they appeared.</summary>
    public IReadOnlyList<MenuPanel> ShowPanels => shown;

    /// <summary>All pages that are visible, appearing or disappearing.</summary>
    public IEnumerable<MenuPanel> PresentPages => registry.Values.Where(static page => page.PageStatus >= MenuPanel.Status.SHOWING);

    /// <summary>Whether the game is loading a page that will take the player to another screen. Hints and messages don't count.</summary>
    public bool IsLoadingPage => coming.Any(static page => page.Value is { IsLoading: true, Opening: not null } && ScreenChange.LeadsTo(page.Key));

    /// <summary>Activates the pages of the scene that has just been loaded, so that they can be shown.</summary>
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

    /// <summary>Unloads the files of pages that no longer exist. Call this before a scene is left.</summary>
    public void release()
    {
        if (!isInitialised)
            return;
        isInitialised = false;
        foreach (var name in loadedFromBundles.Where(name => !registry.ContainsKey(name) && !coming.ContainsKey(name)).ToArray())
        {
            loadedFromBundles.Remove(name);
            PageFiles.Unload(name);
        }

        NetManager.Instance.removeRestoreHandler(restoreHandler);
    }

    public void showPage(string name, ActionResult? ended = null, bool isTransition = true) => showPage(name, null, ended, isTransition);

    public void showPage(string name, object? data, ActionResult? ended = null, bool isTransition = true)
    {
        var opening = new Opening(data, ended, isTransition);
        if (coming.TryGetValue(name, out var prospect))
            prospect.Ask(opening);
        else if (registry.TryGetValue(name, out var page))
            showPage(page, data, ended, isTransition);
        else if (PageFiles.Exists(name))
            StartTask(Load(name, new Prospect { IsLoading = true, Opening = opening }));
        else
            ended?.Invoke(ActionResultType.NOT_FOUND);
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

    /// <summary>Shows a page. If the page is already open, waits until it has been closed, and then shows it again with the new data.</summary>
    /// <param name="owner">If this component is destroyed during the wait, the page isn't shown again. By default, this is the current scene.</param>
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

    /// <summary>
    /// Hides a page. If the page is still appearing, it is hidden as soon as it has appeared. If the page is still loading, it won't be shown.
    /// </summary>
    /// <param name="ended">Called when the page has been hidden. If the page is closed, still loading or still appearing, the callback doesn't wait
    /// and is called immediately.</param>
    public void hidePage(string name, ActionResult? ended = null, bool isTransition = true)
    {
        if (coming.TryGetValue(name, out var prospect))
            prospect.TakeBack();
        if (prospect is { IsLoading: true })
        {
            ended?.Invoke(ActionResultType.SUCCESS);
            return;
        }

        if (shown.Find(panel => panel.PageName == name) is not { } page)
        {
            if (prospect == null && getPageState(name) == MenuPanel.Status.SHOWING)
                StartTask(HideOnceUp(registry[name], isTransition));
            ended?.Invoke(ActionResultType.NOT_FOUND);
            return;
        }

        if (leaving.TryGetValue(page, out var others))
        {
            leaving[page] = others + ended;
            return;
        }

        Conclude(name, canShow: false);
        Hide(page, ended, isTransition);
    }

    /// <summary>Loads a page without showing it.</summary>
    public void preloadPage(string name, ActionResult? ended = null)
    {
        if (registry.ContainsKey(name))
            ended?.Invoke(ActionResultType.SUCCESS);
        else if (coming.ContainsKey(name))
            ended?.Invoke(ActionResultType.FAIL);
        else if (PageFiles.Exists(name))
            StartTask(Load(name, new Prospect { IsLoading = true }, ended));
        else
            ended?.Invoke(ActionResultType.NOT_FOUND);
    }

    public bool isPageShowed(string name) => registry.TryGetValue(name, out var page) && page.IsShowed;

    public MenuPanel.Status getPageState(string name) => registry.TryGetValue(name, out var page) ? page.PageStatus : MenuPanel.Status.NONE;

    /// <summary>Whether the page is visible, or is being loaded, opened or closed.</summary>
    public bool IsTaken(string name) => IsOnItsWay(name) || isPageShowed(name);

    /// <summary>Whether the page is being loaded, opened or closed.</summary>
    public bool IsOnItsWay(string name) => coming.ContainsKey(name) || getPageState(name) is MenuPanel.Status.SHOWING or MenuPanel.Status.HIDING;

    /// <summary>Whether another page is above the given one. The waiting page and small pages that don't interrupt the player don't count.</summary>
    public bool HasPageAbove(MenuPanel covered)
    {
        // This runs in every frame. Unlike a LINQ query, a loop allocates no memory.
        foreach (var page in shown)
        {
            if (page.Depth > covered.Depth && page.PageName != PAGE_WAITING && !page.IsAside)
                return true;
        }

        return false;
    }

    public bool hasPage(string name, bool includeDynamic) => registry.ContainsKey(name) || (includeDynamic && PageFiles.Exists(name));

    public void registerEvent(string name, Action<EventArgs> handler) => NamedEvents.Add(name, handler);

    public void unregisteEvent(string name, Action<EventArgs> handler) => NamedEvents.Remove(name, handler);

    public void sendEvent(string name, EventArgs? args = null) => NamedEvents.Send(name, args);

    /// <summary>Asks a yes-or-no question by sending an event. Returns true only if a handler of this event answers yes.</summary>
    /// <param name="question">Name of the event.</param>
    public bool AskAll(string question)
    {
        var answer = new Const.SubBuildingEnterArgs(enter: false);
        sendEvent(question, answer);
        return answer.enter;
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
        if (coming.GetValueOrDefault(page.PageName) is { IsLoading: false })
            Conclude(page.PageName, canShow: false);
    }

    bool ITouchGate.IsClosedFor(Node? target) => ScreenChange.Silences(target?.GetInParents<MenuPanel>());

    bool ITouchGate.IsUnseen(Node target) =>
        target.GetInParents<MenuPanel>() is { } page && Time.RealNow - page.StandsSince < UiInput.UnseenSeconds && page.GoesByTapOn(target);

    internal void pushRoot(MenuRoot root) => roots.Add(root);

    /// <summary>Removes the root node of a scene's pages from the list. Called when the scene is unloaded.</summary>
    internal void popRoot(MenuRoot root) => roots.Remove(root);

    protected override void _init()
    {
        Node.SurviveSceneLoads();
        restoreHandler.RestoreRequested += RestorePages;
        UiInput.Back += PassBackKey;
        UiInput.Gate = this;
    }

    protected override void _release()
    {
        UiInput.Back -= PassBackKey;
        UiInput.Gate = null;
        NamedEvents.Clear();
    }

    private static void Activate(Node? node)
    {
        if (node.Alive() is { } living)
            living.Active = true;
    }

    /// <summary>Loads a page. Then shows the page if <paramref name="prospect"/> contains a request to show it.</summary>
    /// <param name="prospect">Can contain a request to show the page. The request can be added or removed while the page is loading.</param>
    /// <param name="made">Called after loading. Receives SUCCESS if the page could be created, otherwise FAIL.</param>
    private IEnumerator<Wait> Load(string name, Prospect prospect, ActionResult? made = null)
    {
        coming.Add(name, prospect);
        var request = PageFiles.Load(name);
        yield return Wait.For(request);
        var line = TryRead(name, request.Asset);
        while (line?.Has("isNotice") == true && roots.Count == 0 && prospect.Opening != null)
            yield return Wait.Frame;
        var isMade = line != null && TryCreate(name, line);
        if (isMade)
            loadedFromBundles.Add(name);
        made?.Invoke(isMade ? ActionResultType.SUCCESS : ActionResultType.FAIL);
        Conclude(name, isMade);
    }

    private void Hide(MenuPanel page, ActionResult? ended, bool isTransition)
    {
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

    private IEnumerator<Wait> HideOnceUp(MenuPanel page, bool isTransition)
    {
        var prospect = new Prospect();
        coming.Add(page.PageName, prospect);
        while (page.PageStatus == MenuPanel.Status.SHOWING)
            yield return Wait.Frame;
        if (coming.GetValueOrDefault(page.PageName) == prospect)
            Hide(page, _ => Conclude(page.PageName), isTransition);
    }

    /// <summary>
    /// Marks a page as no longer busy (see <see cref="coming"/>). If <c>showPage</c> has stored a request for this page, the page is shown now.
    /// </summary>
    /// <param name="canShow">False if the page can't be shown, for example because the loading has failed. The callback of the stored request then
    /// receives FAIL.</param>
    private void Conclude(string name, bool canShow = true)
    {
        if (!coming.Remove(name, out var prospect))
            return;
        prospect.Refused?.Invoke(ActionResultType.FAIL);
        if (prospect.Opening is not { } opening)
            return;
        if (canShow)
            showPage(name, opening.Data, opening.Ended, opening.IsTransition);
        else
            opening.Ended?.Invoke(ActionResultType.FAIL);
    }

    private static LayoutLine? TryRead(string name, string? layout)
    {
        if (layout != null)
            return UnlessFaulty(() => LayoutParser.Parse($"pages/{name}.ui", layout));
        Log.Error($"Page '{name}' can't be made: its layout is missing.");
        return null;
    }

    /// <summary>
    /// Creates a page and returns whether this succeeded. If the page can't be initialised, it is destroyed, so that the game can try again later.
    /// </summary>
    private bool TryCreate(string name, LayoutLine line)
    {
        if (UnlessFaulty(() => Create(name, line)) is not { } page)
            return false;
        page.init();
        if (page.PageStatus == MenuPanel.Status.READY)
            return true;
        page.Node.DestroyNow();
        return false;
    }

    /// <summary>
    /// Runs a function that reads or creates a page. If it throws an exception, logs the exception and returns null, so that the game doesn't keep
    /// waiting for the page.
    /// </summary>
    private static T? UnlessFaulty<T>(Func<T?> work)
        where T : class
    {
        try
        {
            return work();
        }
        catch (Exception fault)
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

        return LayoutBuilder.Build(line, (line.Has("fitWidth") ? root.FitWidthRoot : root.FitHeightRoot) ?? root.Node, Introduce).Get<MenuPanel>();

        void Introduce(Node node)
        {
            var created = node.Get<MenuPanel>() ?? throw line.Fault($"'{name}' has no page class.");
            created.PageName = name;
            created.RegisterToMenuManager = true;
        }
    }

    /// <summary>Returns a drawing depth that puts a page on top of all other pages on the same layer.</summary>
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

    /// <summary>
    /// Passes the back key to the open pages, from top to bottom, until one of them handles the key. A page that is still opening or closing stops
    /// the key: neither that page nor the pages below it react.
    /// </summary>
    private void PassBackKey()
    {
        var pages = registry.Values.Where(static page => page.PageStatus >= MenuPanel.Status.SHOWING && page.Node.ActiveInTree);
        foreach (var page in pages.OrderByDescending(static page => page.Depth).ToList())
        {
            if (page.Node.Get<Panel>() is { IsVeiled: true } || ScreenChange.Silences(page))
                continue;
            if (page.PageStatus != MenuPanel.Status.SHOW || page.tryBack())
                return;
        }

        if (!ScreenChange.IsUnderWay)
            WaysBack.LastOrDefault()?.Invoke();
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

    /// <summary>Frees the memory of a page that was hidden. Does nothing if the page has been shown again in the meantime.</summary>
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

    private sealed record Opening(object? Data, ActionResult? Ended, bool IsTransition);

    /// <summary>The state of a page that is still loading or closing. Contains the request to show the page afterwards, if there is one.</summary>
    private sealed class Prospect
    {
        public bool IsLoading { get; init; }

        /// <summary>A request to show the page as soon as possible. Null if the page should stay hidden.</summary>
        public Opening? Opening { get; set; }

        /// <summary>
        /// Callbacks of cancelled requests to show the page. When the page has finished loading or closing, these callbacks are called with the
        /// result FAIL.
        /// </summary>
        public ActionResult? Refused { get; private set; }

        /// <summary>
        /// Stores a request to show a page that is still loading or closing. The page is shown as soon as the loading or closing has finished. Only
        /// one request can be stored. If there already is one, the new request fails: its callback is called at once with the result FAIL.
        /// </summary>
        public void Ask(Opening opening)
        {
            if (Opening == null)
                Opening = opening;
            else
                opening.Ended?.Invoke(ActionResultType.FAIL);
        }

        public void TakeBack()
        {
            Refused += Opening?.Ended;
            Opening = null;
        }
    }
}
