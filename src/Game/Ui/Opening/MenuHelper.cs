namespace Hufu.Game.Ui;

/// <summary>Opens pages that are needed in many places. The methods also create the data that these pages need.</summary>
public static partial class MenuHelper
{
    private static MenuManager Pages => MenuManager.Instance;

    /// <summary>Wraps a callback for opening a page. The callback then always receives SUCCESS, even if the page couldn't be opened.</summary>
    private static ActionResult? Over(ActionResult? cb) => cb == null ? null : _ => cb(ActionResultType.SUCCESS);
}
