using Hufu.Engine;

namespace Hufu.Game.Core;

/// <summary>
/// Pictures, texts and settings that are part of the program. They are available before any bundle is loaded, and updates never change them.
/// </summary>
public static class StreamingAssets
{
    private const string BundleName = "resources";

    private static Bundle? package;
    private static string openPath = "";

    /// <summary>Returns null if the file doesn't exist or isn't a picture.</summary>
    public static Texture? GetTexture(string fileName) => Package()?.Load<object>(fileName) as Texture;

    /// <summary>Returns the text of a file, or null if the package doesn't contain it.</summary>
    public static string? GetTextAssetsString(string fileName) => Package()?.Load<string>(fileName);

    private static Bundle? Package()
    {
        var path = Path.Combine(Utility.PackageFolder, ObfuscateAssetNames.GetObfuscatedName(BundleName) + Utility.PackagedBundleEnding);
        if (path != openPath)
        {
            package?.Dispose();
            package = File.Exists(path) ? Bundle.Open(path) : null;
            openPath = path;
        }

        return package;
    }
}
