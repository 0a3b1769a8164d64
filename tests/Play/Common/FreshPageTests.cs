using Hufu.Engine;
using Hufu.Game.Ui;
using Hufu.LocalServer;
using Hufu.Tables;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Play.Tests.Common;

/// <summary>
/// Checks that open pages show changes of the player's data at once. The test changes the player's wealth and level while a page is open. Then the
/// page must look the same as after closing and opening it again.
/// </summary>
public sealed class FreshPageTests(ITestOutputHelper output)
{
    private const uint Fortune = 800_000;
    private const uint Pittance = 3;

    /// <summary>
    /// Pages that the test skips, because they can look different each time they open. They depend on chance, on time or on the player's choices, or
    /// they report a past event.
    /// </summary>
    private static readonly string[] exceptions =
    [
        PAGE_CAMP, PAGE_CAMP_BARRACK_SOLDIERS, PAGE_CITY_STREET_TAVERN_RECRUIT, PAGE_SEARCH_FRIEND, PAGE_LEVEL_UP, PAGE_MOVE_INFO, PAGE_PVP, PAGE_RESOURCE_LIST_UI,
        PAGE_TAVERN_FEAST_UI, PAGE_TUTORIAL_STORY,
    ];

    private bool isRich = true;

    [Fact]
    public void An_open_page_shows_changed_data_like_a_newly_opened_one()
    {
        using var game = new PlayedRuler { LooksAtScreen = false };

        // Some characters say one of several lines at random. Always use the first line, so that a page shows the same text when the test opens it
        // again.
        TableRandom.Range = static (least, _) => least;
        game.CloseAll();
        var menus = MenuManager.Instance;
        var ground = menus.ShowPanels.Select(static page => page.PageName).ToHashSet();
        var stale = new List<string>();
        var seen = 0;
        foreach (var page in PagesOf("Page*.ui").Except(ground).Except(exceptions))
        {
            menus.showPage(page, isTransition: false);
            game.Settle();
            var isOpen = !game.Faults.Any() && menus.isPageShowed(page);

            // Skip pages that can't open without data.
            if (isOpen)
            {
                seen++;
                stale.AddRange(Stale(game, page));
            }

            foreach (var other in menus.ShowPanels.Where(other => !ground.Contains(other.PageName)).ToArray())
                menus.hidePage(other.PageName, isTransition: false);
            game.Settle();
            if (!isOpen)
                menus.ShowPanels.FirstOrDefault(broken => broken.PageName == page)?.Node.DestroyNow();
            if (game.Faults.Any())
                game.Forgive("");
        }

        output.WriteLine($"{seen} pages");
        Assert.True(seen > 100);
        Assert.True(stale.Count == 0, string.Join('\n', stale));
    }

    private static IEnumerable<string> PagesOf(string pattern) =>
        Directory.EnumerateFiles(Path.Combine(ProjectFolder.Path, "content", "pages"), pattern).Select(Path.GetFileNameWithoutExtension).Order(StringComparer.Ordinal)!;

    private static IEnumerable<string> Differences(Dictionary<string, string> before, Dictionary<string, string> after) =>
        before.Keys.Union(after.Keys).Where(place => before.GetValueOrDefault(place) != after.GetValueOrDefault(place));

    /// <summary>Returns the state of all texts and buttons of a page, by their paths.</summary>
    private static Dictionary<string, string> Look(string page)
    {
        var look = new Dictionary<string, string>();
        var widgets = new List<Component>();
        MenuManager.Instance.ShowPanels.FirstOrDefault(panel => panel.PageName == page)?.Node.CollectInChildren(widgets);
        foreach (var widget in widgets.Where(static widget => widget.IsRunning))
        {
            var shown = widget switch
            {
                Label { VisibleAlpha: > 0 } label => $"\"{label.Text}\" in {label.Color}",
                Button button => button.Disabled ? "off" : "on",
                _ => null,
            };
            var place = ScreenCheck.PathOf(widget.Node);
            for (var twin = 2; shown != null && !look.TryAdd(place, shown); twin++)
                place = $"{ScreenCheck.PathOf(widget.Node)} {twin}";
        }

        return look;
    }

    private static Dictionary<string, string> OpenAnew(PlayedGame game, string page)
    {
        var data = MenuManager.Instance.ShowPanels.FirstOrDefault(panel => panel.PageName == page)?.InitialData;
        MenuManager.Instance.hidePage(page, isTransition: false);
        game.Settle();
        MenuManager.Instance.showPage(page, data, isTransition: false);
        return Rest(game, page);
    }

    private static Dictionary<string, string> Rest(PlayedGame game, string page)
    {
        game.Settle();
        PlayedGame.Step(45);
        game.Settle();
        return Look(page);
    }

    private IEnumerable<string> Stale(PlayedGame game, string page)
    {
        var restless = Differences(Rest(game, page), OpenAnew(game, page)).ToHashSet();
        var outdated = FindOutdated(game, page).ExceptBy(restless, static place => place.Key).ToDictionary();
        if (outdated.Count == 0)
            return [];

        // Restore the previous wealth and test again.
        ToggleWealth(game);
        OpenAnew(game, page);
        var outdatedAgain = FindOutdated(game, page);

        // Ignore differences that occurred only once. A computer player may have caused them.
        return outdated.IntersectBy(outdatedAgain.Keys, static place => place.Key).Select(static place => place.Value);
    }

    /// <summary>Changes the player's wealth and level. Returns the texts and buttons that the open page doesn't update.</summary>
    private Dictionary<string, string> FindOutdated(PlayedGame game, string page)
    {
        ToggleWealth(game);
        var shown = Rest(game, page);
        var anew = OpenAnew(game, page);
        return Differences(shown, anew).ToDictionary(
            static place => place, place => $"{place}: {shown.GetValueOrDefault(place)} should be {anew.GetValueOrDefault(place)}");
    }

    private void ToggleWealth(PlayedGame game)
    {
        isRich = !isRich;
        var amount = isRich ? Fortune : Pittance;
        game.World.Arrange(SampleNames.Ruler, ruler =>
        {
            var record = ruler.Record;
            record.Gold = record.Bindgold = record.Coin = record.Wood = record.Stone = record.Iron = record.Stamina = amount;
            record.Exploit = record.Reputation = amount;
            record.Contribution = amount;
            record.Level = isRich ? 42u : 20u;
            for (var i = 0; i < record.Soldiers.Count; i++)
                record.Soldiers[i] = amount;
            foreach (var stack in ruler.Items)
                stack.Num = isRich ? 999u : 1u;
        });
    }
}
