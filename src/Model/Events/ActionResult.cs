namespace Hufu.Game.Ui;

/// <summary>
/// Receives the result of an operation on a page, such as opening the page. If the operation ends at once, the result arrives before the method that
/// started the operation has returned.
/// </summary>
public delegate void ActionResult(ActionResultType result);
