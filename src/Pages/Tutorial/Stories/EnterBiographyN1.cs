using Hufu.Engine;
using Hufu.Game.Tutorial;

namespace Hufu.Pages.Tutorial;

/// <summary>From the main screen to the stories, unless a page of them is open.</summary>
public class EnterBiographyN1 : GuideStep
{
    private const string Page = "PageBiography";

    /// <summary>The page from which the stories are left by themselves.</summary>
    protected const string HeroPage = "PageBiographyHero";

    protected override IEnumerator<Wait> Guide()
    {
        // The list of mini wars lies behind the stories, and comes back by itself after such a war.
        if (IsUp(Page) || IsUp("PageMiniWarList"))
            yield break;
        var shown = When(Page, "on_bio_show_end");
        if (IsUp(HeroPage))
        {
            yield return Press(HeroPage, "BioHeroClose", "on_bio_hero_close", Light.Ring);
        }
        else
        {
            OpenMenus();
            yield return Press("PageMain", "MainBioButton", "on_main_click_bio_button", Light.Ring);
            FoldMenus();
        }

        yield return shown;
    }
}
