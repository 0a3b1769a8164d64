/*
 * Checks how design tables are read from tab-separated text, chosen by variant, cached and
 * changed. The constructor makes the sample files the source of ConfigDataUtil and collects
 * warnings in a list. Tests add files first and then touch a table's Instance, because the first
 * access loads it. Source and CurrentVariant are static, so Dispose has to put them back for the
 * tests that follow.
 */
namespace Hufu.Tables.Tests;

public sealed class DesignTableTests : IDisposable
{
    private readonly SampleFiles files = new();
    private readonly List<string> warnings = [];
    private readonly Warnings listening;

    public DesignTableTests()
    {
        listening = Warnings.Into(warnings);
        ConfigDataUtil.Source = files;
    }

    public void Dispose()
    {
        listening.Dispose();
        ConfigDataUtil.Source = null;
        ConfigDataUtil.CurrentVariant = ConfigDataUtil.DEFAULT_VARIANT;
    }

    [Fact]
    public void Every_table_loads_its_file()
    {
        // Both totals are pinned on purpose: adding or removing a table or a column has to be
        // matched by a change here.
        Assert.Equal(303, DesignTables.All.Count);
        Assert.Equal(2118, DesignTables.All.Sum(table => table.Create().Columns.Count));
        foreach (var info in DesignTables.All)
        {
            var table = info.Create();
            var faults = new TableFaults();
            table.Load(files.AddRows(table, rows: 3), faults: faults);
            Assert.True(table.IsLoaded && table.NumRows == 3, table.FileName);
            Assert.Empty(faults.All);
            // Reload takes its rows from ConfigDataUtil.Source, which is the same object that
            // AddRows has just filled, so it finds the three rows again.
            Assert.Equal(3, info.Reload().NumRows);
        }
        Assert.Empty(warnings);
    }

    [Fact]
    public void The_startup_load_has_28_batches_in_their_order()
    {
        var batches = DesignTables.StartupBatches;
        Assert.Equal(139, batches.Sum(batch => batch.Count));
        // The sizes add up to 6 + 100 + 4 + 25 + 4 = 139 tables in 1 + 20 + 1 + 5 + 1 = 28
        // batches.
        Assert.Equal([6, .. Enumerable.Repeat(5, 20), 4, 5, 5, 5, 5, 5, 4], batches.Select(batch => batch.Count));
        Assert.Equal(typeof(ParameterFirstWeekAwardTable), batches[0][0].Table);
        // The last batch has four tables, so skipping two leaves exactly its final pair.
        Assert.Equal([typeof(SourceSourceTable), typeof(SourceItemSourceTable)], batches[27].Skip(2).Select(table => table.Table));
    }

    [Fact]
    public void A_table_s_cell_is_read_as_its_column_s_type_or_gives_the_default()
    {
        const string Header = "ID\tExp\tExpHero\tCoin\tGold\tContribution\tReputation\tItem1Type\tItem1Id\tItem1Num";
        var table = new AwardAwardTable();
        table.Load("default", $"{Header}\n 12 \t1.5\t\tx\t\t\t\t\t+7\t1.0\n\n-3");

        // Spaces around a number are ignored. The blank line isn't skipped but becomes a row of
        // defaults with ID 0, and the short row -3 is still read.
        Assert.Equal([12, 0, -3], Enumerable.Range(0, 3).Select(row => table.row(row).ID));
        var first = table.row(0);
        Assert.Equal((1.5f, 0f), (first.Exp(new Empty()), first.ExpHero(new Empty())));
        // An empty type cell gives HERO, the member with value 0. A plus sign is accepted, but 1.0
        // is no whole number and gives 0.
        Assert.Equal((AwardItemType.HERO, 7, 0), (first.Item1Type, first.Item1Id, first.Item1Num));
        Assert.Equal(("", 0), (first.AwardDesc, first.RandomTimes.Length));
        // A row made in code starts with INVALID, unlike a row loaded with an empty type cell.
        Assert.Equal(AwardItemType.INVALID, new AwardAwardData().Item1Type);
    }

    [Theory]
    [InlineData("1,,3", "a#b,c", "1.5e2,x", "a#b", new[] { 1, 0, 3 }, new[] { "a#b", "c" }, new[] { 150f, 0f }, "a\nb")]
    [InlineData("5,", "", "", "", new[] { 5, 0 }, new[] { "" }, new float[0], "")]
    public void A_list_in_a_table_s_cell_is_split_at_its_commas(string ints, string texts, string floats, string text, int[] expectedInts, string[] expectedTexts, float[] expectedFloats, string expectedText)
    {
        var reader = new RowReader($"header\n{ints}\t{texts}\t{floats}\t{text}", "file");
        Assert.True(reader.NextRow());
        // An empty part of a number list counts as 0 and keeps its place, so "1,,3" has three
        // numbers and "5," has two.
        Assert.Equal(expectedInts, reader.Ints());
        // An empty cell gives one empty text, whereas for floats it gives an empty list.
        Assert.Equal(expectedTexts, reader.Texts());
        Assert.Equal(expectedFloats, reader.Floats());
        // The # becomes a line break in a single text, but stays as it is in a list of texts.
        Assert.Equal(expectedText, reader.Text());
        // The row has no cells left here. Reading past its end gives an empty list, not the single
        // empty text of an empty cell.
        Assert.Empty(reader.Texts());
        Assert.False(reader.NextRow());
    }

