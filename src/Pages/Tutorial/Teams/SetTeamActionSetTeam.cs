using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Tutorial;
using Hufu.Game.Ui;
using static Hufu.Game.Core.Const.Menu;
using static Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.Pages.Tutorial;

/// <summary>The player puts two heroes into his first team, the second of his own choice, and more if he likes.</summary>
public sealed class SetTeamActionSetTeam : GuideStep
{
    private const int Teams = 2;
    private const string FirstCard = DATA_TROOP_SETTING_UI_HERO_FIRST_CARD_BUTTON;

    private static readonly string[] otherCards =
        [DATA_TROOP_SETTING_UI_HERO_SECOND_CARD_BUTTON, DATA_TROOP_SETTING_UI_HERO_THIRD_CARD_BUTTON, DATA_TROOP_SETTING_UI_HERO_FOURTH_CARD_BUTTON];

    protected override IEnumerator<Wait> Guide()
    {
        var listed = When(PAGE_TROOP_SETTING_UI, EVENT_TROOP_SETTING_SHOW_END);
        if (!IsUp(PAGE_TEAM))
        {
            yield return Announce(Teams);
            MenuHelper.OpenMenu(MenuHelper.LowerMenu);
            yield return Press(PAGE_MAIN, DATA_MAIN_TEAM_BUTTON, When(PAGE_TEAM, EVENT_MAIN_CLICK_TEAM_CALL_BACK_BUTTON), Light.Ring);
            FoldMenus();
        }

        yield return Follow(PAGE_TEAM, DATA_TEAM_UI_TEAM_ZERO_BUTTON, EVENT_TEAM_CLICK_TROOP_PAGE, isKnown: true);
        KeepOrder();
        yield return listed;
        yield return Press(PAGE_TROOP_SETTING_UI, FirstCard, EVENT_TROOP_SETTING_CLICK_HERO_BUTTON);
        yield return PressAny(SecondHeroes, When(PAGE_TROOP_SETTING_UI, EVENT_TROOP_SETTING_CLICK_HERO_BUTTON));
        Free(true);
        yield return PressAndReport(PAGE_TROOP_SETTING_UI, DATA_TROOP_SETTING_UI_CLOSE_BUTTON, EVENT_TROOP_SETTING_CLICK_CLOSE_BUTTON);
        Free(false);
        yield return Follow(PAGE_TEAM, DATA_TEAM_UI_CLOSE_BUTTON, EVENT_TEAM_CLICK_CLOSE_BUTTON, Light.Ring, isKnown: true);
        FoldMenus();
    }

    /// <summary>Nobody marches beside his own double, and the player may have one of his first hero.</summary>
    private static Node? SecondHero()
    {
        var guide = TutorialSystem.Instance;
        return guide.GetData(PAGE_TROOP_SETTING_UI, DATA_TROOP_SETTING_UI_SELECT_HERO_BUTTON) is { } other && other != guide.GetData(PAGE_TROOP_SETTING_UI, FirstCard)
            ? other
            : guide.GetData(PAGE_TROOP_SETTING_UI, DATA_TROOP_SETTING_UI_HERO_SECOND_CARD_BUTTON);
    }

    private static IReadOnlyList<Node> SecondHeroes()
    {
        if (SecondHero() is not { } pointed)
            return [];
        var others = otherCards.Select(static card => TutorialSystem.Instance.GetData(PAGE_TROOP_SETTING_UI, card)).OfType<Node>();
        return [pointed, .. others.Where(other => other != pointed && other.ActiveInTree)];
    }

    /// <summary>As long as the step runs, the heroes keep the places at which it points.</summary>
    private void KeepOrder() => When(PAGE_TROOP_SETTING_UI, EVENT_TROOP_SETTING_HERO_SORT, moment =>
    {
        ((Const.SubBuildingEnterArgs)moment.Args).enter = true;
        KeepOrder();
    });
}
