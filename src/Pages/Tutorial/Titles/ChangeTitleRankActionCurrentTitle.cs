using Hufu.Engine;
using Hufu.Game.Tutorial;
using Hufu.Game.World;

namespace Hufu.Pages.Tutorial;

/// <summary>The player sees what his new rank and his office are worth, and is brought out of the city hall.</summary>
public sealed class ChangeTitleRankActionCurrentTitle : GuideStep
{
    /// <summary>He knows the page, and reads what is new on it.</summary>
    private const double SecondsToRead = 3;

    protected override IEnumerator<Wait> Guide()
    {
        if (IsUp(TitleWay.RankPage))
            yield return Wait.RealSeconds(SecondsToRead);
        var back = When(WorldEventType.WORLD_EVENT_BACK_TO_CITY);
        LeaveBuilding();
        yield return back;
    }
}
