using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Tutorial;
using Hufu.Game.Ui;
using static Hufu.Game.Core.Const.Menu;
using static Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.Pages.Tutorial;

/// <summary>Step in which the player puts two heroes into their first team.</summary>
public sealed class SetTeamActionSetTeam : GuideStep
{
    private const int Teams = 2;
    private const int Members = 2;

    protected override IEnumerator<Wait> Guide()
    {
        var listed = When(PAGE_TROOP_SETTING_UI, EVENT_TROOP_SETTING_SHOW_END);
        if (!IsUp(PAGE_TEAM))
        {
            yield return Announce(Teams);
            yield return OpenMenu(MenuHelper.LowerMenu);
            yield return Press(PAGE_MAIN, DATA_MAIN_TEAM_BUTTON, When(PAGE_TEAM, EVENT_MAIN_CLICK_TEAM_CALL_BACK_BUTTON), Light.Ring);
            FoldMenus();
        }

        yield return Press(PAGE_TEAM, DATA_TEAM_UI_TEAM_ZERO_BUTTON, EVENT_TEAM_CLICK_TROOP_PAGE);
        KeepOrder();
        yield return listed;

        // If the player left the game during this step, the first hero may already be in the team.
        var members = Player.TeamSetting[0]?.Team.Count(static hero => hero != null) ?? 0;
        if (members == 0)
            yield return Press(PAGE_TROOP_SETTING_UI, DATA_TROOP_SETTING_UI_HERO_FIRST_CARD_BUTTON, EVENT_TROOP_SETTING_CLICK_HERO_BUTTON);
        if (members < Members)
            yield return Press(SecondHero, When(PAGE_TROOP_SETTING_UI, EVENT_TROOP_SETTING_CLICK_HERO_BUTTON));
        yield return PressAndReport(PAGE_TROOP_SETTING_UI, DATA_TROOP_SETTING_UI_CLOSE_BUTTON, EVENT_TROOP_SETTING_CLICK_CLOSE_BUTTON);
        yield return Press(PAGE_TEAM, DATA_TEAM_UI_CLOSE_BUTTON, EVENT_TEAM_CLICK_CLOSE_BUTTON, Light.Ring);
        FoldMenus();
    }

    /// <summary>Returns the card of the second hero. Skips copies of the first hero, because a team can't contain the same hero twice.</summary>
    private static Node? SecondHero()
    {
        var guide = TutorialSystem.Instance;
        return guide.GetData(PAGE_TROOP_SETTING_UI, DATA_TROOP_SETTING_UI_SELECT_HERO_BUTTON) is { } other
            && other != guide.GetData(PAGE_TROOP_SETTING_UI, DATA_TROOP_SETTING_UI_HERO_FIRST_CARD_BUTTON)
            ? other
            : guide.GetData(PAGE_TROOP_SETTING_UI, DATA_TROOP_SETTING_UI_HERO_SECOND_CARD_BUTTON);
    }

    /// <summary>Keeps the order of the hero cards while the step is running, so that the highlighted cards don't move.</summary>
    private void KeepOrder() => When(PAGE_TROOP_SETTING_UI, EVENT_TROOP_SETTING_HERO_SORT, moment =>
    {
        ((Const.SubBuildingEnterArgs)moment.Args).enter = true;
        KeepOrder();
    });
}
