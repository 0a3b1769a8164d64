using Hufu.Engine;
using Hufu.Game.Tutorial;
using static Hufu.Game.Core.Const.Menu;
using static Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.Pages.Tutorial;

/// <summary>The guide lets go of the player: one line says what comes next, with his goal lit. He may begin with that, or tap anywhere.</summary>
public sealed class GuideFarewell : GuideStep
{
    protected override bool IsAsking => true;

    public void Dismiss() => Hush();

    protected override IEnumerator<Wait> Guide()
    {
        var begun = When(PAGE_GOAL_PANEL_UI, EVENT_MAIN_TASK_INFO_CLICK_CHAPTER_INFO);
        if (TutorialSystem.Instance.GetData(PAGE_MAIN, DATA_MAIN_CHAPTER_TASK_BUTTON) is { ActiveInTree: true } goal)
            Point(goal);
        yield return Wait.Until(() => IsSaid || begun.IsPast);
        LetGo();
    }
}
