using System.Numerics;
using Hufu.Engine;
using Hufu.Game.Levels;

namespace Hufu.Pages.Debug;

/// <summary>Opens the scene with the log over the one that is there.</summary>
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
