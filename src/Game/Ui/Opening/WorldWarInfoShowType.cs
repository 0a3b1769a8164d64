namespace Hufu.Game.Ui;

/// <summary>The state of a siege that its page shows.</summary>
public enum WorldWarInfoShowType
{
    Prepare = 0,
    Begin = 1,
    End = 2,
}
