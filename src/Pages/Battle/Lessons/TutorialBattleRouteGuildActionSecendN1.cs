using Hufu.Engine;

namespace Hufu.Pages.Battle;

/// <summary>From the map back into the fight.</summary>
public sealed class TutorialBattleRouteGuildActionSecendN1 : BattleLesson
{
    protected override IEnumerator<Wait> Guide()
    {
        var shown = When(FightPage, "on_battle_game_ui_show_end");
        yield return Press(RoutePage, "BattleRouteUIStartBtn", "on_battle_route_ui_click_start_btn");
        Hush();
        yield return shown;
    }
}
