namespace Hufu.Game.Ui;

/// <summary>Called when an operation on a page has ended. This can happen before the call that started the operation returns.</summary>
public delegate void ActionResult(ActionResultType result);
