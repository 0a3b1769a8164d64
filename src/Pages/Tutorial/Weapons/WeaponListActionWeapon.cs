/*
 * Leads through a chain of pages in which each press opens the next: leftover forge pages are
 * closed, then come the weapon list, the first weapon's details and the choice of a hero. Presses
 * that open a page wait for that page's event through When, so the following press has a page to
 * work on.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Ui;
using Names = Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.Pages.Tutorial;

/// <summary>Guides the player from the forge to the armoury, where they give a weapon to a hero.</summary>
public sealed class WeaponListActionWeapon : WeaponLessonStep
{
    private const double PageMoves = 0.5;

    protected override IEnumerator<Wait> Guide()
    {
        const string list = Const.Menu.PAGE_WEAPON_LIST;
        const string detail = Const.Menu.PAGE_WEAPON_DETAIL;
        const string heroes = Const.Menu.PAGE_WEAPON_SELECT_HERO;
        // Without a weapon the list has no first entry to press, so the step gives up before it
        // touches a page.
        if (Player.WeaponData.Weapons.Count == 0)
        {
            IsBroken = true;
            yield break;
        }

        // Either page may already be closed, so a press is requested only for a page that is up.
        if (IsUp(Forged))
            yield return Press(Forged, Names.EVENT_WEAPON_FORGE_SUCCESS_OK_BTN_DATA, Names.EVENT_WEAPON_FORGE_SUCCESS_OK_BTN_EVENT);
        if (IsUp(Forge))
            yield return Press(Forge, Names.EVENT_WEAPON_FORGE_MAIN_CLOSE_BTN_DATA, Names.EVENT_WEAPON_FORGE_MAIN_CLOSE_BTN_EVENT);
        yield return PressWithNote(
            Entrance, Names.EVENT_WEAPON_ENTRANCE_LIST_BTN_DATA, When(list, Names.EVENT_WEAPON_ENTRANCE_LIST_BTN_EVENT),
            "LOC_UI_TUTORIAL_GOD_SOILDER_GUIDE_3", away: -235, Light.Ring);
        yield return Wait.RealSeconds(PageMoves);
        yield return Press(list, Names.EVENT_WEAPON_LIST_FIRST_WEAPON_BTN_DATA, When(detail, Names.EVENT_WEAPON_LIST_FIRST_WEAPON_BTN_EVENT));
        yield return Press(detail, Names.EVENT_WEAPON_DETAIL_EXCHANGE_BTN_DATA, When(heroes, Names.EVENT_WEAPON_DETAIL_EXCHANGE_BTN_EVENT), Light.Ring);
        yield return Wait.RealSeconds(PageMoves);
        yield return Press(heroes, Names.EVENT_WEAPON_SELECT_HERO_FRIST_HERO_DATA, Names.EVENT_WEAPON_SELECT_HERO_FRIST_HERO_EVENT);
        // IsBroken is set on both ways out of this step, but Done only here, after a hero was
        // pressed.
        Done = true;
        MenuManager.Instance.sendEvent(Const.UIEvents.EVENT_CLOSE_WEAPON_NEW_PLAYER_GUIDE);
        IsBroken = true;
    }
}
