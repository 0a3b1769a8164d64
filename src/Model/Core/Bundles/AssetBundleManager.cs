using System.Text;
using Hufu.Engine;

namespace Hufu.Game.Core;

/// <summary>
/// Opens the game's bundles and loads assets from them. A downloaded bundle replaces the packaged one of the same name. Bundles and their
/// dependencies stay open until they are unloaded.
/// </summary>
public static class AssetBundleManager
{
    private static readonly Dictionary<string, OpenBundle> open = [];

    /// <summary>Names of the bundles that were loaded explicitly, not just as a dependency of others.</summary>
    private static readonly HashSet<string> wanted = [];

    private static BundleManifest manifest = new();
    private static DownloadCache downloaded = new("");

    /// <summary>Address of the current content server. Empty if there is none.</summary>
    public static string BaseDownloadingURL { get; set; } = "";

    /// <summary>Whether the game uses only the packaged content and ignores downloaded updates.</summary>
    public static bool UseInternalOnly { get; set; }

    internal static string DownloadCachePath => Path.Combine(Utility.GetDownloadAssetsPath, ".cache");

    /// <summary>Path of the file with the version of the last update.</summary>
    internal static string VersionPath => Path.Combine(Utility.GetDownloadAssetsPath, ".version");

    /// <summary>
    /// Path of the manifest that is in use: either the one from the last downloaded update, or the packaged one. The manifest lists the game's
    /// bundles.
    /// </summary>
    internal static string ManifestPath => IsDownloaded(Utility.GetPlatformName)
        ? Path.Combine(Utility.GetDownloadAssetsPath, Utility.GetPlatformName)
        : Path.Combine(Utility.PackageFolder, "manifest.json");

    /// <summary>Switches to another group of servers. From then on, the game ignores content that was downloaded from other groups.</summary>
    /// <param name="name">Name of the group, see <see cref="Utility.Server"/>.</param>
    public static void UseServer(string name)
    {
        Utility.Server = name;
        Initialize();
    }

    public static void Initialize()
    {
        downloaded = new DownloadCache(DownloadCachePath);
        ReloadManifest();
        if (!UseInternalOnly && !AreDownloadsWhole())
            DropDownloads();
    }

    /// <summary>Reads the manifest again. Call this after an update was installed or downloaded content was deleted.</summary>
    public static void ReloadManifest()
    {
        downloaded.Load();
        manifest = BundleManifest.Load(ManifestPath) ?? new BundleManifest();
        RememberVersion();
        Info($"{manifest.Bundles.Count} bundles are listed");
    }

    /// <summary>
    /// Returns whether the game has all of its content. A minimal package contains only a part of the content, and the rest must be downloaded.
    /// </summary>
    public static bool IsFullPackage() => !BuildConfig.Instance.IsMinimalPackage || downloaded.Contains(Utility.GetPlatformName);

    public static IReadOnlyCollection<string> GetAllAssetBundleNames() => manifest.Bundles.Keys;

    public static bool HasAssetBundle(string name) => manifest.Bundles.ContainsKey(name);

    public static bool IsAssetBundleLoaded(string name) => wanted.Contains(name) && open[name].Opening.Result != null;

    /// <summary>Returns the name of the bundle that contains a resource.</summary>
    public static string FindBundleOf(string resource)
    {
        var folder = resource.AsSpan(0, Math.Max(0, resource.IndexOf('/')));
        return manifest.Folders.GetAlternateLookup<ReadOnlySpan<char>>().TryGetValue(folder, out var bundle) ? bundle : "resources";
    }

    /// <summary>Returns the full paths of all assets in an open bundle.</summary>
    public static IEnumerable<string> GetAssetBundleAssetNames(string name) => GetRawAssetBundle(name)?.Names ?? [];

    public static Bundle? GetRawAssetBundle(string name) => open.GetValueOrDefault(name)?.Opening.Result;

    /// <summary>Opens a bundle and its dependencies and waits until they are open. Does nothing if the bundle is already loaded.</summary>
    public static void LoadAssetBundle(string name)
    {
        if (IsAssetBundleLoaded(name))
            return;
        LoadAssetBundleAsync(name);
        var bundle = open[name];
        foreach (var need in bundle.Needs)
            open[need].Opening.Take();
        if (bundle.Opening.Take() == null)
            Forget(name);
    }

    public static AssetBundleLoadRequest LoadAssetBundleAsync(string name)
    {
        if (wanted.Contains(name) && open[name].HasFailed)
            Forget(name);
        if (wanted.Add(name))
            Hold(name);
        var bundle = open[name];
        return new AssetBundleLoadRequest([bundle.Opening, .. bundle.Needs.Select(need => open[need].Opening)]);
    }

