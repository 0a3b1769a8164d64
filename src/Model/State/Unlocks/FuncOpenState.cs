namespace Hufu.Game.State;

/// <summary>How the button of a feature is shown.</summary>
public enum FuncOpenState
{
    OPENED,
    LOCKED,
    HIDE,
}
