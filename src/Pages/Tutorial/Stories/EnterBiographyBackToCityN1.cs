using Hufu.Engine;
using Hufu.Game.Tutorial;
using Hufu.Game.Ui;

namespace Hufu.Pages.Tutorial;

/// <summary>Out of the stories again.</summary>
public sealed class EnterBiographyBackToCityN1 : GuideStep
{
    private const string Chapters = "PageBiographyCountryCountry";

    protected override IEnumerator<Wait> Guide()
    {
        // The story may go on behind its battle.
        yield return Uncovered();
        if (IsUp(Chapters))
        {
            yield return Press(Chapters, "BioCountryClose", When("PageBiography", "on_bio_show_end"));
            yield return Press("PageBiography", "BioCloseBtn", "on_bio_click_close");
        }
        else
        {
            MenuManager.Instance.hidePage("PageCityOperation");
        }
    }
}
