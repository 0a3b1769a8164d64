using Hufu.Engine;

namespace Hufu.Pages.Debug;

/// <summary>Has the program draw 60 frames a second, whatever others set.</summary>
public sealed class FxTest : Component
{
    private const int FrameRate = 60;

    protected override void OnUpdate() => Time.TargetFrameRate = FrameRate;
}
