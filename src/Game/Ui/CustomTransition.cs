namespace Hufu.Game.Ui;

/// <summary>A transition in code; it calls <paramref name="ended"/> when it is over.</summary>
public delegate void CustomTransition(Action ended);
