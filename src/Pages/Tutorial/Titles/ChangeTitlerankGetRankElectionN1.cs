using Hufu.Engine;
using Hufu.Game.Tutorial;

namespace Hufu.Pages.Tutorial;

/// <summary>The player stands for the office that he looks at.</summary>
public sealed class ChangeTitlerankGetRankElectionN1 : GuideStep
{
    protected override IEnumerator<Wait> Guide()
    {
        yield return PressAndReport(
            ChangeTitleRankGetRankN1.OfficePage, "data_city_hall_title_election_btn", "on_city_city_hall_title_title_click_election_end");
    }
}
