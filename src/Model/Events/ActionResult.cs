namespace Hufu.Game.Ui;

/// <summary>
/// Called when an operation on a page has ended, for example when the page has been opened. The call can come before the method that started the
/// operation returns.
/// </summary>
public delegate void ActionResult(ActionResultType result);
