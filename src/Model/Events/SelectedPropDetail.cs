namespace Hufu.Game.Ui;

/// <summary>How many of an owned stack the player has chosen.</summary>
public sealed class SelectedPropDetail
{
    public long Uid;
    public int Number;
}
