using Hufu.Engine;
using Hufu.Game.Tutorial;
using static Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.Pages.Tutorial;

/// <summary>Explains the information at the top of the page of offices.</summary>
public sealed class ChangeTitleRankGetRankShowInfoN1 : GuideStep
{
    protected override IEnumerator<Wait> Guide()
    {
        yield return Explain(ChangeTitleRankGetRankN1.OfficePage, DATA_CITY_HALL_TITLE_TITLE_TOP_WIDGET);
    }
}
