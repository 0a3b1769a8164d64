using Hufu.Engine;
using Hufu.Game.Tutorial;
using static Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.Pages.Tutorial;

/// <summary>Step in which the player applies for the selected office.</summary>
public sealed class ChangeTitlerankGetRankElectionN1 : GuideStep
{
    protected override IEnumerator<Wait> Guide()
    {
        yield return PressAndReport(
            ChangeTitleRankGetRankN1.OfficePage, DATA_CITY_HALL_TITLE_TITLE_ELECTION_BTN, EVENT_CITY_CITY_HALL_TITLE_TITLE_ELECTION_END);
    }
}
