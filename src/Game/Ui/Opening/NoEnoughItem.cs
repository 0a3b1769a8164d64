using Hufu.Tables;

namespace Hufu.Game.Ui;

/// <summary>An item that the player lacks, with the message that says so.</summary>
public sealed class NoEnoughItem
{
    public string TipStr = "";
    public ItemPropData? Data;
}