    /// <summary>
    /// Unloads a bundle. Its file stays open as long as another loaded bundle depends on it. Assets that were loaded from the bundle stay valid.
    /// </summary>
    public static void UnloadAssetBundle(string name)
    {
        if (wanted.Contains(name) && open[name].Opening.IsDone)
            Forget(name);
    }

    /// <summary>Loads an asset and waits for it. Returns null if there is no such asset.</summary>
    public static T? LoadAsset<T>(string bundleName, string assetName)
        where T : class
    {
        LoadAssetBundle(bundleName);
        return GetRawAssetBundle(bundleName)?.Load<T>(assetName);
    }

    public static AssetBundleLoadAssetRequest<T> LoadAssetAsync<T>(string bundleName, string assetName)
        where T : class =>
        new(LoadAssetBundleAsync(bundleName), () => GetRawAssetBundle(bundleName)?.LoadAsync<T>(assetName));

    /// <summary>Opens the bundle of a scene and loads the scene.</summary>
    public static void LoadLevel(string bundleName, string sceneName, bool additive)
    {
        LoadAssetBundle(bundleName);
        Scenes.Load(sceneName, additive);
    }

    public static AssetBundleLevelRequest LoadLevelAsync(string bundleName, string sceneName, bool additive) =>
        new(LoadAssetBundleAsync(bundleName), sceneName, additive);

    /// <summary>Asks the content server whether there are updates.</summary>
    public static AssetBundleUpdateRequest CheckUpdate() => new();

    internal static string GetDownloadUrl(string fileName) => $"{BaseDownloadingURL.TrimEnd('/')}/{Utility.GetPlatformName}/{fileName}";

    internal static void Info(string text)
    {
        if (LogSystem.IsDetailed)
            Log.Info($"[AssetBundleManager] {text}");
    }

    /// <summary>Stores the version of the downloaded content in the preferences, from where pages show it.</summary>
    private static void RememberVersion()
    {
        if (IsDownloaded(Utility.GetPlatformName) && KeptFile.Read(VersionPath, Encoding.UTF8.GetString) is { } version)
            Preferences.Set(Const.VERSION_NAME, version);
        else
            Preferences.Delete(Const.VERSION_NAME);
    }

    private static bool AreDownloadsWhole() => downloaded.Names.All(static name => name == Utility.GetPlatformName
        ? manifest.Bundles.Count > 0
        : manifest.Bundles.GetValueOrDefault(name)?.IsIn(Path.Combine(Utility.GetDownloadAssetsPath, name)) ?? true);

    /// <summary>Deletes all downloaded content and returns to the packaged content. The next update check downloads the updates again.</summary>
    private static void DropDownloads()
    {
        Log.Warning("The downloaded content is damaged and will be fetched again.");
        foreach (var file in Directory.GetFiles(Utility.GetDownloadAssetsPath))
            UseInternalOnly |= !KeptFile.Delete(file);
        ReloadManifest();
    }

    private static bool IsDownloaded(string name) => !UseInternalOnly && downloaded.Contains(name);

    private static void Hold(string name)
    {
        var needs = manifest.GetAllDependencies(name);
        Refer(name).Needs = needs;
        foreach (var need in needs)
            Refer(need);
    }

    private static OpenBundle Refer(string name)
    {
        if (!open.TryGetValue(name, out var bundle))
            open.Add(name, bundle = new OpenBundle(Open(name)));
        bundle.References++;
        return bundle;
    }

    private static Loading<Bundle> Open(string name)
    {
        Info($"Loading Asset Bundle: {name}");
        if (IsDownloaded(name))
            return Bundle.OpenAsync(Path.Combine(Utility.GetDownloadAssetsPath, name));
        var (file, offset) = AssetBundlePacker.Find(name);
        return Bundle.OpenAsync(
            Path.Combine(Utility.PackageFolder, ObfuscateAssetNames.GetObfuscatedName(file) + Utility.PackagedBundleEnding), offset);
    }

    private static void Forget(string name)
    {
        wanted.Remove(name);
        foreach (var need in open[name].Needs)
            Release(need);
        Release(name);
    }

    private static void Release(string name)
    {
        var bundle = open[name];
        if (--bundle.References > 0)
            return;
        open.Remove(name);
        bundle.Opening.Take()?.Dispose();
        Info($"{name} has been unloaded successfully");
    }

    private sealed class OpenBundle(Loading<Bundle> opening)
    {
        public Loading<Bundle> Opening { get; } = opening;

        public IReadOnlyList<string> Needs { get; set; } = [];

        public int References { get; set; }

        public bool HasFailed => Opening is { IsDone: true, Result: null };
    }
}
