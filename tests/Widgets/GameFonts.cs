/*
 * Searches upwards from the folder of the test program for the built font bundle and registers its
 * fonts for body text. A static flag makes repeated calls return at once, unless the caller asks
 * for another load.
 */
using Hufu.Engine;

namespace Hufu.Tests.Widgets;

/// <summary>Loads the game's fonts from the built content, once per process.</summary>
public static class GameFonts
{
    private const string Path = ".build/content/fonts.bundle";

    private static bool isLoaded;

    public static void Load(bool again = false)
    {
        if (isLoaded && !again)
            return;
        isLoaded = true;
        var folder = new DirectoryInfo(AppContext.BaseDirectory);
        // The loop ends at the nearest folder that contains the bundle, or with null above the
        // root.
        while (folder != null && !File.Exists(System.IO.Path.Combine(folder.FullName, Path)))
            folder = folder.Parent;
        if (folder == null)
            throw new FileNotFoundException("The content is missing: run 'dotnet run --project tools/ContentBuilder' first.");
        using var bundle = Bundle.Open(System.IO.Path.Combine(folder.FullName, Path))!;
        foreach (var name in (string[])["text", "korean"])
        {
            var file = bundle.View(name)!;
            Fonts.Register(FontKind.Body, () => file);
        }
    }
}
