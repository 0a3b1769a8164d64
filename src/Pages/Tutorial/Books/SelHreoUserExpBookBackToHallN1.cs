using Hufu.Engine;
using Hufu.Game.Tutorial;
using Hufu.Game.Ui;

namespace Hufu.Pages.Tutorial;

/// <summary>One tap leads from the hero back to the main screen.</summary>
public sealed class SelHreoUserExpBookBackToHallN1 : GuideStep
{
    protected override IEnumerator<Wait> Guide()
    {
        var left = When("PageHeroList", "on_hero_list_leave");
        yield return Press("PageHeroInfo", "HeroInfoCloseButton", When("PageHeroInfo", "on_hero_info_leave"));
        MenuManager.Instance.hidePage("PageHeroList");
        yield return left;
    }
}
