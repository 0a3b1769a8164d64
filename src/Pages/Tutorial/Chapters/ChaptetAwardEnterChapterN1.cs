using Hufu.Engine;
using Hufu.Game.Tutorial;

namespace Hufu.Pages.Tutorial;

/// <summary>Into the player's chapter, unless it is open already.</summary>
public sealed class ChaptetAwardEnterChapterN1 : GuideStep
{
    private const string Page = "PageGoalPanel";

    protected override IEnumerator<Wait> Guide()
    {
        if (IsUp(Page))
            yield break;
        var shown = When(Page, "on_enter_goal_panel");
        yield return Said();
        yield return Press("PageMain", "MainTaskInfoChapterBtn", When(Page, "on_main_task_info_click_chpater"));
        yield return shown;
    }
}
