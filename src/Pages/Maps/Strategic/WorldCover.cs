using Hufu.Engine;

namespace Hufu.Pages.Maps;

/// <summary>A page that covers the whole world view. While it is visible, the world's camera doesn't render.</summary>
public sealed class WorldCover : Component
{
    private Camera? resting;

    protected override void OnEnable()
    {
        resting = Camera.Main;
        resting?.Enabled = false;
    }

    protected override void OnDisable() => resting.Alive()?.Enabled = true;
}
