using Hufu.Engine;
using static Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.Pages.Battle;

/// <summary>Lets the player start the fight, which ends the lesson.</summary>
public sealed class TutorialEndSoldierTypeAction : BattleLesson
{
    protected override IEnumerator<Wait> Guide()
    {
        yield return Press(FormationPage, DATA_BATTLE_UI_FORMATION_START_BTN, EVENT_BATTLE_UI_FORMATION_CLICK_START_BTN);
        Leave();
    }
}
