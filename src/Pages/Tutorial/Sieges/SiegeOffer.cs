using Hufu.Engine;
using static Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.Pages.Tutorial;

/// <summary>Whoever says no to the drill, or nothing, finds the hand at its button again, until he leaves the page or goes in.</summary>
public sealed class SiegeOffer : WarPageStep
{
    protected override IEnumerator<Wait> Guide()
    {
        Free(true);
        StartTask(Offering());
        yield return Wait.Until(static () => !IsUp(Page));
        IsBroken = true;
    }

    private IEnumerator<Wait> Offering()
    {
        while (true)
        {
            yield return Uncovered();
            yield return Press(Page, DATA_WORLD_WAR_ENTER_BUTTON, EVENT_WORLD_WAR_CLICK_INSTRUCTION_BUTTON);
        }
    }
}
