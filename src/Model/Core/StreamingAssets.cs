using Hufu.Engine;

namespace Hufu.Game.Core;

/// <summary>
/// Pictures, texts and settings of this edition of the program. They are read out of the package itself, also before there are any
/// bundles, and no update changes them.
/// </summary>
public static class StreamingAssets
{
    private const string BundleName = "resources";

    private static Bundle? package;
    private static string openPath = "";

    /// <summary>Null also when the package has only a text of that name.</summary>
    public static Texture? GetTexture(string fileName) => Package()?.Load<object>(fileName) as Texture;

    /// <summary>The text of a file, or null when the package has none of that name.</summary>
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
