/*
 * Drives widgets through the engine's input queue: a test builds nodes under Page, posts touches
 * or keys, and steps frames so that they are handled. Widgets made by Box write their names into
 * Calls, and Called hands these over in order for comparison. The input queue is static, so
 * Dispose empties it before it destroys the page.
 */
using System.Numerics;
using Hufu.Engine;

namespace Hufu.Tests.Widgets;

/// <summary>Base of tests that send touches and keys to widgets. Each test starts with an empty page and the game's fonts.</summary>
public abstract class Screenplay : IDisposable
{
    /// <summary>
    /// Waits are counted in frames of this length: Run(15) passes half a second.
    /// </summary>
    private const double FrameSeconds = 1 / 30.0;

    protected Screenplay()
    {
        GameFonts.Load();
        Page = new Node("page");
        Page.Add<Panel>();
    }

    protected Node Page { get; }

    protected List<string> Calls { get; } = [];

    public virtual void Dispose()
    {
        while (InputQueue.TryTake(out _))
        {
        }

        Page.DestroyNow();
        GC.SuppressFinalize(this);
    }

    protected static void Run(int frames = 1)
    {
        for (var i = 0; i < frames; i++)
            Frame.Step(FrameSeconds);
    }

    protected static void Touch(TouchPhase phase, float x, float y, int finger = 0)
    {
        InputQueue.Post(new TouchEvent(finger, phase, new Vector2(x, y)));
        Run();
    }

    protected static void Click(float x, float y)
    {
        Touch(TouchPhase.Began, x, y);
        Touch(TouchPhase.Ended, x, y);
    }

    /// <summary>
    /// Moves in five equal steps, one frame apart, then rests 3 frames at the end point before the
    /// finger lifts there. A way of 100 gives moves to 20, 40, 60, 80 and 100.
    /// </summary>
    protected static void Drag(float x, float y, float wayX, float wayY)
    {
        Touch(TouchPhase.Began, x, y);
        for (var i = 1; i <= 5; i++)
            Touch(TouchPhase.Moved, x + wayX * i / 5, y + wayY * i / 5);
        Run(3);
        Touch(TouchPhase.Ended, x + wayX, y + wayY);
    }

    protected static void Key(string key, bool control = false, bool shift = false)
    {
        InputQueue.Post(new KeyEvent(key, true, control, shift));
        Run();
    }

    /// <summary>Makes a widget that adds its name to <see cref="Calls"/> when it is clicked.</summary>
    protected Widget Box(string name, float x, float y, float width, float height, Node? parent = null, int depth = 0)
    {
        var widget = new Node(name, parent ?? Page) { LocalPosition = new Vector3(x, y, 0) }.Add<Widget>();
        widget.Size = new Vector2(width, height);
        widget.Depth = depth;
        Events.Of(widget).Click.Add(node => Calls.Add(node.Name));
        return widget;
    }

    /// <summary>
    /// Clears Calls after reading them, so the next check sees only later calls.
    /// </summary>
    protected string Called()
    {
        var called = string.Join(' ', Calls);
        Calls.Clear();
        return called;
    }
}
