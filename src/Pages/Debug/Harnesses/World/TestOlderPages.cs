using Hufu.Engine;
using Hufu.Game.Ui;

namespace Hufu.Pages.Debug;

/// <summary>Opens the pages that have no button in the game.</summary>
[Harness("pages", "pages that no button of the game opens", Place = HarnessPlace.World)]
public sealed class TestOlderPages : WindowHarness
{
    protected override void Write(DebugWindow window)
    {
        if (window.Button("PageSetAnchor"))
            MenuManager.Instance.showPage("PageSetAnchor", PlayerData.Instance.GetSelfFriendData());
        if (window.Button("PageDeclareWarChoose"))
            MenuManager.Instance.showPage("PageDeclareWarChoose", PlayerData.Instance.CampCityId);
        foreach (var page in (ReadOnlySpan<string>)["PageMiniWarList", "PageWorldWarApplication", "PageCityCityHallTitle", "PageDebugGM"])
        {
            if (window.Button(page))
                MenuManager.Instance.showPage(page);
        }
    }
}
