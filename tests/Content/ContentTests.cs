/*
 * Runs the content checks on the project's own content folder and on damaged copies of it, and
 * compares some tables and art lists directly. The real content must be free of faults. For the
 * damaged copies, CheckCopy copies the needed folders to a temporary place, applies one change
 * there and returns the faults found. This shows that the checks notice a fault and name its file,
 * line and column. The content itself is only read.
 */
using System.Globalization;
using Hufu.ContentBuilder.Build;
using Hufu.ContentBuilder.Checks;

namespace Hufu.Content.Tests;

public class ContentTests
{
    private static readonly string content = Project.Around(AppContext.BaseDirectory).At("content");

    [Fact]
    public void The_content_has_no_faults() => Assert.Empty(ContentChecks.Run(content));

    /// <summary>
    /// Each currency has a small mark, which is shown beside amounts, and a larger item icon. Both must show the same picture in the same color.
    /// </summary>
    [Theory]
    [InlineData("Shop_Coin", "coin")]
    [InlineData("Shop_Gold", "gold")]
    [InlineData("Shop_Contribution", "contribution")]
    [InlineData("Shop_Reputation", "reputation")]
    [InlineData("Shop_Exploit", "exploit")]
    [InlineData("Shop_100004", "legionContribution")]
    [InlineData("PVP_Exploit", "pvpMedal")]
    public void A_currency_has_one_look(string mark, string thing)
    {
        // Both lists name the picture second and the color last in their rule, so only these two
        // words are compared and anything between them may differ. Single throws if a name is
        // missing or listed twice.
        Assert.Equal(LookOf("sprites", mark), LookOf("icons", $"UI_Prop/{thing}"));

        static (string Icon, string Colour) LookOf(string list, string name)
        {
            var line = File.ReadLines(Path.Combine(content, $"art/{list}.tsv")).Single(line => line.StartsWith(name + "\t"));
            var rule = line.Split('\t')[1].Split(' ');
            return (rule[1], rule[^1]);
        }
    }

    [Fact]
    public void No_two_offices_share_a_picture() => Assert.Distinct(
        File.ReadLines(Path.Combine(content, "art/sprites.tsv")).Where(static line => line.StartsWith("Office_")).Select(static line => line.Split('\t')[1]));

    /// <summary>
    /// Each soldier type has a text for new players, which lists the types it is strong or weak against. These texts must match the damage factors.
    /// </summary>
    [Theory]
    [InlineData("english", "fear")]
    [InlineData("chs", "畏惧")]
    public void The_texts_about_strong_and_weak_soldiers_match_the_damage_factors(string language, string fear)
    {
        // Both arrays are in the order of the type numbers, which also number the names and the
        // rows of the factor table. A new type must take the same place in each of them.
        string[] kinds = ["Archer", "Cavalry", "Crossbow", "Elephant", "Infantry", "SwordShield"];
        string[] keys = ["ARCHER", "CAVALRY", "CROSSBOWMAN", "ELEPHANT", "INFANTRY", "SWORD_SHIELD"];
        var texts = Rows($"localization_{language}").ToDictionary(static row => row[0], static row => row[1]);
        var factors = Rows("soldier_damagefactor").ToList();
        for (var kind = 0; kind < kinds.Length; kind++)
        {
            // The text names first the types that this one beats and, after the word for fear,
            // those that beat it. A text without that word has no second half and fails with an
            // exception.
            var told = texts[$"LOC_TUTORIAL_CHOOSE_FIRST_HERO_{keys[kind]}"].Split(fear);
            for (var other = 0; other < kinds.Length; other++)
            {
                var name = texts[$"LOC_UI_TEAMS_TYPE_NAME_{other}"];
                // Only types that are named are checked, so a strength that the text leaves out is
                // no error. The first half may also name the type itself.
                Assert.True(other == kind || !told[0].Contains(name, StringComparison.OrdinalIgnoreCase) || Factor(kind, other) > 1, told[0]);
                Assert.True(!told[1].Contains(name, StringComparison.OrdinalIgnoreCase) || Factor(other, kind) > 1, told[1]);
            }
        }

        float Factor(int attacker, int target) =>
            float.Parse(factors[attacker + 1][Array.IndexOf(factors[0], kinds[target])], CultureInfo.InvariantCulture);

        static IEnumerable<string[]> Rows(string table) =>
            File.ReadLines(Path.Combine(content, $"tables/default/{table}_table.txt")).Select(static line => line.Split('\t'));
    }

