using Hufu.Engine;
using Hufu.Game.Tutorial;
using Hufu.Game.Ui;

namespace Hufu.Pages.Tutorial;

/// <summary>Back from the banquet to the main screen.</summary>
public sealed class EnterBanquetActionBackN1 : GuideStep
{
    private const string List = "PageBanquetList";

    protected override IEnumerator<Wait> Guide()
    {
        if (IsUp("PageBanquet"))
            yield return Press("PageBanquet", "banquet_back_btn", "on_banquent_click_close_btn");
        if (!IsUp(List))
            yield break;
        var left = When(List, "on_banquent_list_hide_page");
        MenuManager.Instance.hidePage(List);
        yield return left;
    }
}
