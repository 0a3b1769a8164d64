using Hufu.Engine;
using Hufu.Game.Tutorial;
using Hufu.Game.Ui;
using Hufu.Game.World;
using static Hufu.Game.Core.Const.Menu;
using static Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.Pages.Tutorial;

/// <summary>
/// Shows the player how to return from the gauntlet (a series of battles) to the main screen. If the gauntlet's page is already closed, the step only
/// waits until the player's figure on the map has stopped.
/// </summary>
public sealed class CycleBattleBackN1 : GuideStep
{
    /// <summary>
    /// Number of seconds to wait before checking whether the gauntlet's page is open. After a battle, this page takes a moment to open again.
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
