using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Ui;
using Hufu.Tests.Shared;

// For each page, measures how long the slowest frame takes while the page opens, and whether the open page allocates memory. The exit code is 1 if a
// frame takes too long, or if a page allocates memory in at least half of the frames. Pages of the tutorial are left out. Each page is opened once
// before the measurement, so that the time to compile its code isn't measured. Players don't have to wait for this either, because their version of
// the game is compiled in advance.
const double firstLimit = 100;
const double laterLimit = 33;
const int longestMotion = 60;
const int restFrames = 60;

using var game = new PlayedRuler { LooksAtScreen = false };
var menus = MenuManager.Instance;

// Do everything that drawing a frame needs, except for the work of the graphics card.
Frame.Draw += static () =>
{
    Camera.Interface.List.Clear();
    Panels.Submit(Camera.Interface);
};
var names = args.Length > 0 ? args : [.. Directory.EnumerateFiles("content/pages", "*.ui").Select(Path.GetFileNameWithoutExtension).Order(StringComparer.Ordinal)!];
var ground = menus.ShowPanels.Select(static page => page.PageName).ToHashSet();
var usual = CountQuiet();
Console.WriteLine($"Below all pages {usual} of {restFrames} frames allocate nothing");
var isGood = true;
foreach (var name in names.Where(static name => !name.StartsWith("Tutorial", StringComparison.Ordinal)))
{
    if (menus.isPageShowed(name))
        continue;
    var opens = Make(name) is not null && Open(name) is not null;
    Close(name);
    Discard(name);
    if (Make(name) is not { } making)
    {
        Console.WriteLine($"{name} can't be made here");
        continue;
    }

    var opening = 0d;
    var later = 0d;
    var quiet = restFrames;
    if (opens)
    {
        opening = Open(name) ?? 0;
        quiet = CountQuiet();
        Close(name);
        later = Open(name) ?? 0;
        Close(name);
    }

    Discard(name);
    var isFine = Bench.IsInTime(making + opening, firstLimit) && Bench.IsInTime(later, laterLimit) && quiet > restFrames / 2;
    isGood &= isFine;
    var mark = isFine ? "" : "!! ";
    var note = opens ? "" : "; only made";
    Console.WriteLine($"{mark}{name}: {making:F0} + {opening:F0} ms, later {later:F0} ms; {quiet} of {restFrames} frames allocate nothing{note}");
}

return Bench.End(isGood);

double? Make(string name)
{
    var isMade = false;
    var time = Work(() => menus.preloadPage(name, _ => isMade = true), () => isMade);
    return menus.getPageState(name) == MenuPanel.Status.READY ? time : null;
}

double? Open(string name)
{
    var isOpen = false;
    var time = Work(() => menus.showPage(name, _ => isOpen = true), () => isOpen);
    game.Settle();
    var isSound = !game.Faults.Any();
    if (!isSound)
        game.Forgive("");
    return isSound && menus.isPageShowed(name) ? time : null;
}

// Closes the page, and all other pages that were opened together with it.
void Close(string name)
{
    foreach (var page in menus.ShowPanels.Select(static page => page.PageName).Append(name).Where(page => !ground.Contains(page)).ToArray())
        menus.hidePage(page);
    game.Settle();
    if (game.Faults.Any())
        game.Forgive("");
}

void Discard(string name)
{
    var pages = new List<MenuPanel>();
    foreach (var scene in Scenes.Loaded)
    {
        foreach (var root in scene.Roots)
            root.CollectInChildren(pages, includeInactive: true);
    }

    pages.Find(page => page.PageName == name)?.Node.DestroyNow();
    AssetBundleManager.UnloadAssetBundle("page_" + name.ToLowerInvariant());
}

// Starts an action, such as opening a page, and runs frames until the action is done. Returns the processor time of the slowest frame in
// milliseconds, because a single slow frame already makes the game stutter.
static double Work(Action begin, Func<bool> isDone)
{
    var start = Processor.Milliseconds;
    var longest = 0d;
    Guard.Run(begin);
    for (var frame = 0; frame == 0 || frame < longestMotion && !isDone(); frame++)
    {
        PlayedGame.Step();
        longest = Math.Max(longest, Processor.Milliseconds - start);
        start = Processor.Milliseconds;
    }

    return longest;
}

int CountQuiet()
{
    game.Settle();
    PlayedGame.Step(restFrames);
    var quiet = 0;
    for (var frame = 0; frame < restFrames; frame++)
    {
        var bytes = GC.GetAllocatedBytesForCurrentThread();
        Frame.Step(1 / 30.0);
        quiet += GC.GetAllocatedBytesForCurrentThread() == bytes ? 1 : 0;
    }

    return quiet;
}
