using Hufu.Game.Core;
using NetMsg;

namespace Hufu.Game.Ui;

/// <summary>Keeps an award, which comes ahead of its reply, from being shown before the thanks are spoken.</summary>
public sealed class HeldAward
{
    private readonly Following waiting = new();

    public Award? Award { get; set; }

    /// <summary>Takes the next award that comes.</summary>
    /// <param name="takesAll">Later ones replace it, instead of opening their page.</param>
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

    /// <summary>Shows it once; without one it goes on at once.</summary>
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
