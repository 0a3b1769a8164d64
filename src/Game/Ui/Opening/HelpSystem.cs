using Hufu.Game.Core;

namespace Hufu.Game.Ui;

/// <summary>Opens the help page, either with the id of a help text or with a title and a text.</summary>
public static class HelpSystem
{
    public static void Open(MenuHelper.HelpMenuDataWrapper data) => MenuManager.Instance.showPage(Const.Menu.PAGE_HELPPOPUPS, data);

    public static void Open(int id) => MenuManager.Instance.showPage(Const.Menu.PAGE_HELPPOPUPS, id);
}
