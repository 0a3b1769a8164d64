using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Tutorial;

namespace Hufu.Pages.Tutorial;

/// <summary>The player chooses the first difficulty and rides out to the first enemy.</summary>
public sealed class ChpaterGotoCycleBattleRoundN1 : GuideStep
{
    private const string RoundPage = "PageCycleBattleRound";

    protected override IEnumerator<Wait> Guide()
    {
        var isOut = When(RoundPage, "cycle_battle_road_click_enter_world");
        yield return Said();
        yield return Press("PageCycleBattle", "cycle_battle_difficulty_btn_1", "cycle_battle_click_diff_btn_1");
        yield return Press("PageCycleBattle", Const.TutorialChapter.CHAPTER_CYCLEBATTLE_PAGE_BUTTON, When(RoundPage, "cycle_battle_road_show_end"));
        yield return Press(RoundPage, "cycle_battle_road_start_btn", "cycle_battle_road_click_start_btn");
        yield return isOut;
        yield return Report();
    }
}
