using Hufu.Engine;
using static Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.Pages.Battle;

/// <summary>Leads the player from the route map back into the fight.</summary>
public sealed class TutorialBattleRouteGuildActionSecendN1 : BattleLesson
{
    protected override IEnumerator<Wait> Guide()
    {
        yield return PressInto(RoutePage, DATA_BATTLE_UI_ROUTE_START_BTN, EVENT_BATTLE_UI_ROUTE_CLICK_START_BTN, When(FightPage, EVENT_BATTLE_GAME_UI_SHOW_END));
    }
}
