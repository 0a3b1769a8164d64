using Hufu.Engine;
using Hufu.Game.Core;

namespace Hufu.Pages.Heroes;

/// <summary>
/// Shows the player's souls of a hero class. A button exchanges them for the hero, or explains where to get more if there aren't enough.
/// </summary>
public sealed class HeroListSoulEntry : HeroClassEntry
{
    public Button HireBtn;

    public void InitHeroData(int heroClass)
    {
        ShowSouls(heroClass);
        HireBtn.Selected = SoulTab.IsEnough(heroClass);
        HireBtn.Text = Util._T(HireBtn.Selected ? "LOC_UI_HEROLISTSOULENTRY_HIRE" : "LOC_UI_HEROLIST_TAB_TOP_9");
    }
}
