using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Tutorial;

namespace Hufu.Pages.Tutorial;

/// <summary>The heroes charge, and the player plans his first attack. If he doesn't, the duel goes on without it.</summary>
public sealed class VsInputActionAttackN1 : DuelLesson
{
    private const double MostSeconds = 12;

    protected override IEnumerator<Wait> Guide()
    {
        var (charging, attacked) = (When(Duel, Const.TutorialGuide.EVENT_BATTLE_VS_START_HIDE_BLOCK), When(Duel, Const.TutorialGuide.EVENT_BATTLE_VS_CLICK_ATTACK_BTN));
        Charge();
        IsPatient = true;
        yield return charging;
        yield return Wait.Until(static () => IsThere(Duel, Const.TutorialGuide.DATA_BATTLE_VS_INPUT_BTN_1));
        Point(TutorialSystem.Instance.GetData(Duel, Const.TutorialGuide.DATA_BATTLE_VS_INPUT_BTN_1)!);
        var end = Time.RealNow + MostSeconds;
        yield return Wait.Until(() => attacked.IsPast || Time.RealNow > end);
        IsBroken = true;
    }
}
