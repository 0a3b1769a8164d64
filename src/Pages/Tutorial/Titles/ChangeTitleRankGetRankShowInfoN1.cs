using Hufu.Engine;
using Hufu.Game.Tutorial;

namespace Hufu.Pages.Tutorial;

/// <summary>Tells what the head of the offices' page says.</summary>
public sealed class ChangeTitleRankGetRankShowInfoN1 : GuideStep
{
    protected override IEnumerator<Wait> Guide()
    {
        yield return Explain(ChangeTitleRankGetRankN1.OfficePage, "data_city_hall_title_title_widget");
    }
}
