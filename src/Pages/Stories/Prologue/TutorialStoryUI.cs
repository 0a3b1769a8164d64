using Hufu.Engine;
using Hufu.Game.Tutorial;
using Hufu.Game.Ui;

namespace Hufu.Pages.Stories;

/// <summary>Shows a new ruler the prologue and closes with it; the back key spares him the rest.</summary>
public sealed class TutorialStoryUI : PopupPage
{
    public StoryUI Story;

    protected override void _showEnd()
    {
        StartTask(Play(Visit));

        IEnumerator<Wait> Play(int visit)
        {
            yield return Wait.For(Story.start());
            if (visit == Visit)
                Leave();
        }
    }

    protected override void _submit_() => TutorialSystem.Instance.SendEvent(PageName, Guide.EVENT_HIDE_TUTORIAL_STORY, null);
}
