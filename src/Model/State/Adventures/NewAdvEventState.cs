namespace Hufu.Game.State;

/// <summary>The state of an adventure.</summary>
public enum NewAdvEventState
{
    INVALID = -1,
    NOT_INVESTIGATED,
    OCCURS,

    /// <summary>The player has sent heroes, who are working on the adventure.</summary>
    DOING,
    FINISHED,
    EXPIRED,
    NUM,
}
