using Hufu.Game.Core;
using Hufu.Game.Ui;
using NetMsg;

namespace Hufu.Pages.Court;

/// <summary>Keeps the award that comes while a hero speaks from opening its page, until he has finished.</summary>
internal sealed class HeldAward
{
    private Award? award;

    public void Follow(Following on)
    {
        award = null;
        on.Hear<Const.GiveAwardArgs>(Const.UIEvents.EVENT_ON_RECIVE_GIVE_AWARD, offer => (offer.isOpen, award) = (false, offer.awardInfo.mAwardWrapper?.Award));
    }

    public void Show(Action then)
    {
        if (award == null)
            then();
        else
            MenuHelper.ShowAwardPage(award, then, isIgnoreEvent: true);
        award = null;
    }
}
