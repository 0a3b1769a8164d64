using Hufu.Engine;
using Hufu.Game.Ui;

namespace Hufu.Tests.Ui;

/// <summary>A page that records the calls of its methods.</summary>
public sealed class TestPage : MenuPanel
{
    public static List<string> Calls { get; } = [];

    /// <summary>Ends the page's current show or hide transition. Only set if the page was made with <c>isSlow</c>.</summary>
    public Action? End { get; private set; }

    public bool TakesBack { get; set; }

    /// <summary>Name of the call that fails with an exception, for example "prepare". Empty if no call fails.</summary>
    public string Fault { get; set; } = "";

    public ActionResultType RestoreResult { get; set; } = ActionResultType.SUCCESS;

    /// <summary>Makes a page that contains panels with the given depths.</summary>
    public static TestPage Make(string name, int layer, bool isSlow = false, bool curtain = false, params int[] depths)
    {
        var node = new Node(name, null) { Active = false };
        foreach (var depth in depths)
            new Node("Panel", node).Add<Panel>().Depth = depth;
        new Node(NODE_CONTENT, node);
        new Node(NODE_BLOCK, node);
        var page = node.Add<TestPage>();
        page.PageName = name;
        page.Layer = layer;
        page.ShowCurtain = curtain;
        page.RegisterToMenuManager = true;
        node.Active = true;
        if (isSlow)
        {
            page.setCustomTransition(TRANSITION_SHOW, end => page.End = end);
            page.setCustomTransition(TRANSITION_HIDE, end => page.End = end);
        }

        return page;
    }

    public static string TakeCalls()
    {
        var calls = string.Join(' ', Calls);
        Calls.Clear();
        return calls;
    }

    public override bool tryBack()
    {
        Note("back");
        return TakesBack;
    }

    protected override void _init_() => Note("init");

    protected override void _initNet_() => Note("net");

    protected override void _prepare_() => Note("prepare");

    protected override void _showEnd() => Note("shown");

    protected override void _submit_() => Note("submit");

    protected override void _release() => Note("release");

    protected override void _restore(ActionResult ended)
    {
        Note("restore");
        ended(RestoreResult);
    }

    private void Note(string call)
    {
        Calls.Add($"{PageName}.{call}");
        if (call == Fault)
            throw new InvalidOperationException($"{PageName} fails at {call}.");
    }
}
