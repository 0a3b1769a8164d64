namespace Hufu.Game.Ui;

/// <summary>
/// Opens pages that are needed in many places. Each method chooses the page, creates its argument and passes the result to the caller.
/// </summary>
public static partial class MenuHelper
{
    private static MenuManager Pages => MenuManager.Instance;

    /// <summary>Wraps a callback so that it always receives SUCCESS, for callers that only need to know that opening is over.</summary>
    private static ActionResult? Over(ActionResult? cb) => cb == null ? null : _ => cb(ActionResultType.SUCCESS);
}
