using Hufu.Game.Core;
using NetMsg;

namespace Hufu.Game.Ui;

/// <summary>Delays an award until a dialog has ended, because the server sends the award before the dialog.</summary>
public sealed class HeldAward
{
    private readonly Following waiting = new();

    public Award? Award { get; set; }

    /// <summary>Keeps the next award that arrives, instead of showing it. Call this before sending the request.</summary>
    /// <param name="takesAll">True to keep the latest of all awards that arrive. False to keep only the first one and to show the others.</param>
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
