using NetMsg;

namespace Hufu.Game.Ui;

/// <summary>An award with its multiplier and a callback.</summary>
public class AwardOffer
{
    public Award? Award;
    public int Crit = 1;
    public Action? CallBack;
}
