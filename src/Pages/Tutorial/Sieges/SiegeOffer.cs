using Hufu.Engine;
using static Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.Pages.Tutorial;

/// <summary>Whoever says no to the drill, or nothing, finds the hand at its button again. He may leave the page as he likes.</summary>
public sealed class SiegeOffer : WarPageStep
{
    protected override IEnumerator<Wait> Guide()
    {
        Free(true);
        StartTask(EndWithPage());
        while (true)
        {
            yield return Uncovered();
            yield return Press(Page, DATA_WORLD_WAR_ENTER_BUTTON, EVENT_WORLD_WAR_CLICK_INSTRUCTION_BUTTON);
        }
    }
}
