using Hufu.Engine;
using Hufu.Game.Tutorial;
using static Hufu.Game.Core.Const.Menu;
using static Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.Pages.Tutorial;

/// <summary>From the town into the mansion, which doesn't show its heroes by itself then.</summary>
public sealed class TutorialActionEnterMansion : WayStep
{
    protected override IEnumerator<Wait> Guide()
    {
        if (IsOpen(PAGE_CITY_MANSION) && TutorialSystem.Instance.GetData(PAGE_CITY_MANSION, DATA_CITY_MANSION_SHOW_END) != null)
            yield break;
        var entry = TakeOver(PAGE_CITY_MANSION, EVENT_CITY_MANSION_ENTER_MANSION);
        yield return Wait.For(PressSign(DATA_CITY_BUILDING_MANSION_BUTTON, EVENT_CITY_CLICK_ENTER_MANSION_BUTTON));
        yield return entry;
    }
}
