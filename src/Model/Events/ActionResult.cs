namespace Hufu.Game.Ui;

/// <summary>Told when an operation on a page has ended; this can be before the call that started it returns.</summary>
public delegate void ActionResult(ActionResultType result);
