namespace Hufu.Game.Ui;

/// <summary>An owned stack of items, and how many of them the player has selected.</summary>
public sealed class SelectedPropDetail
{
    public long Uid;
    public int Number;
}
