using Hufu.Game.Core;
using NetMsg;

namespace Hufu.Game.Ui;

/// <summary>Keeps an award that the server has sent, so that the game can first play a dialog and then show the award.</summary>
public sealed class HeldAward
{
    private readonly Following waiting = new();

    public Award? Award { get; set; }

    /// <summary>
    /// Holds back the next award from the server until <see cref="Show"/> is called. Call this method before sending the request that leads to the
    /// award.
    /// </summary>
    /// <param name="takesAll">False to hold back only the first award. True to hold back all awards that arrive. Only the last of them is then
    /// shown.</param>
    public void Await(bool takesAll = false)
    {
        StopWaiting();
        Award = null;
        waiting.Hear<Const.GiveAwardArgs>(Const.UIEvents.EVENT_ON_RECIVE_GIVE_AWARD, offer =>
        {
            if (!takesAll)
                StopWaiting();
            offer.isOpen = false;
            Award = offer.awardInfo.Award;
        });
    }

    public void StopWaiting() => waiting.End();

    /// <summary>
    /// Shows the award whose display was delayed, and calls <paramref name="then"/> when the player has closed it. If there is no such award, calls
    /// <paramref name="then"/> immediately.
    /// </summary>
    public void Show(Action then)
    {
        StopWaiting();
        var award = Award;
        Award = null;
        if (award == null)
            then();
        else
            MenuHelper.ShowAwardPage(award, then, isIgnoreEvent: true);
    }
}
