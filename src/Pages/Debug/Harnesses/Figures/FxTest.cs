using Hufu.Engine;

namespace Hufu.Pages.Debug;

/// <summary>Keeps the target frame rate at 60, even if other code changes it.</summary>
public sealed class FxTest : Component
{
    private const int FrameRate = 60;

    protected override void OnUpdate() => Time.TargetFrameRate = FrameRate;
}
