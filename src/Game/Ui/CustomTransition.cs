namespace Hufu.Game.Ui;

/// <summary>An animation that opens or closes a page and is implemented in code. It must call <paramref name="ended"/> at its end.</summary>
public delegate void CustomTransition(Action ended);
