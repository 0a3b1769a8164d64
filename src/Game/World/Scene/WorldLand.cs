using System.Numerics;
using Hufu.Engine;
using Hufu.Game.Core;

namespace Hufu.Game.World;

/// <summary>Sets the terrain heights and the light for the world. When the world's scene is left, the previous light is restored.</summary>
public sealed class WorldLand : Component
{
    /// <summary>
    /// Distance from the camera at which the mist starts, as a multiple of the distance between the camera and the ground in the center of the
    /// screen.
    /// </summary>
    private const float MistStart = 1.02f;
    private const float MistEnd = 2.4f;

    /// <summary>Light of a late afternoon. The low sun casts long shadows, which show the shape of the hills.</summary>
    private WorldLight light = new()
    {
        ToSun = Vector3.Normalize(new Vector3(-0.66f, 0.7f, -0.5f)),
        Sun = new Vector3(1.2f, 1.06f, 0.84f),
        Sky = new Vector3(0.36f, 0.46f, 0.6f),
        Mist = Color.Parse("DCE0D2"),
        MistHeight = 110,
    };

    private WorldLight former = WorldLight.Current;

    protected override void OnWake()
    {
        HeightField.Current = AssetBundleManager.LoadAsset<HeightField>("world", "land.height")
            ?? throw new InvalidDataException("The content lacks the heights of the land. Build it anew.");
        former = WorldLight.Current;
    }

    protected override void OnLateUpdate()
    {
        if (WorldCameraController.Instance is not { WorldCamera: { Forward.Y: < 0, Node.Active: true } camera })
            return;
        var distanceToCenter = camera.Node.Position.Y / -camera.Forward.Y;
        if (distanceToCenter * MistStart != light.MistStart)
            WorldLight.Current = light = light with { MistStart = distanceToCenter * MistStart, MistEnd = distanceToCenter * MistEnd };
    }

    protected override void OnDestroy()
    {
        if (WorldLight.Current == light)
            WorldLight.Current = former;
    }
}
