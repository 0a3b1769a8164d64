namespace Hufu.Game.State;

/// <summary>How the way into a feature is shown.</summary>
public enum FuncOpenState
{
    OPENED,
    LOCKED,
    HIDE,
}
