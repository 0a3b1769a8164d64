using Hufu.Engine;
using Hufu.Game.Tutorial;
using Hufu.Game.World;

namespace Hufu.Pages.Tutorial;

/// <summary>On the way to the enemy, and from his page to the line-up before the battle.</summary>
public sealed class CycleBattleExecuteMoveN1 : GuideStep
{
    private const string Enemy = "PageBattleInfo";

    protected override IEnumerator<Wait> Guide()
    {
        var linedUp = When("PagePvpFormationSetting", "on_pvp_formation_setting_show_end");
        IsPatient = true;
        yield return Wait.Until(static () => IsThere(Enemy, "BattleInfoUIStartButton") || WorldManager.Player is not { IsMoving: true });
        IsPatient = false;
        if (!IsThere(Enemy, "BattleInfoUIStartButton"))
            WorldManager.Player?.GotoMonster(Player.CycleBattleData.CurrentRound);
        yield return Press(Enemy, "BattleInfoUIStartButton", "on_battle_info_click_start_button");
        yield return linedUp;
    }
}
