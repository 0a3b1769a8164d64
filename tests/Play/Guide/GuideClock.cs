using System.Globalization;
using System.Text;
using System.Text.RegularExpressions;
using Hufu.Engine;
using Hufu.Game.Tutorial;
using Hufu.Game.Ui;

namespace Hufu.Play.Tests.Guide;

/// <summary>Makes a player read at a common speed whatever is new to him before he taps, and takes the time of all that he does.</summary>
internal sealed partial class GuideClock
{
    private const int WordsInMinute = 200;
    private const int CharactersInMinute = 300;

    /// <summary>Names and numbers he takes in at a glance.</summary>
    private const int FewestWords = 3;
    private const int FewestCharacters = 6;

    private readonly List<Deed> deeds = [];
    private readonly HashSet<string> read = [];
    private double last = Time.RealNow;

    /// <summary>The rows behind the naming.</summary>
    private IEnumerable<Deed> Guided => deeds.Where(static deed => deed.Row > 1);

    public int Taps => Guided.Count(static deed => deed.IsNeeded);

    public double TotalMinutes => Guided.Sum(static deed => deed.Seconds) / 60;

    /// <summary>He is about to tap.</summary>
    public void Read(string what)
    {
        var row = TutorialSystem.Instance.CurrentId;
        var texts = Texts().Where(text => Minutes(text) > 0 && read.Add(text)).ToArray();
        var reading = texts.Sum(Minutes) * 60;
        PlayedGame.Step((int)(reading * 30));
        deeds.Add(new Deed(row, what, Time.RealNow - last, reading, string.Join(" | ", texts).Replace('\n', ' ')));
        last = Time.RealNow;
    }

    /// <summary>A table of his rows, and behind it one of all that he did.</summary>
    public override string ToString()
    {
        var told = new StringBuilder("row\ttaps\tseconds\tof which he reads\n");
        foreach (var row in deeds.GroupBy(static deed => deed.Row))
            Tell($"{row.Key}", row);
        Tell("from the name on", Guided);
        foreach (var deed in deeds)
            told.Append(CultureInfo.InvariantCulture, $"\n{deed.Row}\t{deed.Seconds:0.0}\t{deed.Reading:0.0}\t{deed.What}\t{deed.Texts}");
        return told.ToString();

        void Tell(string name, IEnumerable<Deed> some) => told.AppendLine(CultureInfo.InvariantCulture,
            $"{name}\t{some.Count(static deed => deed.IsNeeded)}\t{some.Sum(static deed => deed.Seconds):0}\t{some.Sum(static deed => deed.Reading):0}");
    }

    private static double Minutes(string text) =>
        Minutes(Words().Count(text), FewestWords, WordsInMinute) + Minutes(Characters().Count(text), FewestCharacters, CharactersInMinute);

    private static double Minutes(int amount, int fewest, double inMinute) => amount < fewest ? 0 : amount / inMinute;

    /// <summary>What the guide says, and what lies above it.</summary>
    private static string[] Texts()
    {
        var labels = new List<Label>();
        var guide = MenuManager.Existing?.ShowPanels.OfType<TutorialControllerBase>().LastOrDefault();
        foreach (var page in MenuManager.Existing?.ShowPanels ?? [])
        {
            if (page == guide || (page.Layer > 1 && page.Depth > (guide?.Depth ?? 0)))
                page.Node.CollectInChildren(labels);
        }

        return [.. labels.Where(static label => label.Node.ActiveInTree && label.VisibleAlpha > 0).Select(static label => label.Text)];
    }

    [GeneratedRegex("[A-Za-z][A-Za-z'-]*")]
    private static partial Regex Words();

    [GeneratedRegex(@"\p{IsCJKUnifiedIdeographs}")]
    private static partial Regex Characters();

    private sealed record Deed(int Row, string What, double Seconds, double Reading, string Texts)
    {
        public bool IsNeeded => FollowTheFinger.IsNeeded(What);
    }
}
