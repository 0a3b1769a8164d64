using Hufu.Engine;
using Hufu.Game.Tutorial;
using Hufu.Game.Ui;
using Hufu.Game.World;
using static Hufu.Game.Core.Const.Menu;
using static Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.Pages.Tutorial;

/// <summary>Back from the gauntlet, or home from the road.</summary>
public sealed class CycleBattleBackN1 : GuideStep
{
    /// <summary>The page of the rounds comes back by itself after a battle.</summary>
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
