using Hufu.Engine;
using Hufu.Game.Tutorial;
using static Hufu.Game.Core.Const.Menu;
using static Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.Pages.Tutorial;

/// <summary>
/// The last step of the tutorial. It says what the player can do next, and highlights the current goal and the war of their country. The player can
/// tap one of them, or tap anywhere else to end the tutorial.
/// </summary>
public sealed class GuideFarewell : GuideStep
{
    protected override IEnumerator<Wait> Guide()
    {
        GuideMoment[] begun = [When(PAGE_GOAL_PANEL_UI, EVENT_MAIN_TASK_INFO_CLICK_CHAPTER_INFO), When(PAGE_WORLD_WAR_REPORT, EVENT_WORLD_WAR_REPORT_CLICK_BUTTON)];
        if (TutorialSystem.Instance.GetData(PAGE_MAIN, DATA_MAIN_CHAPTER_TASK_BUTTON) is { ActiveInTree: true } goal)
            Point(goal, finger: false);
        if (TutorialSystem.Instance.GetData(PAGE_WORLD_WAR_REPORT, DATA_WORLD_WAR_REPORT_BUTTON) is { ActiveInTree: true } war)
            LiftToo([war]);
        yield return Wait.Until(() => IsSaid || begun.Any(static moment => moment.IsPast));
        Hush();
        LetGo();
    }
}
