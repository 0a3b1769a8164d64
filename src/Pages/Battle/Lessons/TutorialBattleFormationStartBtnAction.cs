/*
 * Marks the formation page's start button and then yields only Said(), so no press is requested
 * here.
 */
using Hufu.Engine;
using Hufu.Game.Tutorial;
using static Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.Pages.Battle;

/// <summary>Explains the button that starts the fight at once.</summary>
public sealed class TutorialBattleFormationStartBtnAction : BattleLesson
{
    protected override IEnumerator<Wait> Guide()
    {
        var button = TutorialSystem.Instance.GetData(FormationPage, DATA_BATTLE_UI_FORMATION_START_BTN);
        Mark(button);
        // Without this, the dialog could cover the button being explained.
        Controller.DialogObject.StayClearOf(AreaOf(button));
        yield return Said();
    }
}
