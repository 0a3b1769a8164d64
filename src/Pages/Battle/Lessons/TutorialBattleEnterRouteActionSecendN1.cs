using Hufu.Engine;

namespace Hufu.Pages.Battle;

/// <summary>Back to the map in the middle of the fight, to give new orders.</summary>
public sealed class TutorialBattleEnterRouteActionSecendN1 : BattleLesson
{
    protected override IEnumerator<Wait> Guide()
    {
        // Nobody gets new orders while a hero casts a skill.
        yield return Wait.Until(static () => !Battle.Logic.CheckHasHeroInSpecialAttack());
        Hold();
        yield return PressInto(FightPage, "BattleGameUIRouteBtn", "on_battle_game_ui_click_route_btn", When(RoutePage, "on_battle_route_ui_show_end"));
    }
}
