using Hufu.Engine;
using Hufu.Game.Battles;
using Hufu.Game.Core;
using Hufu.Game.Platform;
using Hufu.Game.Tutorial;
using Hufu.Game.Ui;

namespace Hufu.Pages.Common;

/// <summary>Asks whether the player wants to quit the game. The page only reports the answer. The caller closes the game.</summary>
public sealed class QuitUI : PopupPage
{
    public Button YesButton;
    public Button NoButton;
    public Button CloseButton;

    /// <summary>Opens the website of the players' community. Only shown in the Korean edition.</summary>
    public Button LinkButton;

    public Label Question;

    private Action<bool>? answer;

    private static string QuestionKey
    {
        get
        {
            if (VSLoading.HasDuel)
                return "LOC_UI_QUIT_QUESTION_DUEL";
            return TutorialSystem.Instance.IsUnderWay ? "LOC_UI_QUIT_QUESTION_GUIDE" : "LOC_UI_QUIT_QUESTION";
        }
    }

    protected override void _init_()
    {
        YesButton.Click.Set(() => answer?.Invoke(true));
        LeaveBy(NoButton.Node, CloseButton.Node);
        LinkButton.Click.Set(static () => Machine.OpenBrowser(RemoteConfig.Instance.GetString(RemoteConfigNames.COMMUNITY_URL) ?? ""));
    }

    protected override void _prepare_()
    {
        answer = InitialData as Action<bool>;
        Question.Text = Util._T(QuestionKey);
        LinkButton.Node.Active = PlatformUtils.IsKorea();
    }

    protected override void Leave()
    {
        base.Leave();
        answer?.Invoke(false);
    }
}
