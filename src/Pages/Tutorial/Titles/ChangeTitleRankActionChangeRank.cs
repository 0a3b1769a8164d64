using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Game.Tutorial;
using NetMsg;
using static Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.Pages.Tutorial;

/// <summary>Step in which the player accepts the next rank, and applies for the first office that this rank allows.</summary>
public sealed class ChangeTitleRankActionChangeRank : GuideStep
{
    private const int FirstOffice = 1;

    /// <summary>The rank that the player has after this step.</summary>
    private const int Rank = 2;

    protected override IEnumerator<Wait> Guide()
    {
        if (Player.RankId < Rank)
        {
            var celebrated = When(TitleWay.RankPage, EVENT_CITY_CITY_HALL_TITLE_RANK_UPDATE_RANK_AFTER_STAR_UP);
            yield return PressAndReport(TitleWay.RankPage, DATA_CITY_HALL_TITLE_RANK_CHANGE_TITLE_BUTTON, EVENT_CITY_CITY_HALL_TITLE_RANK_CLICK_ADV_TITLE_BUTTON);
            yield return celebrated;
        }
        else
        {
            yield return Report();
        }

        if (Player.TitleId >= FirstOffice)
            yield break;
        var isAnswered = false;
        NetHelper.send(NetRpc.Create(MessageId.ReqElectionTitle, new ReqElectionTitle { Title = FirstOffice }, (NetMessage reply) =>
        {
            Util.CheckError(reply);
            isAnswered = true;
        }));
        yield return Wait.Until(() => isAnswered);
    }
}
