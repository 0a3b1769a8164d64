using Hufu.Engine;
using static Hufu.Game.Core.Const.Menu;
using static Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.Pages.Tutorial;

/// <summary>Like the base class, but also waits until the game has presented the hero that the player gets at the banquet.</summary>
public sealed class EnterBanquetActionBanquetN1 : EnterBanquetActionBanquet
{
    protected override IEnumerator<Wait> Guide()
    {
        var greeted = When(PAGE_GET_HERO, EVENT_GET_HERO_PANELUI_HIDE);
        When(Page, EVENT_TOAST_WINE_BTN_EVENT, _ => Report());
        yield return Wait.For(base.Guide());
        if (!HasDrunk)
        {
            yield return Report();
            yield break;
        }

        Free(true);
        IsPatient = true;
        yield return greeted;
        yield return Uncovered();
    }
}
