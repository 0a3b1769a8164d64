namespace Hufu.Game.Ui;

/// <summary>How an operation on a page ended.</summary>
public enum ActionResultType
{
    FAIL = 0,
    SUCCESS = 1,
    NOT_FOUND = 2,
}
