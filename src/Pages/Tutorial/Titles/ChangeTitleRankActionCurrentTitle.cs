using Hufu.Engine;
using Hufu.Game.Tutorial;
using Hufu.Game.Ui;
using Hufu.Game.World;
using static Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.Pages.Tutorial;

/// <summary>The player sees what his new rank and his office are worth, and is brought out of the city hall.</summary>
public sealed class ChangeTitleRankActionCurrentTitle : GuideStep
{
    protected override IEnumerator<Wait> Guide()
    {
        if (TutorialSystem.Instance.GetData(TitleWay.RankPage, DATA_CITY_HALL_TITLE_RANK_TITLE_NAME) is { } office)
            yield return Wait.RealSeconds(ReadingPace.SecondsFor(HomeOf(office)!));
        var back = When(WorldEventType.WORLD_EVENT_BACK_TO_CITY);
        LeaveBuilding();
        yield return back;
    }
}
