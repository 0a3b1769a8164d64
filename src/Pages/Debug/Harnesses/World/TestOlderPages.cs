using Hufu.Engine;
using Hufu.Game.Ui;
using Hufu.Tables;

namespace Hufu.Pages.Debug;

/// <summary>Opens the pages that have no button in the game, or only in editions for other platforms.</summary>
[Harness("pages", "pages that no button of the game opens", Place = HarnessPlace.World)]
public sealed class TestOlderPages : WindowHarness
{
    /// <summary>Those that need no argument.</summary>
    private static readonly string[] plain =
    [
        "PageMiniWarList",
        "PageWorldWarApplication",
        "PageWorldWarPrepare",
        "PageCityCityHallTitle",
        "PageCampBarrackSoldiersResult",
        "PageTeamShortcut",
        "PageActiveChuJiangUI",
        "PageFeastBackground",
        "PageIOSRechargePanelUI",
        "PageSelectPlatform",
        "PageLoginSelect",
        "PageCarryOnPanelUI",
        "PageTermOfServices",
        "PageDebugGM",
    ];

    protected override void Write(DebugWindow window)
    {
        if (window.Button("PageSetAnchor"))
            MenuManager.Instance.showPage("PageSetAnchor", PlayerData.Instance.GetSelfFriendData());
        if (window.Button("PageDeclareWarChoose"))
            MenuManager.Instance.showPage("PageDeclareWarChoose", PlayerData.Instance.CampCityId);
        if (window.Button("PagePropGetWayBoxUI"))
            MenuManager.Instance.showPage("PagePropGetWayBoxUI", new ShowItemDetail { mType = AwardItemType.WOOD });
        foreach (var page in plain)
        {
            if (window.Button(page))
                Toggle(page);
        }
    }

    /// <summary>Some of them have no way out of their own.</summary>
    private static void Toggle(string page)
    {
        if (MenuManager.Instance.isPageShowed(page))
            MenuManager.Instance.hidePage(page);
        else
            MenuManager.Instance.showPage(page);
    }
}
