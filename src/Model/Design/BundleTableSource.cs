using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Tables;

namespace Hufu.Game.Design;

/// <summary>Reads design tables from the bundle "data".</summary>
public sealed class BundleTableSource : ITableSource
{
    private const string Bundle = "data";

    public string? Read(string variant, string file) =>
        AssetBundleManager.LoadAsset<string>(Bundle, $"Assets/DesignData/g/{variant}/{file}.txt");

    /// <summary>Closes the bundle with the design tables and opens it again, because an update may have replaced its file.</summary>
    internal static IWaitable Reopen()
    {
        AssetBundleManager.UnloadAssetBundle(Bundle);
        return AssetBundleManager.LoadAssetBundleAsync(Bundle);
    }
}
