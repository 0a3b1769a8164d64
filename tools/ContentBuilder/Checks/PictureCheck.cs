/*
 * Reads the art lists into sets of names once, then goes through the pairs of table column and
 * list and looks up each cell that isn't empty. Names must match exactly, including upper and
 * lower case. An entry is passed over without a report if its table is absent or its list has
 * nothing in the entry's folder.
 */
using Hufu.ContentBuilder.Sheets;

namespace Hufu.ContentBuilder.Checks;

/// <summary>
/// Checks that pictures named in the design tables are also listed in content/art. Only checks the table columns in <see cref="pictures"/>.
/// </summary>
internal static class PictureCheck
{
    private const string People = "people.tsv";
    private const string Icons = "icons.tsv";
    private const string Scenes = "scenes.tsv";
    private const string Sprites = "sprites.tsv";

    /// <summary>
    /// Folder goes directly before the cell's text, so it must bring its own separator: the title
    /// ID 5 is looked up as "Office_5".
    /// </summary>
    private static readonly (string Table, string Column, string List, string Folder)[] pictures =
    [
        ("paint_paint_table", "PaintID", People, ""),
        ("paint_paint_table", "IconID", People, ""),
        ("item_prop_table", "Icon", Icons, "UI_Prop/"),
        ("weapon_basic_table", "Icon", Icons, "UI_Weapon/"),
        ("paint_background_table", "BackgroundPaint", Scenes, "s_UI_BackgroundTexture/"),
        ("force_force_table", "IconSmall", Sprites, ""),
        ("force_force_table", "IconBig", Sprites, ""),
        ("force_force_table", "CardIcon", Sprites, ""),
        ("worldcity_city_table", "SpriteName", Sprites, ""),
        ("title_rank_table", "RankNameSprite", Sprites, ""),
        ("title_title_table", "ID", Sprites, "Office_"),
        ("heroskill_skill_table", "IconID", Sprites, ""),
        ("heroskill_skillbuff_table", "Icon", Sprites, ""),
        ("effect_effect_table", "EffectIcon", Sprites, ""),
        ("huoyue_daily_table", "SpriteName", Sprites, ""),
        ("player_worldwarkillreport_table", "Icon", Sprites, ""),
        ("player_worldwarkillreport_table", "TextIcon", Sprites, ""),
        ("tutorial_choosefirsthero_table", "HighLight", Sprites, ""),
        ("tutorial_choosefirsthero_table", "Name", Sprites, ""),
    ];

    public static void Run(Content content)
    {
        var lists = new[] { People, Icons, Scenes, Sprites }.ToDictionary(list => list, list => Names(content, list));
        foreach (var (table, column, list, folder) in pictures)
        {
            var names = lists[list];
            // If icons.tsv has no name that starts with "UI_Prop/", item icons are skipped as a
            // whole instead of being reported cell by cell.
            var isFolderListed = names.Any(name => name.StartsWith(folder, StringComparison.Ordinal));
            if (!isFolderListed || content.Find(table) is not { } sheet)
                continue;
            // A column that the table lacks has the index -1, and its cells read as empty, so they
            // cause no report.
            foreach (var cell in sheet.Cells(sheet.IndexOf(column)))
            {
                if (cell.Text.Length > 0 && !names.Contains(folder + cell.Text))
                    content.Report(cell, $"nothing in {list} draws {folder}{cell.Text}");
            }
        }
    }

    private static HashSet<string> Names(Content content, string list)
    {
        var file = Path.Combine(content.Folder, "art", list);
        // A missing list becomes an empty set, which makes Run skip the entries that use it.
        return File.Exists(file) ? [.. Row.Read(file).Select(row => row.Name)] : [];
    }
}
