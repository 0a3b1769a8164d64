using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Game.Tutorial;
using Hufu.Protocol;
using NetMsg;

namespace Hufu.Pages.Tutorial;

/// <summary>The player takes the next rank, and stands for the first office that it opens.</summary>
public sealed class ChangeTitleRankActionChangeRank : GuideStep
{
    private const int FirstOffice = 1;

    /// <summary>The rank that the row brings.</summary>
    private const int Rank = 2;

    protected override IEnumerator<Wait> Guide()
    {
        if (Player.RankId < Rank)
        {
            var celebrated = When(TitleWay.RankPage, "on_city_city_hall_title_rank_update_rank_after_star_up");
            yield return PressAndReport(TitleWay.RankPage, "CityHallTitleRankChangeTitleButton", "on_city_city_hall_title_rank_click_adv_title_button");
            yield return celebrated;
        }
        else
        {
            yield return Report();
        }

        if (Player.TitleId >= FirstOffice)
            yield break;
        var isAnswered = false;
        NetHelper.send(NetRpc.Create(MessageType.Type.ReqElectionTitle, new ReqElectionTitle { Title = FirstOffice }, (NetMessage reply) =>
        {
            Util.CheckError(reply);
            isAnswered = true;
        }));
        yield return Wait.Until(() => isAnswered);
    }
}
