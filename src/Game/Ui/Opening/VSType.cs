namespace Hufu.Game.Ui;

/// <summary>What a duel is fought for.</summary>
public enum VSType
{
    INVALID = -1,
    NONE = 0,
    PRACTICE = 1,
    BIOGRAPHY = 2,
    TRAINNING = 3,
    WORLD_WAR = 4,
    WORLD_WAR_PREPARE = 5,
    NEWADV = 6,
    CHALLENGE = 7,
}
