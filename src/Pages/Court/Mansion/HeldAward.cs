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

    /// <summary>The page of awards drops the gains of friendship, which the visit has yet to play; they are put back.</summary>
    public void Show(Action then)
    {
        if (award == null)
        {
            then();
            return;
        }

        var gains = PlayerData.Instance.GetFriendshipList;
        var waiting = gains.ToList();
        MenuHelper.ShowAwardPage(award, () =>
        {
            gains.Clear();
            gains.AddRange(waiting);
            then();
        }, isIgnoreEvent: true);
    }
}
