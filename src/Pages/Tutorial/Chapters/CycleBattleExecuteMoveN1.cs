using Hufu.Engine;
using Hufu.Game.Tutorial;
using Hufu.Game.World;
using static Hufu.Game.Core.Const.Menu;
using static Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.Pages.Tutorial;

/// <summary>
/// Waits until the player reaches the enemy. Then guides the player from the page about the enemy to the page where they choose their team.
/// </summary>
public sealed class CycleBattleExecuteMoveN1 : GuideStep
{
    private static bool IsMet => IsThere(PAGE_BATTLE_INFO, DATA_BATTLE_INFO_UI_START_BUTTON);

    private static Wait Arrival => Wait.Until(static () => IsMet || WorldManager.Player is not { IsMoving: true });

    protected override IEnumerator<Wait> Guide()
    {
        if (IsUp(PAGE_PVP_FORMATION_SETTING))
            yield break;
        var linedUp = When(PAGE_PVP_FORMATION_SETTING, EVENT_PVP_FORMATION_SETTING_SHOW_END);
        IsPatient = true;
        yield return Arrival;
        if (!IsMet && WorldMonsterManager.Instance?.CycleEnemy is { } enemy)
        {
            WorldManager.Player?.GotoMonster(enemy.MonsterId);
            yield return Arrival;
        }

        IsPatient = false;
        yield return Press(PAGE_BATTLE_INFO, DATA_BATTLE_INFO_UI_START_BUTTON, EVENT_BATTLE_INFO_CLICK_START_BUTTON);
        yield return linedUp;
    }
}
