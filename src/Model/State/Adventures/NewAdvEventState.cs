namespace Hufu.Game.State;

/// <summary>How far an adventure has got.</summary>
public enum NewAdvEventState
{
    INVALID = -1,
    NOT_INVESTIGATED,
    OCCURS,

    /// <summary>Heroes are on their way.</summary>
    DOING,
    FINISHED,
    EXPIRED,
    NUM,
}
