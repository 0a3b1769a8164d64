using Hufu.Engine;

namespace Hufu.Game.Core;

/// <summary>Single files that come with the program beside its bundles: pictures and texts of this edition, settings of this build.</summary>
public static class StreamingAssets
{
    public static Texture? GetTexture(string fileName)
    {
        if (Read(fileName) is not { } file)
            return null;
        try
        {
            return Pictures.Read(file, fileName);
        }
        catch (InvalidDataException fault)
        {
            Log.Error(fault);
            return null;
        }
    }

    /// <summary>The text of a file, or null when the package has none of that name.</summary>
    public static string? GetTextAssetsString(string fileName) =>
        Read(fileName) is { } file ? new StreamReader(new MemoryStream(file)).ReadToEnd() : null;

    private static byte[]? Read(string fileName)
    {
        var path = Path.Combine(Utility.PackageFolder, ObfuscateAssetNames.GetObfuscatedName(fileName));
        try
        {
            return File.Exists(path) ? File.ReadAllBytes(path) : null;
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            Log.Error(fault);
            return null;
        }
    }
}
