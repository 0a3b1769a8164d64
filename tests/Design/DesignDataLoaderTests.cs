/*
 * Loads the design tables as at the start of the game, with simulated files in place of real ones.
 * The test registers extra loaders, picks a variant and hides some files, then steps frames until
 * the load ends. A second load with all files present shows that the list of missing tables is
 * renewed.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Design;
using Hufu.Tables;

namespace Hufu.Design.Tests;

public sealed class DesignDataLoaderTests : IDisposable
{
    private readonly Files files = new();

    public DesignDataLoaderTests() => ConfigDataUtil.Source = files;

    public void Dispose()
    {
        ConfigDataUtil.Source = null;
        ConfigDataUtil.CurrentVariant = ConfigDataUtil.DEFAULT_VARIANT;
    }

    [Fact]
    public void Game_entry_reads_the_seasons_tables_over_frames_and_names_what_is_missing()
    {
        var loaders = new List<string>();
        // The four loaders complete at once, complete a frame later, throw, and don't complete at
        // all. The load must reach the last one and still end.
        DesignDataLoader.AddLoader(completed =>
        {
            loaders.Add("now");
            completed();
        });
        DesignDataLoader.AddLoader(completed =>
        {
            loaders.Add("later");
            GameApp.StartCoroutine(CompleteNextFrame(completed));
        });
        DesignDataLoader.AddLoader(_ => throw new InvalidOperationException("broken loader"));
        DesignDataLoader.AddLoader(_ => loaders.Add("never"));

        ConfigDataUtil.CurrentVariant = "season_2";
        files.Missing.UnionWith(["award_award_table", "gametip_tip_table", "localization_chs_table"]);
        // The lower limit proves that the work is spread over frames, the upper one that the
        // silent loader doesn't hold up the load for long.
        Assert.InRange(Load(secondsAFrame: 1), DesignTables.StartupBatches.Count / 4, 80);
        // Three files are hidden but two are named: the absence of gametip_tip_table isn't
        // reported.
        Assert.Equal(["award_award_table", "localization_chs_table"], DesignDataLoader.MissingTables);
        Assert.Equal(["now", "later", "never"], loaders);
        Assert.Equal("season_2", ForceForceTable.Instance.Variant);

        files.Missing.Clear();
        Load(secondsAFrame: 1);
        Assert.Empty(DesignDataLoader.MissingTables);
        // The single row repeats the header, so the row whose ID is "ID" has the text "Text".
        Assert.Equal("Text", LocalizationManager.text("ID"));
    }

    private static int Load(double secondsAFrame)
    {
        var task = GameApp.StartCoroutine(DesignDataLoader.Load());
        var frames = 1;
        // The limit of 1000 frames turns an endless load into a failed range check instead of a
        // hanging test.
        for (; !task.IsDone && frames < 1000; frames++)
            Frame.Step(secondsAFrame);
        return frames;
    }

    private static IEnumerator<Wait> CompleteNextFrame(Action completed)
    {
        yield return Wait.Frame;
        completed();
    }

    /// <summary>
    /// Simulates the table files. Each file contains a header and one row, which repeats the column names. The files in <see cref="Missing"/> don't
    /// exist.
    /// </summary>
    private sealed class Files : ITableSource
    {
        /// <summary>
        /// Tables can share a file, so they are grouped by file name and the first one of a group
        /// supplies the columns.
        /// </summary>
        private readonly Dictionary<string, string> texts = DesignTables.All.Select(table => table.Create())
            .GroupBy(table => table.FileName)
            .ToDictionary(group => group.Key, group => string.Join('\t', group.First().Columns.Select(column => column.Name)));

        public HashSet<string> Missing { get; } = [];

        /// <summary>
        /// Ignores the variant, so every variant has the same content. Hidden and unknown files
        /// both give null.
        /// </summary>
        public string? Read(string variant, string file) =>
            Missing.Contains(file) || !texts.TryGetValue(file, out var names) ? null : $"{names}\n{names}";
    }
}
