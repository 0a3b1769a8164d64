using Hufu.Game.Core;

namespace Hufu.Game.Ui;

/// <summary>The bundles that pages come from: one a page, named like the page in lower case.</summary>
internal static class PageFiles
{
    public static bool Exists(string page) => AssetBundleManager.HasAssetBundle(BundleOf(page));

    public static AssetBundleLoadAssetRequest<string> Load(string page) => AssetBundleManager.LoadAssetAsync<string>(BundleOf(page), page);

    public static void Unload(string page) => AssetBundleManager.UnloadAssetBundle(BundleOf(page));

    private static string BundleOf(string page) => "page_" + page.ToLowerInvariant();
}
