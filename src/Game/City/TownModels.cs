using Hufu.Engine;
using Hufu.Game.Core;

namespace Hufu.Game.City;

/// <summary>What a town is made of. It is read beside the game from the moment this is made, so mostly while the clouds still close.</summary>
public sealed class TownModels
{
    private const string Bundle = "towns";
    private const string MoverFolder = "Town/Movers/";

    private readonly List<(string Path, AssetBundleLoadAssetRequest<Model> Request)> blocks;
    private readonly List<(string Path, AssetBundleLoadAssetRequest<Model> Request)> movers;

    /// <param name="scene">The town's scene, after which its plan is named.</param>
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

    /// <summary>One line for each button and all that moves: what it is, which one or how many, and x, y and z of each of its places.</summary>
    public string[] Life { get; }

    /// <summary>All that never moves.</summary>
    public IEnumerable<Model> Still => blocks.Select(static block => block.Request.Asset!);

    /// <summary>The looks that one kind of moving thing comes in.</summary>
    public Model[] Movers(string kind) =>
        [.. movers.Where(model => model.Path.StartsWith(MoverFolder + kind, StringComparison.OrdinalIgnoreCase)).Select(static model => model.Request.Asset!)];
}
