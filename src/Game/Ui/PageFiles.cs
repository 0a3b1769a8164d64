using Hufu.Game.Core;

namespace Hufu.Game.Ui;

/// <summary>Loads the layout files of pages. Each page has its own asset bundle: "page_" and the page's name in lower case.</summary>
internal static class PageFiles
{
    public static bool Exists(string page) => AssetBundleManager.HasAssetBundle(BundleOf(page));

    public static AssetBundleLoadAssetRequest<string> Load(string page) => AssetBundleManager.LoadAssetAsync<string>(BundleOf(page), page);

    public static void Unload(string page) => AssetBundleManager.UnloadAssetBundle(BundleOf(page));

    private static string BundleOf(string page) => "page_" + page.ToLowerInvariant();
}
