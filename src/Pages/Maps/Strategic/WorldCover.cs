using Hufu.Engine;

namespace Hufu.Pages.Maps;

/// <summary>Covers the whole world: as long as it is seen, the world's camera rests.</summary>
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
