using Hufu.Engine;
using Hufu.Game.Tutorial;
using Hufu.Game.Ui;

namespace Hufu.Pages.Tutorial;

/// <summary>One tap leads from the star back to the main screen.</summary>
public sealed class StarUpSelHeroBackN1 : GuideStep
{
    protected override IEnumerator<Wait> Guide()
    {
        if (!IsUp("PageStarUp"))
            yield break;
        var left = When("PageHeroList", "on_hero_list_leave");
        yield return Press("PageStarUp", "StarUpCloseButton", "on_star_up_click_close_button", Light.Ring);
        MenuManager.Instance.hidePage("PageHeroInfo");
        MenuManager.Instance.hidePage("PageHeroList");
        yield return left;
    }
}
