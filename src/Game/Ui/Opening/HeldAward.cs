using Hufu.Game.Core;
using NetMsg;

namespace Hufu.Game.Ui;

/// <summary>
/// Holds back an award until the dialog of thanks is over. The server sends the award before the reply, so it would otherwise be shown too early.
/// </summary>
public sealed class HeldAward
{
    private readonly Following waiting = new();

    public Award? Award { get; set; }

    /// <summary>Catches the next award that arrives.</summary>
    /// <param name="takesAll">Whether later awards replace the first one. Otherwise they are shown immediately.</param>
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

    /// <summary>Shows the award once, and then calls <paramref name="then"/>. Without an award, calls it immediately.</summary>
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
