using Hufu.Game.Core;

namespace Hufu.Game.Ui;

/// <summary>Opens the help page, which shows a short explanation.</summary>
public static class HelpSystem
{
    public static void Open(MenuHelper.HelpMenuDataWrapper data) => MenuManager.Instance.showPage(Const.Menu.PAGE_HELPPOPUPS, data);

    public static void Open(int id) => MenuManager.Instance.showPage(Const.Menu.PAGE_HELPPOPUPS, id);
}
