using Hufu.Engine;
using Hufu.Game.Tutorial;
using static Hufu.Game.Core.Const.Menu;
using static Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.Pages.Tutorial;

/// <summary>Explains that good farmland fills the city's barns. Highlights the panel that describes the farmland.</summary>
public sealed class ExcuteFirstQuestActionShowInfo : GuideStep
{
    protected override IEnumerator<Wait> Guide()
    {
        if (TutorialSystem.Instance.GetData(PAGE_CITY_FARMLAND_ENTRY, DATA_CITY_FARMLAND_ENTRY_INFO_ROOT) is { } info)
        {
            HighlightObject(info, finger: false, black: true, quad: true, circle: false);
            Controller.DialogObject.StayClearOf(info.Get<Widget>());
        }

        yield return Said();
    }
}
