using Hufu.Engine;
using Hufu.Game.Tutorial;
using Hufu.Game.Ui;
using Hufu.Game.World;
using static Hufu.Game.Core.Const.Menu;
using static Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.Pages.Tutorial;

/// <summary>
/// Guides the player from the page of the gauntlet back to the main screen. If their figure is still riding, waits until it has stopped.
/// </summary>
public sealed class CycleBattleBackN1 : GuideStep
{
    /// <summary>
    /// After a battle in the gauntlet (a series of battles), the page of the current round opens again within this many seconds. The step waits for
    /// this time before it checks whether the page is open.
    /// </summary>
    private const double PageDue = 1;

    protected override bool SpeaksAtOnce => false;

    protected override IEnumerator<Wait> Guide()
    {
        yield return Wait.Seconds(PageDue);
        if (IsUp(PAGE_CYCLE_BATTLE_ROUND))
        {
            Say();
            yield return PressAndReport(PAGE_CYCLE_BATTLE_ROUND, DATA_CYCLE_BATTLE_ROAD_BACK_BTN, EVENT_CYCLE_BATTLE_ROAD_CLICK_BACK_BTN);
            MenuManager.Instance.hidePage(PAGE_CYCLE_BATTLE);
            yield break;
        }

        IsPatient = true;
        yield return Wait.Until(static () => WorldManager.Player is not { IsMoving: true });
        yield return Report();
    }
}
