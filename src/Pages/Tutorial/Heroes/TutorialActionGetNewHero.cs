using Hufu.Engine;
using Hufu.Tables;

namespace Hufu.Pages.Tutorial;

/// <summary>Step in which a hero joins the player without being recruited. Afterwards all menus of the main screen are unfolded.</summary>
public class TutorialActionGetNewHero : GiftHeroStep
{
    protected override ActivityParameter Gift => ActivityParameter.NEWGUID_GET_EXHERO;

    protected override IEnumerator<Wait> Guide()
    {
        yield return Report();
        yield return Said();
        yield return Uncovered();
        yield return Wait.For(Present());
        ShowMenus();
    }
}
