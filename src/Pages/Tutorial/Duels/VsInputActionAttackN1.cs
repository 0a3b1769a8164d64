using Hufu.Engine;
using static Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.Pages.Tutorial;

/// <summary>Lets the heroes charge and shows the player the first attack. The player chooses all further moves.</summary>
public sealed class VsInputActionAttackN1 : DuelLesson
{
    protected override IEnumerator<Wait> Guide()
    {
        var charging = When(Duel, EVENT_BATTLE_VS_START_HIDE_BLOCK);
        LetThemCharge();
        yield return charging;
        yield return Press(Duel, DATA_BATTLE_VS_INPUT_BTN_1, EVENT_BATTLE_VS_CLICK_ATTACK_BTN);
        IsBroken = true;
    }
}
