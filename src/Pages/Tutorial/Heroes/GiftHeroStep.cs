using System.Globalization;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Heroes;
using Hufu.Game.Ui;
using Hufu.Tables;
using static Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.Pages.Tutorial;

/// <summary>Presents a hero whom the server gives for the row.</summary>
public abstract class GiftHeroStep : WayStep
{
    /// <summary>Why he joins; the page of the row knows what has happened before it.</summary>
    public string Reason { get; set; } = Newcomers.ByDeeds;

    /// <summary>The parameter that names him: his number, or behind a semicolon after how many there are.</summary>
    protected abstract ActivityParameter Gift { get; }

    /// <summary>Without a hero there is nothing to wait for.</summary>
    protected IEnumerator<Wait> Present()
    {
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
