using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Tutorial;
using Hufu.Game.Ui;
using static Hufu.Game.Core.Const.Menu;
using static Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.Pages.Tutorial;

/// <summary>The player puts two heroes of his own choice into his first team, and more if he likes.</summary>
public sealed class SetTeamActionSetTeam : GuideStep
{
    private const int Teams = 2;
    private const int LeastMembers = 2;

    /// <summary>He looks at the first troop that he has made.</summary>
    private const float SecondsForTroop = 2;

    private static readonly string[] cardNames =
    [
        DATA_TROOP_SETTING_UI_HERO_FIRST_CARD_BUTTON,
        DATA_TROOP_SETTING_UI_HERO_SECOND_CARD_BUTTON,
        DATA_TROOP_SETTING_UI_HERO_THIRD_CARD_BUTTON,
        DATA_TROOP_SETTING_UI_HERO_FOURTH_CARD_BUTTON,
    ];

    /// <summary>The place of the hero whom the player has put in first; -1 if he had done that before.</summary>
    private int first = -1;

    private static List<Node> Cards => Shown(PAGE_TROOP_SETTING_UI, cardNames);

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

        yield return Press(PAGE_TEAM, DATA_TEAM_UI_TEAM_ZERO_BUTTON, EVENT_TEAM_CLICK_TROOP_PAGE);
        KeepOrder();
        yield return listed;
        When(PAGE_TROOP_SETTING_UI, EVENT_TROOP_SETTING_CLICK_HERO_BUTTON_N1, moment => first = ((Const.TutorialClickHeroIndex)moment.Args).index);
        var members = Player.TeamSetting[0]?.Team.Count(static hero => hero != null) ?? 0;
        if (members == 0)
            yield return PressAny(static () => Cards, When(PAGE_TROOP_SETTING_UI, EVENT_TROOP_SETTING_CLICK_HERO_BUTTON));
        if (members < LeastMembers)
            yield return PressAny(SecondHeroes, When(PAGE_TROOP_SETTING_UI, EVENT_TROOP_SETTING_CLICK_HERO_BUTTON));
        Free(true);
        yield return PressAndReport(PAGE_TROOP_SETTING_UI, DATA_TROOP_SETTING_UI_CLOSE_BUTTON, EVENT_TROOP_SETTING_CLICK_CLOSE_BUTTON);
        var closed = When(PAGE_TEAM, EVENT_TEAM_CLICK_CLOSE_BUTTON);
        var end = Time.RealNow + SecondsForTroop;
        yield return Wait.Until(() => closed.IsPast || Time.RealNow > end);
        Free(false);
        if (!closed.IsPast)
            yield return Press(PAGE_TEAM, DATA_TEAM_UI_CLOSE_BUTTON, closed, Light.Ring);
        FoldMenus();
    }

    /// <summary>Nobody marches beside his own double, and the player may have one of his first hero: the one who surely is none stands first.</summary>
    private IReadOnlyList<Node> SecondHeroes()
    {
        var cards = Cards;
        var taken = cards.ElementAtOrDefault(first);
        var other = TutorialSystem.Instance.GetData(PAGE_TROOP_SETTING_UI, DATA_TROOP_SETTING_UI_SELECT_HERO_BUTTON);
        return [.. cards.Prepend(other).OfType<Node>().Distinct().Where(card => card != taken)];
    }

    /// <summary>As long as the step runs, the heroes keep the places at which it points.</summary>
    private void KeepOrder() => When(PAGE_TROOP_SETTING_UI, EVENT_TROOP_SETTING_HERO_SORT, moment =>
    {
        ((Const.SubBuildingEnterArgs)moment.Args).enter = true;
        KeepOrder();
    });
}
