/*
 * Leads from the formation to the list of heroes, has two cards pressed there, closes the list and
 * starts the battle. Each press has to finish before the next begins.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Tutorial;
using Hufu.Game.Ui;
using static Hufu.Game.Core.Const.Menu;
using static Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.Pages.Tutorial;

/// <summary>Step in which the player adds two heroes to the formation and starts the battle.</summary>
public sealed class CycleBattleSelHeroN1 : GuideStep
{
    private const float CardLands = 0.5f;

    protected override IEnumerator<Wait> Guide()
    {
        var laidOut = When(PAGE_TROOP_SETTING_UI, EVENT_TROOP_SETTING_SHOW_END_N1);
        // Nothing waits for this result; the call is made for its handler, which must be in place
        // before the list opens. It writes into the event's own argument object, so the sender can
        // read the changed value. Arguments of another type would make the cast throw.
        When(PAGE_TROOP_SETTING_UI, EVENT_TROOP_SETTING_HERO_SORT, static moment => ((Const.SubBuildingEnterArgs)moment.Args).enter = true);
        yield return Press(PAGE_PVP_FORMATION_SETTING, DATA_PVP_FORMATION_SETTING_HEROLIST_BUTTON_2, When(
            PAGE_PVP_FORMATION_SETTING, EVENT_PVP_FORMATION_SETTING_CLICK_HERO_BUTTON, static moment => ((Const.SubBuildingEnterArgs)moment.Args).enter = false));
        yield return laidOut;
        yield return Press(PAGE_TROOP_SETTING_UI, DATA_TROOP_SETTING_UI_HERO_THIRD_CARD_BUTTON, EVENT_TROOP_SETTING_CLICK_HERO_BUTTON_N1);
        yield return Press(PAGE_TROOP_SETTING_UI, DATA_TROOP_SETTING_UI_HERO_FOURTH_CARD_BUTTON, EVENT_TROOP_SETTING_CLICK_HERO_BUTTON_N1);
        yield return Wait.Seconds(CardLands);
        MenuManager.Instance.hidePage(PAGE_TROOP_SETTING_UI);
        yield return PressIntoBattle(PAGE_PVP_FORMATION_SETTING, DATA_PVP_FORMATION_SETTING_START_BUTTON, EVENT_PVP_FORMATION_SETTING_CLICK_START_BUTTON);
    }
}
