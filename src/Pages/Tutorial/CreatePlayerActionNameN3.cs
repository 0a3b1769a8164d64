/*
 * Opens the story page when the step is shown, and finishes when that page reports through
 * TutorialSystem.OnEvent that it is hidden, or when opening it doesn't succeed.
 */
using Hufu.Game.Core;
using Hufu.Game.Tutorial;
using Hufu.Game.Ui;

namespace Hufu.Pages.Tutorial;

/// <summary>Step that shows the game's prologue and waits until it is over.</summary>
public sealed class CreatePlayerActionNameN3 : TutorialActionBase
{
    public override void Show()
    {
        Done = false;
        TutorialSystem.Instance.OnEvent += OnHideStory;
        MenuManager.Instance.showPage(Const.Menu.PAGE_TUTORIAL_STORY, result =>
        {
            if (result != ActionResultType.SUCCESS)
                End();
        });
    }

    private void OnHideStory(string type, string name, EventArgs args)
    {
        // A logout only removes the subscription. Done stays false, so the step doesn't count as
        // finished.
        if (type.Length == 0 && name == TutorialSystem.LogoutEventName)
            TutorialSystem.Instance.OnEvent -= OnHideStory;
        else if (type == Const.Menu.PAGE_TUTORIAL_STORY && name == Const.TutorialGuide.EVENT_HIDE_TUTORIAL_STORY)
            End();
    }

    private void End()
    {
        TutorialSystem.Instance.OnEvent -= OnHideStory;
        Done = true;
    }
}
