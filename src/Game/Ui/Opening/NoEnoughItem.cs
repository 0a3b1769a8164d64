using Hufu.Tables;

namespace Hufu.Game.Ui;

/// <summary>An item of which the player doesn't have enough, and the message that tells them so.</summary>
public sealed class NoEnoughItem
{
    public string TipStr = "";
    public ItemPropData? Data;
}
