using System.Numerics;
using Hufu.Engine;

namespace Hufu.Pages.Debug;

/// <summary>Base class for harnesses with controls in a window.</summary>
public abstract class WindowHarness : Component
{
    protected override void OnWake() =>
        Node.Add(new DebugWindow { Title = GetType().Name, Size = new Vector2(440, 900), Write = Write });

    protected abstract void Write(DebugWindow window);
}
