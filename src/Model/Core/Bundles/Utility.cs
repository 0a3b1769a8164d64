using Hufu.Engine;

namespace Hufu.Game.Core;

/// <summary>Where the game's content lies: what came with the program, and what updates have brought since.</summary>
public static class Utility
{
    /// <summary>Ending of the bundles that came with the program.</summary>
    public const string PackagedBundleEnding = ".bundle";

    /// <summary>What the servers are called that come with the program.</summary>
    public const string OwnServers = "own";

    /// <summary>Folder of the bundles and single files that came with the program. The program sets it when they lie elsewhere.</summary>
    public static string PackageFolder { get; set; } = Path.Combine(AppContext.BaseDirectory, "content");

    /// <summary>Name of this system on the content servers; the manifest of a content version goes by it too.</summary>
    public static string GetPlatformName { get; } = NameSystem();

    /// <summary>Folder of the bundles that updates have brought from the servers in use. What others brought is never looked at.</summary>
    public static string GetDownloadAssetsPath => Path.Combine(AllDownloadsPath, Server, GetPlatformName);

    /// <summary>Folder of what updates have brought from any server.</summary>
    public static string AllDownloadsPath => Path.Combine(Machine.DataFolder, "AssetBundles");

    /// <summary>Name of the servers in use.</summary>
    internal static string Server { get; set; } = OwnServers;

    private static string NameSystem()
    {
        if (OperatingSystem.IsWindows())
            return "Windows";
        return OperatingSystem.IsMacOS() ? "OSX" : "Linux";
    }
}
