using Hufu.Engine;
using Hufu.Game.Tutorial;

namespace Hufu.Pages.Tutorial;

/// <summary>From the main screen to the feasts, where heroes are won.</summary>
public class TutorialEnterFeastAction : GuideStep
{
    protected override IEnumerator<Wait> Guide()
    {
        if (IsUp("PageTavernFeastUI"))
            yield break;
        var shown = When("PageTavernFeastUI", "on_city_feast_show_end");
        OpenMenus();
        yield return Press("PageMain", "minimap_ui_feast_btn", "on_minimap_ui_click_feast_btn");
        yield return shown;
        FoldMenus();
    }
}
