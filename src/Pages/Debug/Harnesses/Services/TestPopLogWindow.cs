using System.Numerics;
using Hufu.Engine;
using Hufu.Game.Levels;

namespace Hufu.Pages.Debug;

/// <summary>Loads the log as an additional scene above the current one.</summary>
[Harness("log", "the log as a scene of its own")]
public sealed class TestPopLogWindow : Component
{
    protected override void OnWake() => Node.Add(new DebugWindow
    {
        Corner = Vector2.Zero,
        Size = new Vector2(212, 50),
        Write = static window =>
        {
            if (window.Button("Log", 50))
                DynamicSceneLoader.LoadScene("DebugWindowUI", additive: true);
        },
    });
}
