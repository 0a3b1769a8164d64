using Hufu.Game.Core;
using Hufu.Game.Ui;
using NetMsg;

namespace Hufu.Pages.Quests;

/// <summary>Keeps the award of a quest, which comes ahead of the reply, from being shown before the thanks are spoken.</summary>
internal sealed class HeldAward
{
    private readonly Following waiting = new();

    public Award? Award { get; set; }

    /// <summary>Takes the next award that comes.</summary>
    public void Await()
    {
        StopWaiting();
        Award = null;
        waiting.Hear<Const.GiveAwardArgs>(Const.UIEvents.EVENT_ON_RECIVE_GIVE_AWARD, offer =>
        {
            StopWaiting();
            offer.isOpen = false;
            Award = offer.awardInfo.mAwardWrapper?.Award;
        });
    }

    public void StopWaiting() => waiting.End();

    /// <summary>Shows it once; without one it goes on at once.</summary>
    public void Show(Action then)
    {
        StopWaiting();
        (var award, Award) = (Award, null);
        if (award == null)
            then();
        else
            MenuHelper.ShowAwardPage(award, then, isIgnoreEvent: true);
    }
}
