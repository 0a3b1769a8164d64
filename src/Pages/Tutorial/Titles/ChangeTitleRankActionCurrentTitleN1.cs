/*
 * Rings the office's name on the page of ranks while explaining it, and doesn't lead the player
 * out afterwards.
 */
using Hufu.Engine;
using Hufu.Game.Tutorial;
using static Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.Pages.Tutorial;

/// <summary>Explains the player's new office.</summary>
public sealed class ChangeTitleRankActionCurrentTitleN1 : GuideStep
{
    protected override IEnumerator<Wait> Guide()
    {
        yield return Explain(TitleWay.RankPage, DATA_CITY_HALL_TITLE_RANK_TITLE_NAME, Light.Ring);
    }
}
