using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Tables;

namespace Hufu.Game.Design;

/// <summary>
/// Loads the design tables of the current season each time the player enters the game. It loads a few batches per frame, so that the loading screen
/// keeps moving. If tables are missing, loading continues; <see cref="MissingTables"/> lists them.
/// </summary>
public static class DesignDataLoader
{
    private const double LoaderSeconds = 30;
    private const int BatchesAFrame = 4;

    private static readonly List<Loader> loaders = [];
    private static readonly List<string> missingTables = [];

    /// <summary>Loads additional data. Must call <paramref name="completed"/> once when it is done, either immediately or in a later frame.</summary>
    public delegate void Loader(Action completed);

    /// <summary>Names of the required tables that were missing or empty in the last load.</summary>
    public static IReadOnlyList<string> MissingTables => missingTables;

    static DesignDataLoader() => ConfigDataUtil.Warned += Log.Warning;

    /// <summary>Sets the source and the language of all tables. Called once, when the program starts.</summary>
    public static void Initialize(ITableSource source)
    {
        ConfigDataUtil.Language = BuildConfig.Instance.Lang.ToString().ToLowerInvariant();
        ConfigDataUtil.Source = source;
    }

    /// <summary>Adds a loader that runs whenever the tables have been loaded.</summary>
    public static void AddLoader(Loader loader) => loaders.Add(loader);

    /// <summary>Loads the game's design tables again. If a table has a separate version for the current season, loads that version.</summary>
    public static IEnumerator<Wait> Load()
    {
        if (ConfigDataUtil.Source is BundleTableSource)
            yield return Wait.For(BundleTableSource.Reopen());
        TableBase.ClearInstances();
        missingTables.Clear();

        foreach (var batches in DesignTables.StartupBatches.Chunk(BatchesAFrame))
        {
            foreach (var batch in batches)
                LoadBatch(batch);
            yield return Wait.Frame;
        }

        foreach (var loader in loaders.ToArray())
            yield return Wait.For(Run(loader));
        LocalizationManager.InitLocMap();
    }

    /// <summary>Runs one loader and waits for it. If the loader fails or takes too long, the player enters the game without its data.</summary>
    private static IEnumerator<Wait> Run(Loader loader)
    {
        var end = Time.RealNow + LoaderSeconds;
        var hasStarted = false;
        var isDone = false;
        Guard.Run(() =>
        {
            loader(() => isDone = true);
            hasStarted = true;
        });
        if (!hasStarted || isDone)
            yield break;
        yield return Wait.Until(() => isDone || Time.RealNow >= end);
        if (!isDone)
            Log.Error($"A loader of design data did not end within {LoaderSeconds} seconds.");
    }

    private static void LoadBatch(IReadOnlyList<TableInfo> batch)
    {
        foreach (var info in batch)
        {
            var table = info.Reload();
            if (info.IsNeeded && !table.IsLoaded)
                missingTables.Add(table.FileName);
        }
    }
}
