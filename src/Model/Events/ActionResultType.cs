namespace Hufu.Game.Ui;

/// <summary>The result of opening, closing, loading or updating a page.</summary>
public enum ActionResultType
{
    FAIL = 0,
    SUCCESS = 1,
    NOT_FOUND = 2,
}
