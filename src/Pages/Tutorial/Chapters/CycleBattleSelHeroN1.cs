using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Tutorial;
using Hufu.Game.Ui;

namespace Hufu.Pages.Tutorial;

/// <summary>Two more heroes join the line-up, and the battle begins. It reports the row when it ends.</summary>
public sealed class CycleBattleSelHeroN1 : GuideStep
{
    private const string LineUp = "PagePvpFormationSetting";
    private const string Troops = "PageTroopSetting";

    protected override IEnumerator<Wait> Guide()
    {
        var laidOut = When(Troops, "on_troop_setting_show_end_n1");
        When(Troops, "on_troop_setting_hero_sort", static moment => ((Const.SubBuildingEnterArgs)moment.Args).enter = true);
        yield return Press(LineUp, "PvpFormationSettingHeroListButton2", When(
            LineUp, "on_pvp_formation_setting_click_hero_button", static moment => ((Const.SubBuildingEnterArgs)moment.Args).enter = false));
        yield return laidOut;
        yield return Press(Troops, "TroopSettingUIHeroThirdCardButton", "on_troop_setting_click_hero_button_n1");
        yield return Press(Troops, "TroopSettingUIHeroFourthCardButton", "on_troop_setting_click_hero_button_n1");
        MenuManager.Instance.hidePage(Troops);
        yield return PressIntoBattle(LineUp, "PcpFormationSettingStartButton", "on_pvp_formation_setting_click_start_button");
    }
}
