using Hufu.Engine;
using static Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.Pages.Battle;

/// <summary>Leads the player back to the route map during the fight, to give new orders.</summary>
public sealed class TutorialBattleEnterRouteActionSecendN1 : BattleLesson
{
    protected override IEnumerator<Wait> Guide()
    {
        // The route map can't be opened while a hero casts a skill.
        yield return Wait.Until(static () => !Battle.Logic.CheckHasHeroInSpecialAttack());
        Hold();
        yield return PressInto(FightPage, DATA_BATTLE_UI_GAME_ROUTE_BTN, EVENT_BATTLE_GAME_UI_CLICK_ROUTE_BTN, When(RoutePage, EVENT_BATTLE_ROUTE_UI_SHOW_END));
    }
}
