using System.Numerics;
using Hufu.Engine;

namespace Hufu.Pages.Debug;

/// <summary>Base class for harnesses that show their controls in a window. A harness lets developers try out one part of the game.</summary>
public abstract class WindowHarness : Component
{
    protected override void OnWake() =>
        Node.Add(new DebugWindow { Title = GetType().Name, Size = new Vector2(440, 900), Write = Write });

    protected abstract void Write(DebugWindow window);
}
