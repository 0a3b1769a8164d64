using Hufu.BattleView;
using Hufu.Engine;

namespace Hufu.Pages.Debug;

/// <summary>Shows a running battle through a freely movable camera.</summary>
[Harness("camera", "a free camera over a battle: swipe, and hold the right or the middle mouse button", Place = HarnessPlace.Battle)]
public sealed class TestFreeCamera : WindowHarness
{
    private const float FastEnough = 60;

    private FreeCameraController free;

    protected override void OnStart()
    {
        var director = BattleStage.Instance!.Director;
        director.Enabled = false;
        BattleStage.Instance.Steering.Enabled = false;

        // Let the player move the camera's parent. The camera itself is moved by the shaking effect, which would undo the player's movements.
        free = director.MainCamera.Node.Parent!.Add(new FreeCameraController { Speed = FastEnough });
        director.MainCamera.Node.Add<FxTest>();
    }

    protected override void Write(DebugWindow window)
    {
        window.Text($"Speed {free.Speed:0}");
        free.Speed = window.Slider(free.Speed, 5, 200);
    }
}
