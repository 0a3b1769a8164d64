namespace Hufu.Game.Ui;

/// <summary>
/// Opens the pages that many places need: it chooses the page, builds its argument and passes the caller's answer on.
/// </summary>
public static partial class MenuHelper
{
    private static MenuManager Pages => MenuManager.Instance;

    /// <summary>For pages of which the caller only wants to know that the opening is over.</summary>
    private static ActionResult? Over(ActionResult? cb) => cb == null ? null : _ => cb(ActionResultType.SUCCESS);
}
