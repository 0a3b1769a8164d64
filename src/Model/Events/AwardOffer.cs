using NetMsg;

namespace Hufu.Game.Ui;

/// <summary>
/// An award, the factor by which its coins and experience were multiplied, and an action that runs when the page with the award is closed.
/// </summary>
public class AwardOffer
{
    public Award? Award;
    public int Crit = 1;
    public Action? CallBack;
}
