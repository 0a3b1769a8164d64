using Hufu.Engine;
using Hufu.Game.Core;

namespace Hufu.Game.City;

/// <summary>The models of a town. The constructor starts loading them in the background.</summary>
public sealed class TownModels
{
    private const string Bundle = "towns";
    private const string MoverFolder = "Town/Movers/";

    private readonly List<(string Path, AssetBundleLoadAssetRequest<Model> Request)> blocks;
    private readonly List<(string Path, AssetBundleLoadAssetRequest<Model> Request)> movers;

    /// <param name="scene">Name of the town's scene, which is also the name of its folder.</param>
    public TownModels(string scene)
    {
        AssetBundleManager.LoadAssetBundle(Bundle);
        var paths = AssetBundleManager.GetAssetBundleAssetNames(Bundle).OrderDescending(StringComparer.Ordinal).ToList();
        blocks = Begin($"Town/{scene}/Still/");
        movers = Begin(MoverFolder);
        Life = AssetBundleManager.LoadAsset<string>(Bundle, $"Town/{scene}/life.txt")!.Split('\n', StringSplitOptions.RemoveEmptyEntries);

        List<(string, AssetBundleLoadAssetRequest<Model>)> Begin(string folder) =>
            [.. paths.Where(path => path.StartsWith(folder, StringComparison.OrdinalIgnoreCase)).Select(path => (path, AssetBundleManager.LoadAssetAsync<Model>(Bundle, path)))];
    }

    public bool IsLoaded => blocks.Concat(movers).All(static model => model.Request.IsDone);

    /// <summary>
    /// The lines of the town's file life.txt. Each line contains the position of a building's button, the position of a water wheel, or a route for
    /// people, carts or boats.
    /// </summary>
    public string[] Life { get; }

    /// <summary>The models that never move.</summary>
    public IEnumerable<Model> Still => blocks.Select(static block => block.Request.Asset!);

    /// <summary>Returns the model variants of one kind of moving object.</summary>
    public Model[] Movers(string kind) =>
        [.. movers.Where(model => model.Path.StartsWith(MoverFolder + kind, StringComparison.OrdinalIgnoreCase)).Select(static model => model.Request.Asset!)];
}
