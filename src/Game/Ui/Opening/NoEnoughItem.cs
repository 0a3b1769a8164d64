using Hufu.Tables;

namespace Hufu.Game.Ui;

/// <summary>An item that the player doesn't have enough of, with a message that says so.</summary>
public sealed class NoEnoughItem
{
    public string TipStr = "";
    public ItemPropData? Data;
}
