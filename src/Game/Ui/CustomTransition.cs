namespace Hufu.Game.Ui;

/// <summary>A transition that is implemented in code. It must call <paramref name="ended"/> when it is over.</summary>
public delegate void CustomTransition(Action ended);
