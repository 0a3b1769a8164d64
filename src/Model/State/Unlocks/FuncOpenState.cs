namespace Hufu.Game.State;

/// <summary>How the main screen shows the button of a feature.</summary>
public enum FuncOpenState
{
    OPENED,
    LOCKED,
    HIDE,
}
