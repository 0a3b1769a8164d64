using Hufu.Engine;
using Hufu.Game.Tutorial;
using Hufu.Game.World;
using static Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.Pages.Tutorial;

/// <summary>Explains the player's new office, and guides them out of the city hall.</summary>
public sealed class ChangeTitleRankActionCurrentTitle : GuideStep
{
    protected override IEnumerator<Wait> Guide()
    {
        if (IsUp(TitleWay.RankPage))
            yield return Explain(TitleWay.RankPage, DATA_CITY_HALL_TITLE_RANK_TITLE_NAME, Light.Ring);
        var back = When(WorldEventType.WORLD_EVENT_BACK_TO_CITY);
        LeaveBuilding();
        yield return back;
    }
}
