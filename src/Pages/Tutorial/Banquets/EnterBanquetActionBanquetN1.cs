using Hufu.Engine;
using Hufu.Game.Tutorial;

namespace Hufu.Pages.Tutorial;

/// <summary>The same, until the hero whom the banquet has won was greeted.</summary>
public sealed class EnterBanquetActionBanquetN1 : EnterBanquetActionBanquet
{
    protected override IEnumerator<Wait> Guide()
    {
        var greeted = When("PageGetHero", "on_get_hero_panel_hide");
        When(Page, "on_toast_wine_btn_event", _ => Report());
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
