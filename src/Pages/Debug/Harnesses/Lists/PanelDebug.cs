/*
 * Times the page manager's init call and logs the result, then connects one pair of buttons to
 * each page name. The button arrays need an entry for each name, in the same order.
 */
using Hufu.Engine;
using Hufu.Game.Ui;

namespace Hufu.Pages.Debug;

/// <summary>Measures how long the page manager takes to start, then shows and hides three pages.</summary>
[Harness("panels", "the page manager with three pages", Scene = "HarnessPanels")]
public sealed class PanelDebug : Component
{
    private const string Measure = "MenuManager#Init";

    public Button[] ButtonShow;
    public Button[] ButtonHide;

    private static readonly string[] pages = ["Main", "Main2", "Main3"];

    protected override void OnStart()
    {
        TimeMeasure.Begin(Measure);
        MenuManager.Instance.init();
        Log.Info(FormattableString.Invariant($"Menu Manager init with {TimeMeasure.End(Measure):0.00}"));
        for (var i = 0; i < pages.Length; i++)
        {
            // The click handlers need their own copy. They would otherwise share i, which is 3
            // after the loop and outside the array.
            var page = pages[i];
            ButtonShow[i].Label!.Text = $"Show {page}";
            ButtonHide[i].Label!.Text = $"Hide {page}";
            ButtonShow[i].Click.Set(() => MenuManager.Instance.showPage(page));
            ButtonHide[i].Click.Set(() => MenuManager.Instance.hidePage(page));
        }
    }
}
