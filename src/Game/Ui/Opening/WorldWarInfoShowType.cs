namespace Hufu.Game.Ui;

/// <summary>The state of a war, which determines what its page shows.</summary>
public enum WorldWarInfoShowType
{
    Prepare = 0,
    Begin = 1,
    End = 2,
}
