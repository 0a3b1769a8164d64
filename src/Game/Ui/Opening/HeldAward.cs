using Hufu.Game.Core;
using NetMsg;

namespace Hufu.Game.Ui;

/// <summary>
/// Delays an award until a dialog has ended. The server sends the award before the reply that starts the dialog, so the award would otherwise be
/// shown first.
/// </summary>
public sealed class HeldAward
{
    private readonly Following waiting = new();

    public Award? Award { get; set; }

    /// <summary>Keeps the next award that arrives, instead of showing it. Call this before sending the request.</summary>
    /// <param name="takesAll">Whether to keep later awards as well. Each of them replaces the one before. Otherwise later awards are shown at
    /// once.</param>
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
