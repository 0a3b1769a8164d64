/*
 * Runs only while the forge page is up, and ends once the page for a forged weapon has reported
 * in.
 */
using Hufu.Engine;
using Names = Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.Pages.Tutorial;

/// <summary>Step in which the player forges their first weapon.</summary>
public sealed class GodSoliderActionEnterCreate : WeaponLessonStep
{
    protected override IEnumerator<Wait> Guide()
    {
        if (!IsUp(Forge))
            yield break;
        // Built before the press but awaited after it, so the step lasts until the Forged page has
        // sent its event.
        var forged = When(Forged, Names.EVENT_WEAPON_FORGE_MAIN_STATE_GO_BTN_EVENT);
        yield return PressWithNote(
            Forge, Names.EVENT_WEAPON_FORGE_MAIN_STATE_GO_BTN_DATA, When(Forge, Names.EVENT_REMOVE_STATE_GO_BTN_EVENT),
            "LOC_UI_TUTORIAL_GOD_SOILDER_GUIDE_2", away: 134, Light.Frame);
        yield return forged;
    }
}
