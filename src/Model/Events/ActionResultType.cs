namespace Hufu.Game.Ui;

/// <summary>The result of an operation on a page.</summary>
public enum ActionResultType
{
    FAIL = 0,
    SUCCESS = 1,
    NOT_FOUND = 2,
}
