using Hufu.Engine;
using Hufu.Game.Tutorial;
using static Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.Pages.Tutorial;

/// <summary>Explains the upper part of the page on which the player applies for a court office.</summary>
public sealed class ChangeTitleRankGetRankShowInfoN1 : GuideStep
{
    protected override IEnumerator<Wait> Guide()
    {
        yield return Explain(ChangeTitleRankGetRankN1.OfficePage, DATA_CITY_HALL_TITLE_TITLE_TOP_WIDGET);
    }
}
