using Hufu.Engine;

namespace Hufu.Pages.Battle;

/// <summary>From the formation to the map on which routes are drawn.</summary>
public sealed class TutorialBattleEnterRouteAction : BattleLesson
{
    protected override IEnumerator<Wait> Guide()
    {
        yield return PressInto(
            FormationPage, "BattleFormationUICommandBtn", "on_battle_formation_ui_click_command_btn", When(RoutePage, "on_battle_route_ui_show_end"));
    }
}
