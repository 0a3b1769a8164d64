using NetMsg;

namespace Hufu.Game.Ui;

/// <summary>A reward with all that goes with it.</summary>
public class AwardOffer
{
    public Award? Award;
    public int Crit = 1;
    public Action? CallBack;
}
