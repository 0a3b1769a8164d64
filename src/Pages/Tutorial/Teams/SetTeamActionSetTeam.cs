using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Tutorial;

namespace Hufu.Pages.Tutorial;

/// <summary>The player puts two heroes into his first team.</summary>
public sealed class SetTeamActionSetTeam : GuideStep
{
    private const int Teams = 2;
    private const string TeamPage = "PageTeam";
    private const string TroopPage = "PageTroopSetting";
    private const string FirstCard = "TroopSettingUIHeroFirstCardButton";

    protected override IEnumerator<Wait> Guide()
    {
        var listed = When(TroopPage, "on_troop_setting_show_end");
        if (!IsUp(TeamPage))
        {
            yield return Announce(Teams);
            OpenMenus();
            yield return Press("PageMain", "MainTeamButton", When(TeamPage, "on_main_click_team_callback_button"), Light.Ring);
            FoldMenus();
        }

        yield return Press(TeamPage, "TeamUITeamsZeroButton", "on_team_click_troop_page");
        KeepOrder();
        yield return listed;
        yield return Press(TroopPage, FirstCard, "on_troop_setting_click_hero_button");
        yield return Press(SecondHero, When(TroopPage, "on_troop_setting_click_hero_button"));
        yield return PressAndReport(TroopPage, "TroopSettingCloseButton", "on_troop_setting_click_close_button");
        yield return Follow(TeamPage, "TeamUICloseButton", "on_team_click_close_button", Light.Ring, isKnown: true);
        FoldMenus();
    }

    /// <summary>Nobody marches beside his own double, and the player may have one of his first hero.</summary>
    private static Node? SecondHero()
    {
        var guide = TutorialSystem.Instance;
        return guide.GetData(TroopPage, "TroopSettingUISelectHeroButton") is { } other && other != guide.GetData(TroopPage, FirstCard)
            ? other
            : guide.GetData(TroopPage, "TroopSettingUIHeroSecondCardButton");
    }

    /// <summary>As long as the step runs, the heroes keep the places at which it points.</summary>
    private void KeepOrder() => When(TroopPage, "on_troop_setting_hero_sort", moment =>
    {
        ((Const.SubBuildingEnterArgs)moment.Args).enter = true;
        KeepOrder();
    });
}
