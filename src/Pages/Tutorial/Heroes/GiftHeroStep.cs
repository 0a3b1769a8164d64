using System.Globalization;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Heroes;
using Hufu.Game.Ui;
using Hufu.Tables;
using static Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.Pages.Tutorial;

/// <summary>Presents a hero that the server gives to the player at this point of the tutorial.</summary>
public abstract class GiftHeroStep : WayStep
{
    /// <summary>Key of the text that says why the hero joins the player. Can be set in the layout.</summary>
    public string Reason { get; set; } = Newcomers.ByDeeds;

    /// <summary>The parameter that contains the hero's id.</summary>
    protected abstract ActivityParameter Gift { get; }

    /// <summary>Presents the hero and waits until the player has closed the presentation. Does nothing if there is no such hero.</summary>
    protected IEnumerator<Wait> Present()
    {
        // The value is either a hero's id, or an amount and a hero's id, as in "1;2001". The id always comes last.
        var value = ParameterActivityTable.Instance.findByName(Gift)?.Value.Split(';')[^1];
        if (!int.TryParse(value, CultureInfo.InvariantCulture, out var hero) || HeroHeroTable.Instance.findById(hero) == null)
            yield break;
        var met = When(Const.Menu.PAGE_GET_HERO, EVENT_GET_HERO_PANELUI_HIDE);
        Newcomers.Queue(hero, Reason);
        MenuHelper.ShowGetHeroList();
        yield return met;
    }

    protected static void ShowMenus()
    {
        MenuHelper.OpenMenu(MenuHelper.UpperMenu);
        MenuHelper.OpenMenu(MenuHelper.LowerMenu);
    }
}
