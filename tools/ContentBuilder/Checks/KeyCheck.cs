namespace Hufu.ContentBuilder.Checks;

/// <summary>Checks that the rows of a table have different ids. If two rows have the same id, the game only finds the first one.</summary>
internal static class KeyCheck
{
    // Tables in which several rows may have the same id, because the id belongs to a group of rows.
    private static readonly HashSet<string> grouped =
    [
        "award_group_table", "guild_tech_table", "miniworldwar_event_table", "miniworldwar_mini_table", "raidperiphery_level_table",
        "shop_product_table", "source_source_table", "theworldtrend_trend_table", "tutorial_client_table", "worldwarscenepath_path_table",
    ];

    public static void Run(Content content)
    {
        foreach (var sheet in content.Sheets.Where(sheet => sheet.IndexOf("ID") >= 0 && !grouped.Contains(sheet.Name)))
        {
            var lines = new Dictionary<string, int>();
            foreach (var cell in sheet.Cells(sheet.IndexOf("ID")))
            {
                if (!lines.TryAdd(cell.Text, cell.Line))
                    content.Report(cell, $"line {lines[cell.Text]} has the ID {cell.Text} too");
            }
        }
    }
}
