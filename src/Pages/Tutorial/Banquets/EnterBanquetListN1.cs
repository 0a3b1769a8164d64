using Hufu.Engine;
using Hufu.Game.Tutorial;

namespace Hufu.Pages.Tutorial;

/// <summary>From the main screen to the player's banquets.</summary>
public class EnterBanquetListN1 : GuideStep
{
    protected override IEnumerator<Wait> Guide()
    {
        if (IsUp("PageBanquetList"))
            yield break;
        var shown = When("PageBanquetList", "on_city_banquet_show_end");
        OpenMenus();
        yield return Press("PageMain", "minimap_ui_banquet_btn", "on_minimap_ui_click_banquet_btn");
        yield return shown;
        FoldMenus();
    }
}
