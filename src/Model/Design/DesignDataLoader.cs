using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Tables;

namespace Hufu.Game.Design;

/// <summary>
/// Reads the design tables of the season at every game entry, a few batches a frame, so that the waiting screen keeps
/// drawing. It always ends: what is missing is told by name.
/// </summary>
public static class DesignDataLoader
{
    private const double LoaderSeconds = 30;
    private const int BatchesAFrame = 4;

    private static readonly List<Loader> loaders = [];
    private static readonly List<string> missingTables = [];

    /// <summary>Loads something of its own and calls the action once when it is done, now or in a later frame.</summary>
    public delegate void Loader(Action completed);

    /// <summary>The files without rows that the last load found, of those that nobody can play without.</summary>
    public static IReadOnlyList<string> MissingTables => missingTables;

    static DesignDataLoader() => ConfigDataUtil.Warned += Log.Warning;

    /// <summary>Gives the tables their files and the build's language; once, when the program starts.</summary>
    public static void Initialize(ITableSource source)
    {
        ConfigDataUtil.Language = BuildConfig.Instance.Lang.ToString().ToLowerInvariant();
        ConfigDataUtil.Source = source;
    }

    /// <summary>Adds a loader that runs after the tables of every load.</summary>
    public static void AddLoader(Loader loader) => loaders.Add(loader);

    /// <summary>Reads everything anew from the current variant.</summary>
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

    /// <summary>Waits for one loader. One that fails or never ends must not keep the player out.</summary>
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
