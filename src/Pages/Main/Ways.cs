using Hufu.Engine;
using Hufu.Game.Ui;

namespace Hufu.Pages.Main;

/// <summary>Ways from the main screen to other pages and places.</summary>
internal static class Ways
{
    public static void Lead(Component button, string page, object? data = null) => Events.Of(button).Click.Set(() => Open(page, data));

    public static void Open(string page, object? data = null) => MenuManager.Instance.showPage(page, data, MenuHelper.SayIfClosed);
}
