using Hufu.Engine;
using Hufu.Game.Tutorial;
using Hufu.Game.World;

namespace Hufu.Pages.Tutorial;

/// <summary>On the way to the enemy, and from his page to the line-up before the battle.</summary>
public sealed class CycleBattleExecuteMoveN1 : GuideStep
{
    private const string Enemy = "PageBattleInfo";

    private static bool IsMet => IsThere(Enemy, "BattleInfoUIStartButton");

    private static Wait Arrival => Wait.Until(static () => IsMet || WorldManager.Player is not { IsMoving: true });

    protected override IEnumerator<Wait> Guide()
    {
        var linedUp = When("PagePvpFormationSetting", "on_pvp_formation_setting_show_end");
        IsPatient = true;
        yield return Arrival;
        if (!IsMet && WorldMonsterManager.Instance?.CycleEnemy is { } enemy)
        {
            WorldManager.Player?.GotoMonster(enemy.MonsterId);
            yield return Arrival;
        }

        IsPatient = false;
        yield return Press(Enemy, "BattleInfoUIStartButton", "on_battle_info_click_start_button");
        yield return linedUp;
    }
}
