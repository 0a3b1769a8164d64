using Hufu.Engine;
using Hufu.Game.RedPoints;
using Hufu.Tables;
using Names = Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.Pages.Tutorial;

/// <summary>
/// Guides the player from the start page for weapons to the forge. This step is skipped if the player has too few materials to forge a weapon.
/// </summary>
public sealed class EnterCreateGodSolider : WeaponLessonStep
{
    protected override IEnumerator<Wait> Guide()
    {
        var tips = UIUpdateTips.Instance.uiTipWeapon;
        if (FormulaForgeTable.Instance.some(tips.CanForge))
        {
            yield return PressWithNote(
                Entrance, Names.EVENT_GODSOLIDER_ENTER_CREATE_BTN_DATA, When(Forge, Names.EVENT_GODSOLIDER_ENTER_CREATE_BTN_EVENT),
                "LOC_UI_TUTORIAL_GOD_SOILDER_GUIDE_1", away: -235, Light.Ring);
        }
    }
}