    [Fact]
    public void A_content_check_is_told_file_line_and_column()
    {
        var faults = new TableFaults();
        // Three things are wrong here: the third header is Kind, the first row has the unknown
        // type 99, and the last row has x as its ID and one cell too few.
        files.Add("default", "award_group_table", "ID\tPercent\tKind\tItemID\tNumMin\tNumMax\n1\t0.5\t99\t1\t1\t1\nx\t1\t0\t1\t1\n");
        new AwardGroupTable().Load(files, faults: faults);

        Assert.Equal(
            [
                "award_group_table.txt(1,3): the column 'Kind' should be 'Type'",
                "award_group_table.txt(2,3): AwardItemType has no member 99",
                "award_group_table.txt(3,1): 'x' is no whole number",
                "award_group_table.txt(3,5): the row has 5 cells instead of 6",
            ],
            faults.All.Select(fault => fault.ToString()));
    }

    [Fact]
    public void The_seasons_folder_comes_first_and_default_serves_the_rest()
    {
        files.Add("default", "force_force_table", "ID\n1").Add("season_2", "force_force_table", "ID\n2").Add("default", "title_title_table", "ID\n3");
        Assert.Equal((1, "default"), (ForceForceTable.Instance.row(0).ID, ForceForceTable.Instance.Variant));

        ConfigDataUtil.CurrentVariant = "season_2";
        // A new variant doesn't touch a table that is already loaded. It takes effect after
        // ClearInstances, when the next access loads again.
        Assert.Equal(1, ForceForceTable.Instance.row(0).ID);
        TableBase.ClearInstances();
        Assert.Equal((2, "season_2"), (ForceForceTable.Instance.row(0).ID, ForceForceTable.Instance.Variant));
        // The season has no such file, so the default one is read, and Variant names the folder
        // that really served the table.
        Assert.Equal((3, "default"), (TitleTitleTable.Instance.row(0).ID, TitleTitleTable.Instance.Variant));
    }

    [Fact]
    public void A_table_without_rows_warns_once_and_keeps_what_it_had()
    {
        Assert.Equal(0, BattleSceneBattleSceneTable.Instance.NumRows);
        Assert.False(BattleSceneBattleSceneTable.Instance.IsLoaded);
        // Instance was read twice above, yet there is one warning.
        Assert.Equal(["BattleSceneBattleScene Table doesn't has content"], warnings);

        var table = new ForceForceTable();
        table.Load("default", "ID\n4");
        table.Load("season_1", "ID\n");
        // A file with just a header leaves the earlier rows in place, but Variant still moves on
        // to season_1.
        Assert.Equal((4, true, "season_1"), (table.row(0).ID, table.IsLoaded, table.Variant));
    }

    [Fact]
    public void Clearing_the_tables_keeps_the_texts()
    {
        files.Add("default", "localization_chs_table", "ID\tText\nLOC_A\ta").Add("default", "force_force_table", "ID\n1");
        var texts = LocalizationLocTable.Instance;
        var forces = ForceForceTable.Instance;
        TableBase.ClearInstances();
        // The localization table survives the clearing as the same object, while other tables are
        // built anew on their next access.
        Assert.Same(texts, LocalizationLocTable.Instance);
        Assert.NotSame(forces, ForceForceTable.Instance);
    }

    [Fact]
    public void Rows_are_replaced_in_place_and_removed_together()
    {
        var table = new Table<string>();
        foreach (var row in (string[])["a1", "a2", "b1", "a3"])
            table.add(row);
        // Every matching row is replaced at its own position, so "a4" appears three times. Without
        // a match, as for 'c' below, the new row is appended.
        table.addOrReplace(row => row[0] == 'a', "a4");
        table.addOrReplace(row => row[0] == 'c', "c1");
        Assert.Equal(["a4", "a4", "b1", "a4", "c1"], table.filter(_ => true));
        table.delete(row => row[0] == 'a');
        Assert.Equal(["b1", "c1"], table.filter(_ => true));
        Assert.Equal(["c1"], table.reject(row => row == "b1"));
        table.clear();
        // On an empty table every is true and some is false, as in LINQ, but random has nothing to
        // return and throws.
        Assert.True(table.every(_ => false));
        Assert.False(table.some(_ => true));
        Assert.Throws<ArgumentOutOfRangeException>(() => table.random());
    }

    /// <summary>
    /// The formula columns Exp and ExpHero need an expression as their argument. Plain numbers and
    /// empty cells take nothing from it, so this one adds nothing.
    /// </summary>
    private sealed class Empty : ExpressionBase;
}
