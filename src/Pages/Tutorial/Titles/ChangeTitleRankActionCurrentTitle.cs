using Hufu.Engine;
using Hufu.Game.Tutorial;
using Hufu.Game.Ui;
using Hufu.Game.World;
using static Hufu.Game.Core.Const.Menu;
using static Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.Pages.Tutorial;

/// <summary>The player sees what his new rank and his office are worth, and is brought out of the city hall.</summary>
public sealed class ChangeTitleRankActionCurrentTitle : GuideStep
{
    private static Node? WayOut =>
        MenuManager.Instance.ShowPanels.OfType<PopupPage>().FirstOrDefault(static page => page is { PageName: TitleWay.RankPage, IsTold: true })?.WayOut;

    protected override IEnumerator<Wait> Guide()
    {
        yield return Uncovered();
        if (IsUp(TitleWay.RankPage))
            yield return Press(static () => WayOut, When(PAGE_CITY_CITY_HALL_ENTRY, EVENT_CITY_CITY_HALL_ENTRY_SHOW_END), Light.Ring);
        var back = When(WorldEventType.WORLD_EVENT_BACK_TO_CITY);
        LeaveBuilding();
        yield return back;
    }
}
