using Hufu.Engine;
using Hufu.Game.Tutorial;
using Hufu.Game.Ui;
using Hufu.Game.World;

namespace Hufu.Pages.Tutorial;

/// <summary>Back from the gauntlet, or home from the road.</summary>
public sealed class CycleBattleBackN1 : GuideStep
{
    private const string Page = "PageCycleBattleRound";

    /// <summary>The page of the rounds comes back by itself after a battle.</summary>
    private const double PageDue = 1;

    protected override IEnumerator<Wait> Guide()
    {
        yield return Wait.Seconds(PageDue);
        if (IsUp(Page))
        {
            yield return PressAndReport(Page, "cycle_battle_road_back_btn", "cycle_battle_road_click_back_btn");
            MenuManager.Instance.hidePage("PageCycleBattle");
            yield break;
        }

        IsPatient = true;
        yield return Wait.Until(static () => WorldManager.Player is not { IsMoving: true });
        yield return Report();
    }
}
