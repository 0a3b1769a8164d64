using Hufu.Engine;

namespace Hufu.Pages.Battle;

/// <summary>The player charges, which ends the lesson.</summary>
public sealed class TutorialEndSoldierTypeAction : BattleLesson
{
    protected override IEnumerator<Wait> Guide()
    {
        yield return Press(FormationPage, "BattleFormationUIStartBtn", "on_battle_formation_ui_click_start_btn");
        Hurry();
        Leave();
    }
}
