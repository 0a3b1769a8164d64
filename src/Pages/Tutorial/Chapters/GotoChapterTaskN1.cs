using Hufu.Engine;
using Hufu.Game.Tutorial;

namespace Hufu.Pages.Tutorial;

/// <summary>Points at the goal on the main screen, and tells that the chapter has more of them.</summary>
public sealed class GotoChapterTaskN1 : GuideStep
{
    protected override IEnumerator<Wait> Guide()
    {
        yield return Press("PageMain", "MainTaskInfoChapterBtn", When("PageGoalPanel", "on_main_task_info_click_chpater"));
        yield return Report();
    }
}
