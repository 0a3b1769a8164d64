using System.Numerics;
using Hufu.Engine;
using Hufu.Game.Core;

namespace Hufu.BattleView;

/// <summary>Loads the ground of a battlefield, and sets its light and mist. When the scene is left, the previous light is restored.</summary>
public sealed class FieldScenery : Component
{
    /// <summary>
    /// The mist begins this far behind the center of the field, as seen from the camera. At the distance <see cref="MistEnd"/>, it hides everything.
    /// </summary>
    private const float MistStart = 30;
    private const float MistEnd = 820;

    private const float MistHeight = 140;

    private WorldLight former = WorldLight.Current;
    private WorldLight light = new();
    private float seenFrom;

    /// <summary>Name of the battlefield. Its scene has the same name.</summary>
    public string Field { get; set; } = "";

    public Vector3 Sun { get; set; } = new WorldLight().Sun;

    public Color Mist { get; set; } = new WorldLight().Mist;

    /// <summary>Name of an effect that is shown all over the field, such as falling leaves.</summary>
    public string Weather { get; set; } = "";

    public bool IsLoaded { get; private set; }

    protected override void OnWake()
    {
        former = WorldLight.Current;
        WorldLight.Current = light = new WorldLight { Sun = Sun, Mist = Mist, MistHeight = MistHeight };
        StartTask(Load());
    }

    /// <summary>
    /// Adjusts the mist to the distance of the camera. Ignores small changes, because each adjustment creates a new <see cref="WorldLight"/> object.
    /// </summary>
    protected override void OnLateUpdate()
    {
        const float step = 8;
        if (Camera.Main is not { } camera || MathF.Abs(camera.Node.Position.Length() - seenFrom) < step)
            return;
        seenFrom = camera.Node.Position.Length();
        camera.Background = Mist;
        WorldLight.Current = light = light with { MistStart = seenFrom + MistStart, MistEnd = seenFrom + MistEnd };
    }

    protected override void OnDestroy()
    {
        if (ReferenceEquals(WorldLight.Current, light))
            WorldLight.Current = former;
    }

    private IEnumerator<Wait> Load()
    {
        var folder = $"BattleGround/{Field}/";
        var bundle = AssetBundleManager.FindBundleOf(folder);
        yield return Wait.For(AssetBundleManager.LoadAssetBundleAsync(bundle));
        var blocks = AssetBundleManager.GetAssetBundleAssetNames(bundle)
            .Where(name => name.StartsWith(folder, StringComparison.OrdinalIgnoreCase)).Select(ResourceManager.getResourceAsync<Model>).ToList();
        foreach (var block in blocks)
        {
            if (!block.IsDone)
                yield return Wait.For(block);
            if (block.Asset is { } model)
                model.Place(Node).Get<MeshRenderer>()!.Material = Material.Still;
        }

        IsLoaded = true;
    }
}