    /// <summary>Each case puts a fault into one cell of a copy of the content. The check must report exactly this cell.</summary>
    [Theory]
    [InlineData("hero_levelup_table", 3, 2, "many", "'many' is no whole number")]
    [InlineData("hero_heroclass_table", 2, 7, "9", "SexType has no member 9")]
    [InlineData("award_award_table", 2, 2, "20+", "")]
    [InlineData("item_prop_table", 3, 1, "1", "line 2 has the ID 1 too")]
    [InlineData("recruit_recruit_table", 2, 4, "999", "no WorldCityCityData with ID 999")]
    [InlineData("award_group_table", 2, 4, "999", "no ItemPropData with ID 999")]
    [InlineData("worldcity_city_table", 2, 5, "LOC_NOWHERE", "no text for LOC_NOWHERE")]
    [InlineData("localization_english_table", 2, 2, "{7}", "fills in other places")]
    [InlineData("localization_english_table", 3, 2, "{0} day(s) left", "is no word")]
    [InlineData("localization_chs_table", 3, 2, "剩余{0} 天", "no space parts a number")]
    [InlineData("localization_english_table", 3, 2, "Welcome, my lord", "nobody's lord")]
    [InlineData("localization_chs_table", 3, 2, "主公请坐", "may be a lady")]
    [InlineData("localization_english_table", 2, 2, "Tap \"Commands\"", "no button has these names")]
    [InlineData("worldpath_path_table", 2, 4, "5", "makes this road")]
    [InlineData("item_prop_table", 2, 6, "nothing", "draws UI_Prop/nothing")]
    [InlineData("hero_hero_table", 5, 15, "HeroFan", "weapon is another: Glaive")]
    [InlineData("hero_heroclass_table", 3, 33, "ArmSword", "weapon is another: Glaive")]
    [InlineData("hero_heroclass_table", 6, 33, "ArmBow", "weapon is another: Bow")]
    [InlineData("item_prop_table", 4, 2, "0", "takes 11 for a soldier token")]
    [InlineData("item_prop_table", 4, 7, "522", "must give SOLDIERS")]
    [InlineData("theworldtrend_right_table", 2, 3, "3", "takes 16 for the rank")]
    [InlineData("effect_buff_table", 7, 2, "9:-1:-0.05:0", "lowers nothing else")]
    [InlineData("guild_leveldata_table", 2, 6, "1,3,1", "ordinary members")]
    public void A_spoiled_cell_is_named_with_its_place(string table, int line, int column, string value, string message)
    {
        var file = $"tables/default/{table}.txt";
        // Other faults may be reported too, because one wrong cell can break rows that refer to
        // it. Only the expected one has to be among them.
        Assert.Contains(CheckCopy(copy => Spoil(Path.Combine(copy, file), line, column, value)), fault =>
            (fault.File, fault.Line, fault.Column) == (file, line, column) && fault.Message.Contains(message));
    }

    [Theory]
    [InlineData("PageFuncOpen#show", "_Content/Stage/Sign")]
    [InlineData("feast_reveal", "Face/Nobody")]
    public void A_clip_that_moves_a_missing_node_is_named_with_its_line(string clip, string path)
    {
        const string Clips = "parts/clips.txt";
        // The clip's heading becomes the first line after the present end and the line with the
        // node the second, hence + 2.
        var line = File.ReadAllLines(Path.Combine(content, Clips)).Length + 2;
        var faults = CheckCopy(copy => File.AppendAllLines(Path.Combine(copy, Clips), [$"clip {clip} 1", $"  {path} alpha 0:0 1:1"]));
        // Here the whole list is compared, so the added clip must cause this fault and no other.
        // Column 0 is used because the fault concerns the whole line.
        Assert.Equal([new ContentFault(Clips, line, 0, $"{path} leads nowhere in {clip}")], faults);
    }

    /// <summary>Checks a copy of the content after a change to it.</summary>
    private static IReadOnlyList<ContentFault> CheckCopy(Action<string> change)
    {
        var copy = Directory.CreateTempSubdirectory("content").FullName;
        try
        {
            // A check that reads from another folder needs that folder in this list, or it will
            // not find its files in the copy.
            foreach (var folder in new[] { "tables/default", "world", "art", "pages", "parts", "scenes" })
                Copy(folder, copy);
            change(copy);
            return ContentChecks.Run(copy);
        }
        finally
        {
            // The copy is removed even if the change or a check throws, so failed cases leave no
            // folders behind.
            Directory.Delete(copy, true);
        }
    }

    private static void Copy(string folder, string target)
    {
        var to = Directory.CreateDirectory(Path.Combine(target, folder)).FullName;
        // Takes only the files directly in the folder. Subfolders are not copied, so a nested
        // folder needs its own entry in CheckCopy.
        foreach (var file in Directory.EnumerateFiles(Path.Combine(content, folder)))
            File.Copy(file, Path.Combine(to, Path.GetFileName(file)));
    }

    private static void Spoil(string file, int line, int column, string value)
    {
        var lines = File.ReadAllLines(file);
        // Replaces one cell and joins the row with tabs again, so the other cells keep their
        // places. A line or column beyond the table throws, which exposes a test case that no
        // longer fits the table.
        var cells = lines[line - 1].Split('\t');
        cells[column - 1] = value;
        lines[line - 1] = string.Join('\t', cells);
        File.WriteAllLines(file, lines);
    }
}
