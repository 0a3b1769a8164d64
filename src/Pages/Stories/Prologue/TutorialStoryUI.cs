using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Ui;

namespace Hufu.Pages.Stories;

/// <summary>Shows the prologue to a new player and closes when it ends. The player can skip it with a button or the back key.</summary>
public sealed class TutorialStoryUI : PopupPage
{
    public StoryUI Story;
    public Button SkipButton;

    public override bool tryBack()
    {
        OfferSkip();
        return true;
    }

    protected override void _init_() => SkipButton.Click.Set(OfferSkip);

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

    protected override void _submit_()
    {
        MenuManager.Instance.hidePage(Const.Menu.PAGE_MESSAGEBOX_CONFIRM);
        this.TellGuide(Guide.EVENT_HIDE_TUTORIAL_STORY);
    }

    private void OfferSkip() => MenuHelper.Confirm(Util._T("LOC_STORY_SKIP_PROLOGUE_ASK"), Leave, Util._T("LOC_UI_DIALOG_SKIP"));
}
