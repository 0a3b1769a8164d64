using Hufu.Engine;
using static Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.Pages.Battle;

/// <summary>Leads the player from the formation page to the map on which routes are drawn.</summary>
public sealed class TutorialBattleEnterRouteAction : BattleLesson
{
    protected override IEnumerator<Wait> Guide()
    {
        if (BattleUIManager.Instance?.GetPage<BattleUIRoute>(BattleUIType.BATTLE_UI_ROUTE) is { IsShowed: true })
            yield break;
        yield return PressInto(
            FormationPage, DATA_BATTLE_UI_FORMATION_COMMAND_BTN, EVENT_BATTLE_UI_FORMATION_CLICK_COMMAND_BTN, When(RoutePage, EVENT_BATTLE_ROUTE_UI_SHOW_END));
    }
}
