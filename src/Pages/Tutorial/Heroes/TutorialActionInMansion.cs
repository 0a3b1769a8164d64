/*
 * Runs the base class's guide first, then has the player tap a hero and waits until that hero's
 * action page is shown.
 */
using Hufu.Engine;
using static Hufu.Game.Core.Const.Menu;
using static Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.Pages.Tutorial;

/// <summary>Step in which the player selects the hero to visit.</summary>
public sealed class TutorialActionInMansion : TutorialActionEnterMansionHeroes
{
    protected override IEnumerator<Wait> Guide()
    {
        // Ends at once outside the mansion, or if a hero's action page is already open.
        if (!IsOpen(PAGE_CITY_MANSION) || IsOpen(PAGE_CITY_MANSION_ACTION))
            yield break;
        yield return Wait.For(base.Guide());
        var visit = When(PAGE_CITY_MANSION_ACTION, EVENT_CITY_MANSION_ACTION_SHOW_END);
        yield return Press(PAGE_CITY_MANSION_HEROES, DATA_CITY_MANSION_HEROS_TEMPLATE, EVENT_CITY_MANSION_CLICK_HERO);
        yield return visit;
    }
}
