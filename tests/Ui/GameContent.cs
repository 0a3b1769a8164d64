/*
 * Finds the folder with the built content and sets up the static state that the page tests share:
 * component types, asset bundles, design tables, texts and layouts. Load can be called before each
 * test, because the expensive steps run only when the package folder or the language differs from
 * the last call.
 */
using System.Reflection;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Design;
using Hufu.Game.Ui;

namespace Hufu.Tests.Ui;

/// <summary>Loads the built content in one language, and all page classes.</summary>
public static class GameContent
{
    /// <summary>
    /// Null until the first Load, so that the first call never takes the early return.
    /// </summary>
    private static LocalizationManager.Language? loaded;

    public static string Root { get; } = FindRoot();

    public static void Load(LocalizationManager.Language language = LocalizationManager.Language.ENGLISH)
    {
        ComponentTypes.Register(Assembly.GetExecutingAssembly());
        if (Utility.PackageFolder != PackageFolder)
        {
            Utility.PackageFolder = PackageFolder;
            Rooms.Open();
            AssetBundleManager.Initialize();
        }

        if (loaded == language)
            return;
        loaded = language;
        // The language has to be set before the tables and texts below are loaded. Table instances
        // cached for an earlier language are dropped on the way.
        BuildConfig.Instance.Lang = language;
        DesignDataLoader.Initialize(new BundleTableSource());
        Hufu.Tables.TableBase.ClearInstances();
        LocalizationManager.InitLocMap();
        InterfaceContent.Load();
    }

    private static string PackageFolder => Path.Combine(Root, ".build/content");

    /// <summary>
    /// Climbs from the folder of the test binaries until a parent contains the manifest. Above the
    /// topmost folder the parent is null, which ends the search with an exception that names the
    /// command to run.
    /// </summary>
    private static string FindRoot()
    {
        var folder = new DirectoryInfo(AppContext.BaseDirectory);
        while (folder != null && !File.Exists(Path.Combine(folder.FullName, ".build/content/manifest.json")))
            folder = folder.Parent;
        return folder?.FullName ?? throw new FileNotFoundException("The content is missing: run 'dotnet run --project tools/ContentBuilder' first.");
    }
}
