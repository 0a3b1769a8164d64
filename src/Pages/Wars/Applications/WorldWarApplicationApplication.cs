/*
 * Fills a row of the list in WorldWarApplicationUI, with names for the countries and cities but
 * bare numbers for type and path.
 */
using System.Globalization;
using Hufu.Engine;
using Hufu.Game.World;
using NetMsg;

namespace Hufu.Pages.Wars;

public sealed class WorldWarApplicationApplication : Component
{
    public Label Force1Label;
    public Label Force2Label;
    public Label City1Label;
    public Label City2Label;
    public Label TypeLabel;
    public Label PathLabel;
    public Label PercentLabel;

    public void Show(ReqAddWorldWarApplication plan)
    {
        Force1Label.Text = ForceLook.Name((int)plan.Force1);
        Force2Label.Text = ForceLook.Name((int)plan.Force2);
        City1Label.Text = WarNames.City((int)plan.City1);
        City2Label.Text = WarNames.City((int)plan.City2);
        TypeLabel.Text = $"{plan.Type}";
        PathLabel.Text = $"{plan.Path}";
        // The invariant culture keeps the decimal point the same in every language: 0.5 is shown
        // as 0.50.
        PercentLabel.Text = plan.Percent.ToString("0.00", CultureInfo.InvariantCulture);
    }
}
