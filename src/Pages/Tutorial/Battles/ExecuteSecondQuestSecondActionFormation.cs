/*
 * Leads the player from the bandits to the team page and into battle, with a detour to the hero
 * list if they have a spare hero. Guide runs these stages in order, and ChooseHero ends only when
 * the hero list is closed, so the start button comes last. If no bandit quest is in progress, the
 * step only reports.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Ui;
using static Hufu.Game.Core.Const.Menu;
using static Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.Pages.Tutorial;

/// <summary>Opens the page of the battle, lets the player add a hero to the team, and starts the battle.</summary>
public sealed class ExecuteSecondQuestSecondActionFormation : QuestBattleStep
{
    private const double CardLands = 0.5;

    /// <summary>Whether the player has a hero who isn't in a formation yet.</summary>
    private static bool HasSpareHero => Player.Heroes.Any(static hero => !Player.FormationSetting.Cast<object?>().Contains(hero));

    protected override IEnumerator<Wait> Guide()
    {
        if (Bandits is not { } quest)
        {
            yield return Report();
            yield break;
        }

        // Muster loops until the info page's start button is there, so the battle page must be
        // opened first if the player hasn't met the bandits.
        if (!HasMetBandits)
            MenuHelper.ShowBattleUI((long)quest.QuestData!.Battle.BattleId);
        yield return Muster();
        if (HasSpareHero)
            yield return Wait.For(ChooseHero());
        yield return PressIntoBattle(TeamPage, StartButton, Started, () =>
        {
            Player.TutorialIdOfBattle++;
            Report();
        });
    }

    private IEnumerator<Wait> ChooseHero()
    {
        When(TeamPage, EVENT_PVP_FORMATION_SETTING_CLICK_HERO_BUTTON, static moment => ((Const.SubBuildingEnterArgs)moment.Args).enter = false);
        // Must come before the list opens, because TroopSorting checks for this takeover when it
        // decides which heroes to put in front.
        TakeOver(PAGE_TROOP_SETTING_UI, EVENT_TROOP_SETTING_HERO_SORT);
        var listed = When(PAGE_TROOP_SETTING_UI, EVENT_TROOP_SETTING_SHOW_END);
        yield return Press(TeamPage, DATA_PVP_FORMATION_SETTING_HEROLIST_BUTTON, listed);
        yield return Press(PAGE_TROOP_SETTING_UI, DATA_TROOP_SETTING_UI_SELECT_HERO_BUTTON, EVENT_TROOP_SETTING_CLICK_HERO_BUTTON);
        yield return Wait.Seconds((float)CardLands);
        MenuManager.Instance.hidePage(PAGE_TROOP_SETTING_UI);
        yield return Wait.Until(static () => !IsUp(PAGE_TROOP_SETTING_UI));
    }
}
