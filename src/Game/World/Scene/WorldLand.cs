using System.Numerics;
using Hufu.Engine;
using Hufu.Game.Core;

namespace Hufu.Game.World;

/// <summary>Gives the world its ground and its light for as long as its scene is loaded.</summary>
public sealed class WorldLand : Component
{
    private readonly WorldLight light = new()
    {
        ToSun = Vector3.Normalize(new Vector3(-0.62f, 0.85f, -0.42f)),
        MistStart = 900,
        MistEnd = 2600,
    };

    private WorldLight former = WorldLight.Current;

    protected override void OnWake()
    {
        HeightField.Current = AssetBundleManager.LoadAsset<HeightField>("world", "land.height")
            ?? throw new InvalidDataException("The content lacks the heights of the land. Build it anew.");
        former = WorldLight.Current;
        WorldLight.Current = light;
    }

    protected override void OnDestroy()
    {
        if (WorldLight.Current == light)
            WorldLight.Current = former;
    }
}
