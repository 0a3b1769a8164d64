namespace Hufu.Game.Ui;

/// <summary>The subject of a hint. It determines the hint's icon.</summary>
public enum HintType
{
    HINT_GET_HERO = 0,
    HINT_FRIENDSHIP_EXP = 1,
    HINT_FRIENDSHIP_LEVEL = 2,
    HINT_RESOURCE = 3,
}
