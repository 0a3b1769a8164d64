using Hufu.Engine;
using static Hufu.Game.Core.Const.Menu;
using static Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.Pages.Tutorial;

/// <summary>
/// Whoever says no to the drill, or nothing, finds the hand at its button again, until he goes in or leaves the page.
/// </summary>
public sealed class SiegeOffer : WarPageStep
{
    protected override IEnumerator<Wait> Guide()
    {
        if (!IsUp(Page))
            yield return TutorialWar.Show();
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
            if (!IsUp(PAGE_WAITING))
                yield return Press(Page, DATA_WORLD_WAR_ENTER_BUTTON, EVENT_WORLD_WAR_CLICK_INSTRUCTION_BUTTON);
        }
    }
}
