namespace Hufu.Game.State;

/// <summary>The state of an adventure.</summary>
public enum NewAdvEventState
{
    INVALID = -1,
    NOT_INVESTIGATED,
    OCCURS,

    /// <summary>Heroes have been sent.</summary>
    DOING,
    FINISHED,
    EXPIRED,
    NUM,
}
