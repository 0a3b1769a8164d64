using Hufu.Engine;

namespace Hufu.Pages.Battle;

/// <summary>From the formation to the map on which routes are drawn.</summary>
public sealed class TutorialBattleEnterRouteAction : BattleLesson
{
    protected override IEnumerator<Wait> Guide()
    {
        var shown = When(RoutePage, "on_battle_route_ui_show_end");
        yield return Press(FormationPage, "BattleFormationUICommandBtn", "on_battle_formation_ui_click_command_btn");
        Hush();
        yield return shown;
    }
}
