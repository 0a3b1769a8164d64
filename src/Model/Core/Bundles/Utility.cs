using Hufu.Engine;

namespace Hufu.Game.Core;

/// <summary>Folders of the game's packaged and downloaded content.</summary>
public static class Utility
{
    /// <summary>File name extension of packaged bundles.</summary>
    public const string PackagedBundleEnding = ".bundle";

    /// <summary>The value of <see cref="Server"/> while the game uses the local servers, which run inside the program.</summary>
    public const string OwnServers = "own";

    /// <summary>Folder of the packaged content. The program sets it if the content isn't in the default folder.</summary>
    public static string PackageFolder { get; set; } = Path.Combine(AppContext.BaseDirectory, "content");

    /// <summary>Name of this operating system on the content servers. It is also the file name of downloaded manifests.</summary>
    public static string GetPlatformName { get; } = NameSystem();

    /// <summary>Folder of the bundles that were downloaded from the current servers.</summary>
    public static string GetDownloadAssetsPath => Path.Combine(AllDownloadsPath, Server, GetPlatformName);

    /// <summary>Folder of the downloads from all servers.</summary>
    public static string AllDownloadsPath => Path.Combine(Machine.DataFolder, "AssetBundles");

    /// <summary>
    /// Name of the group of servers that the game currently uses. The downloads from each group are stored in a folder with the group's name.
    /// </summary>
    internal static string Server { get; set; } = OwnServers;

    private static string NameSystem()
    {
        if (OperatingSystem.IsWindows())
            return "Windows";
        return OperatingSystem.IsMacOS() ? "OSX" : "Linux";
    }
}
