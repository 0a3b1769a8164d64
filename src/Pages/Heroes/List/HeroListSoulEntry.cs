using Hufu.Engine;
using Hufu.Game.Core;

namespace Hufu.Pages.Heroes;

/// <summary>
/// Shows how many souls of a hero the player has. If there are enough, a button exchanges them for the hero. Otherwise the button explains where to
/// get more.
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
