using Hufu.Engine;
using Hufu.Game.Tutorial;
using Hufu.Game.Ui;

namespace Hufu.Pages.Tutorial;

/// <summary>Back from the banquet to the main screen.</summary>
public sealed class EnterBanquetActionBackN1 : GuideStep
{
    protected override IEnumerator<Wait> Guide()
    {
        var left = When("PageBanquetList", "on_banquent_list_hide_page");
        yield return Press("PageBanquet", "banquet_back_btn", "on_banquent_click_close_btn");
        MenuManager.Instance.hidePage("PageBanquetList");
        yield return left;
    }
}
