using Hufu.Engine;
using Hufu.Game.Tutorial;

namespace Hufu.Pages.Battle;

/// <summary>Speaks about the button that begins the fight at once.</summary>
public sealed class TutorialBattleFormationStartBtnAction : BattleLesson
{
    protected override IEnumerator<Wait> Guide()
    {
        var button = TutorialSystem.Instance.GetData(FormationPage, "BattleFormationUIStartBtn");
        Mark(button);
        Controller.DialogObject.StayClearOf(AreaOf(button));
        yield return Said();
    }
}
