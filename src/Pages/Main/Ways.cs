using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Ui;

namespace Hufu.Pages.Main;

/// <summary>Ways from the main screen to other pages and places.</summary>
internal static class Ways
{
    public static void Lead(Component button, string page, object? data = null) => Events.Of(button).Click.Set(() => Open(page, data));

    /// <summary>A page that isn't there yet is said to be closed.</summary>
    public static void Open(string page, object? data = null) => MenuManager.Instance.showPage(page, data, static result =>
    {
        if (result == ActionResultType.NOT_FOUND)
            MenuHelper.ShowChatTooFastIndicator(Util._T("LOC_UI_COMMON_LOCKED"));
    });
}
