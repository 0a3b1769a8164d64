using Hufu.Engine;

namespace Hufu.Pages.Battle;

/// <summary>From the map back into the fight.</summary>
public sealed class TutorialBattleRouteGuildActionSecendN1 : BattleLesson
{
    protected override IEnumerator<Wait> Guide()
    {
        yield return PressInto(RoutePage, "BattleRouteUIStartBtn", "on_battle_route_ui_click_start_btn", When(FightPage, "on_battle_game_ui_show_end"));
    }
}
