using Hufu.Engine;
using Hufu.Game.Tutorial;

namespace Hufu.Pages.Tutorial;

/// <summary>The player hears the first story of a hero.</summary>
public sealed class EnterBiographyHeroN1 : GuideStep
{
    private const string HeroPage = "PageBiographyHero";
    private const string Briefing = "PageBiographyInfoUI";

    protected override IEnumerator<Wait> Guide()
    {
        yield return Press("PageBiography", "BioHeroBtn", When(HeroPage, "on_bio_hero_show_end"));
        yield return Press(HeroPage, "BioHeroListItem", "on_bio_hero_click_list_item");
        yield return Press(HeroPage, "BioHeroGridItem", "on_bio_hero_grid_end");
        var told = When("PageBiographyHeroInfoStory", "on_bio_info_story_hide");
        yield return PressAndReport(Briefing, "BioInfoOKBtn", "on_bio_info_click_ok");
        Free(true);
        IsPatient = true;
        yield return told;
        IsPatient = false;
        Free(false);
        yield return Press(HeroPage, "BioHeroClose", "on_bio_hero_close", Light.Ring);
    }
}
