namespace Hufu.Game.Ui;

/// <summary>
/// Called when an operation on a page has ended. If the operation ends at once, this is called before the method that started it has returned.
/// </summary>
public delegate void ActionResult(ActionResultType result);
