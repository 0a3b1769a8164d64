namespace Hufu.Game.Ui;

/// <summary>An animation for opening or closing a page that is written in code. It must call <paramref name="ended"/> at its end.</summary>
public delegate void CustomTransition(Action ended);
