using Hufu.Engine;
using Hufu.Game.Tutorial;

namespace Hufu.Pages.Tutorial;

/// <summary>Tells about the office that the player has now.</summary>
public class ChangeTitleRankActionCurrentTitleN1 : GuideStep
{
    protected override IEnumerator<Wait> Guide()
    {
        yield return Explain(TitleWay.RankPage, "data_city_hall_title_rank_title_name", Light.Ring);
    }
}
