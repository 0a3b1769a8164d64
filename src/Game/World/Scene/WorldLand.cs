using Hufu.Engine;
using Hufu.Game.Core;

namespace Hufu.Game.World;

/// <summary>Gives the world its ground and its light for as long as its scene is loaded.</summary>
public sealed class WorldLand : Component
{
    /// <summary>Mist begins and ends at so many heights of the camera: it lies over what is far for whoever looks.</summary>
    private const float MistStart = 1.35f;
    private const float MistEnd = 4;

    private WorldLight light = new();
    private WorldLight former = WorldLight.Current;

    protected override void OnWake()
    {
        HeightField.Current = AssetBundleManager.LoadAsset<HeightField>("world", "land.height")
            ?? throw new InvalidDataException("The content lacks the heights of the land. Build it anew.");
        former = WorldLight.Current;
    }

    protected override void OnLateUpdate()
    {
        if (WorldCameraController.Instance is not { Node.Position.Y: var height } || height * MistStart == light.MistStart)
            return;
        WorldLight.Current = light = light with { MistStart = height * MistStart, MistEnd = height * MistEnd };
    }

    protected override void OnDestroy()
    {
        if (WorldLight.Current == light)
            WorldLight.Current = former;
    }
}
