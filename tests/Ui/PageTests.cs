using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Ui;

namespace Hufu.Tests.Ui;

/// <summary>Checks that every page loads without warnings and has enough room for its texts.</summary>
public class PageTests : IClassFixture<PageTests.SmallScreen>
{
    /// <summary>Smallest allowed size of a text, as a share of its planned font size.</summary>
    private const float LeastShare = 0.7f;
    private const float LeastSize = 15;

    public static TheoryData<string, LocalizationManager.Language> Pages()
    {
        var pages = new TheoryData<string, LocalizationManager.Language>();
        var names = Directory.EnumerateFiles(Path.Combine(GameContent.Root, "content/pages"), "*.ui").Select(Path.GetFileNameWithoutExtension);
        foreach (var language in (ReadOnlySpan<LocalizationManager.Language>)[LocalizationManager.Language.ENGLISH, LocalizationManager.Language.CHS])
        {
            // Also check "kit", a sample page with the buttons and windows that most pages use. Its file is in another folder.
            foreach (var name in names.Order(StringComparer.Ordinal).Append("kit"))
                pages.Add(name!, language);
        }

        return pages;
    }

    [Theory]
    [MemberData(nameof(Pages))]
    public void Every_page_loads_and_draws_without_a_warning_in_both_languages(string page, LocalizationManager.Language language)
    {
        var faults = new List<string>();
        void Note(LogLine line)
        {
            if (line.Level >= LogLevel.Warning)
                faults.Add(line.Text);
        }

        Log.Written += Note;
        GameContent.Load(language);
        Node? preview = null;
        try
        {
            preview = PagePreview.Build(page);
            for (var i = 0; i < 2; i++)
                Frame.Step(1 / 30.0);
            faults.AddRange(CrampedTexts(preview));
        }
        finally
        {
            Log.Written -= Note;
            preview?.Parent?.DestroyNow();
        }

        Assert.True(faults.Count == 0, string.Join('\n', faults));
    }

    /// <summary>
    /// Parts are layouts that pages can reuse. The first line of a part's file declares the part's parameters with their default values. A parameter
    /// has no effect if the rest of the file doesn't use it.
    /// </summary>
    [Fact]
    public void Every_parameter_of_a_part_is_used()
    {
        var unused = new List<string>();
        foreach (var file in Directory.EnumerateFiles(Path.Combine(GameContent.Root, "content/parts"), "*.ui"))
        {
            var text = File.ReadAllText(file);
            foreach (var (parameter, _) in LayoutParser.Parse(Path.GetFileName(file), text).Values)
            {
                if (!text.Contains("$" + parameter))
                    unused.Add($"{Path.GetFileName(file)}: {parameter}");
            }
        }

        Assert.Empty(unused);
    }

    /// <summary>The screen for all tests of this class. The tests share it, so that textures are only uploaded once.</summary>
    public sealed class SmallScreen : IDisposable
    {
        private readonly Offscreen screen = new(480, 270);

        public void Dispose() => screen.Dispose();
    }

    private static IEnumerable<string> CrampedTexts(Node page) =>
        page.AllBelow<Label>()
            .Where(static label => label.Text != "" && (label.ShownSize < LeastShare * label.FontSize || label.ShownSize < LeastSize))
            .Select(static label => $"{LayoutBuilder.OriginOf(label.Node)?.Place}: '{label.Text}' has no room ({label.FontSize} became {label.ShownSize}).");
}
